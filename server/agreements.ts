export interface Agreement {
  title: string;
  paragraphs: readonly string[];
}

/** The paragraphs as HTML. */
export const textOf = ({ paragraphs }: Agreement): string => paragraphs.map((text) => `<p>${text}</p>`).join('');

/** The agreements that users accept; they promise only what this community does. */
export const AGREEMENTS = {
  protocol: {
    title: 'User agreement',
    paragraphs: [
      'This community is for talking, playing and making friends. Whoever uses it accepts these rules.',
      '1. Your account is yours alone. Keep your password and your codes to yourself, and give your real age: teenagers have a mode and hours of their own.',
      '2. Be kind. No insults, threats, hate or sexual content, no spam, no fraud, and nothing that breaks the law. Don’t pass on other people’s secrets, pictures or numbers.',
      '3. What you post stays yours. You allow the community to show it to the people you have chosen, until you delete it.',
      '4. Coins, diamonds and gifts are for use in here. They can’t be given back once they have been spent. Spend only what you can spare.',
      '5. Report what troubles you. Moderators may hide or delete what breaks the rules, and may keep its author from writing, from parties, or out of the community.',
      '6. You can leave whenever you like: Settings, Security, Delete account.',
    ],
  },
  privacy: {
    title: 'Privacy policy',
    paragraphs: [
      'This says what the community knows about you, what for, and how you end it.',
      '1. What you tell us: your phone number or e-mail address, your nickname, birthday and pictures, and what you post, write and say to others. Without it there would be no account and no conversation.',
      '2. What your phone tells us: its model, system and language, and a number that tells it from other phones. It keeps your account safe.',
      '3. What you allow: camera, microphone, pictures and place. Each is asked for when you first need it, and works only while you use it. You can take it back in the settings of your phone.',
      '4. Who sees it: other people see your profile and what you share with them. Phone numbers, addresses and names from identity papers are shown to nobody else. Nothing is sold.',
      '5. How long: until you delete it, or your account.',
      '6. Questions? Write to customer service, on the page “Me”.',
    ],
  },
  recharge: {
    title: 'Top-up',
    paragraphs: [
      'Coins and diamonds are for use in this community. They are no money, can’t be passed on, and can’t be paid out.',
      'What you buy is on your account as soon as the payment has gone through. If it isn’t, write to customer service and name the order.',
      'Who is under 18 needs the consent of their parents. Spend only what you can spare.',
    ],
  },
  voice_room: {
    title: 'Voice rooms',
    paragraphs: [
      'Whoever opens a room looks after it: its name, its pictures, its music, and what is said in it.',
      'No insults, no sexual content, no gambling, no recordings of others without their consent.',
      'Moderators may close a room that breaks the rules, and keep its owner from parties for a day.',
    ],
  },
  logout_intro: {
    title: 'Deleting your account',
    paragraphs: [
      'Your profile, posts, conversations, friends, coins and gifts go with your account. Nobody can bring them back later.',
      'For seven days you can still change your mind: log in again, and everything is as it was.',
    ],
  },
} as const satisfies Record<string, Agreement>;
