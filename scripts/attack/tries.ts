import { randomUUID } from 'node:crypto';
import type { Account } from '../../server/community/world';
import { PACK, type Pack } from '../../src/framework/im';
import { WITH_FILES } from './files';
import { isTaken, Strangers } from './Strangers';

/** Resolves with whether it has worked. */
type Try = (strangers: Strangers) => Promise<boolean>;

const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));
const toBase64 = (text: string): string => Buffer.from(text).toString('base64');

const letter = (from: Account, to: Account, type: string, value: unknown, more: object = {}): Pack => ({
  type: PACK.message,
  id: `1:${from.uid},${to.uid}:${randomUUID()}`,
  data: { contents: [{ type, value }], ext: { sid: from.uid }, ...more },
});

/** What people could do to each other. */
const TO_EACH_OTHER: Readonly<Record<string, Try>> = {
  'read, write and hear with the old phone after a new password': async (strangers) => {
    const { world } = strangers;
    const [owner, friend] = [
      strangers.person('Olga', { password: world.seal(toBase64('old')) }),
      strangers.person('Fay'),
    ];
    const token = strangers.logIn(owner, 'stolen');
    const stolen = await strangers.connect(owner, token);
    const heard: unknown[] = [];
    stolen.registerPackHandler(PACK.message, (pack) => heard.push(pack));
    const signature = world.stages.sign(token);
    const passwords = { oldPassword: toBase64('old'), newPassword: toBase64('new') };
    await strangers.ask(owner, '/account/user/password/update', passwords, { deviceid: 'own' });
    await pause(100);
    world.talks.write(friend, owner, 'TEXT', 'secret');
    await pause(100);
    const isWritten = await isTaken(stolen, letter(owner, friend, 'TEXT', 'Send me money'));
    const { status } = await strangers.ask(token, '/community/user/login/user');
    return !!heard.length || isWritten || status === 1 || !!world.stages.loginOf(owner.id, signature);
  },
};

/** Everything that people have tried against each other, the server and the phones. */
export const TRIES: Readonly<Record<string, Try>> = { ...TO_EACH_OTHER, ...WITH_FILES };

/** Returns the tries that have worked. */
export async function attackPeople(): Promise<string[]> {
  const strangers = await new Strangers().open();
  const worked: string[] = [];
  for (const [name, attempt] of Object.entries(TRIES)) {
    try {
      if (await attempt(strangers)) worked.push(`Somebody can ${name}`);
    } catch (error) {
      worked.push(`"${name}" ended with ${error}`);
    }
  }
  await strangers.leave();
  return worked;
}
