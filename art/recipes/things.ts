import { THINGS } from '../../src/data/config/items';

/** Pictures for gifts that the tables don't name yet, in the order of their ids. */
const GIFTS =
  'rose tulip bouquet lollipop bubble-tea ice-cream birthday-cake teddy-bear balloon kiss-mark red-heart sparkling-heart heart-with-arrow love-letter candy chocolate-bar cherry-blossom sunflower four-leaf-clover butterfly crown ring gem-stone diamond-with-a-dot trophy sports-medal glowing-star shooting-star crescent-moon rainbow fireworks party-popper confetti-ball wrapped-gift bottle-with-popping-cork clinking-glasses tropical-drink hot-beverage strawberry peach watermelon cherries guitar studio-microphone headphone musical-notes video-game artist-palette camera-with-flash lipstick high-heeled-shoe handbag sunglasses racing-car motorcycle sailboat airplane rocket hot-springs castle unicorn dragon'.split(
    ' ',
  );

/** Items with a picture that are missing in the tables. */
const SPARE: Record<string, string> = {
  '00030': 'red-envelope',
  '18001': 'rose',
  '18002': 'wrapped-gift',
  '18003': 'rocket',
  '18004': 'castle',
  '18005': 'fireworks',
  '18006': 'dragon',
  '18007': 'crown',
  '19001': 'confetti-ball',
  '19002': 'confetti-ball',
  '30003': 'red-envelope',
  '30021': 'gem-stone',
};

export function thingOf(id: string): string {
  const own = THINGS[id] ?? SPARE[id];
  if (own) return own;
  const number = Number(id);
  return GIFTS[(number > 10000 ? number - 10001 : number) % GIFTS.length] ?? 'wrapped-gift';
}

/** Animations whose path says what they show. */
export const SCENES: readonly (readonly [RegExp, string, Motion])[] = [
  [/party_friends/, 'chat-circle-dots', 'beat'],
  [/tabbar\/home/, 'house', 'pop'],
  [/tabbar\/find/, 'compass', 'turn'],
  [/tabbar\/(party|tab_party)/, 'microphone-stage', 'swing'],
  [/tabbar\/message/, 'chat-circle-dots', 'pop'],
  [/tabbar\/mine/, 'user-circle', 'pop'],
  [/loading|songdownload/, 'circle-notch', 'spin'],
  [/radar|matching|guangquan|party_customize|party_message|online|party_sonic|4000[12]/, 'waveform', 'beat'],
  [/heartbeat|xindian|cp$/, 'heart', 'beat'],
  [/guide/, 'hand-pointing', 'pop'],
  [/succ|bestie|brother|confidant/, 'handshake', 'pop'],
  [/fail/, 'smiley-sad', 'swing'],
  [/star/, 'star', 'beat'],
  [/game/, 'game-controller', 'swing'],
  [/music|ktv|radio/, 'music-notes', 'swing'],
  [/gift/, 'gift', 'swing'],
];

export type Motion = 'pop' | 'spin' | 'swing' | 'beat' | 'float' | 'turn' | 'breathe';
