import { WHEN_BLOCKED } from './blocked';
import { WITH_FILES } from './files';
import { WITH_LOGINS } from './logins';
import { IN_PARTIES } from './parties';
import { TO_EACH_OTHER } from './people';
import { Strangers, type Try } from './Strangers';

/** Everything that people have tried against each other, the server and the phones. */
export const TRIES: Readonly<Record<string, Try>> = {
  ...TO_EACH_OTHER,
  ...WITH_LOGINS,
  ...WHEN_BLOCKED,
  ...IN_PARTIES,
  ...WITH_FILES,
};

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
