/*
 * Builds the table of what the phone can do for the app, describes that table and runs single
 * operations from it. The table is nested by ability, adapter and operation, and all three
 * functions rely on this shape. Permission checks and requests go to the shared `Permissions`, so
 * an answer given to one request shows in later checks.
 */
import type { Abilities } from '../../../src/host/abilities';
import type { HostConstants } from '../../../src/host/nativeSide';
import type { Links } from '../system/Links';
import type { Permission, Permissions } from '../system/Permissions';
import { missing } from './refusals';

type Operation = (data: never) => unknown;
type Answer<Run extends Operation> = ReturnType<Run> | Promise<ReturnType<Run>>;
type Operations<Ability> = {
  [Api in keyof Ability]?: Ability[Api] extends Operation
    ? (...given: Parameters<Ability[Api]>) => Answer<Ability[Api]>
    : never;
};
/** The abilities of the phone, each by the names of its adapters. Tests put their own answers here. */
export type Offered = { [Name in keyof Abilities]?: Record<string, Operations<Abilities[Name]>> };

const VERSION = { versionNum: 1_002_000 };
/**
 * Keys are what `permissionOf` leaves after the last dot: `android.permission.RECORD_AUDIO`
 * becomes `RECORD_AUDIO` and gives `microphone`. A name without an entry here gives undefined,
 * which counts as not granted.
 */
const PERMISSIONS: Readonly<Record<string, Permission>> = {
  CAMERA: 'camera',
  camera: 'camera',
  RECORD_AUDIO: 'microphone',
  location: 'place',
  ACCESS_FINE_LOCATION: 'place',
  ACCESS_COARSE_LOCATION: 'place',
  READ_MEDIA_IMAGES: 'photos',
  WRITE_EXTERNAL_STORAGE: 'photos',
};
/** Without the prefix of its system. */
const permissionOf = (name: string): Permission | undefined => PERMISSIONS[name.replace(/^.*\./, '')];
const IOS_STATE = { undecided: 0, refused: 2, granted: 3 };

export function createAbilities(isIOS: boolean, permissions: Permissions, links: Links): Offered {
  return {
    basic: {
      default: {
        async jumpToAppStore({ url }) {
          await links.open(url);
          return { status: 1 };
        },
        storeReview: () => ({ status: 1 }),
      },
    },
    permission: {
      default: {
        // iOS gets one of three numbers, other systems a plain boolean. An unknown permission is
        // reported on iOS as refused, not as undecided.
        check({ permission }) {
          const asked = permissionOf(permission);
          const isGranted = !!asked && permissions.has(asked);
          if (!isIOS) return { data: isGranted };
          if (isGranted) return { data: IOS_STATE.granted };
          return { data: asked && permissions.isUndecided(asked) ? IOS_STATE.undecided : IOS_STATE.refused };
        },
        // Asks one after the other, so the results keep the order of the names: a granted camera
        // and an unknown name give `[0, -1]`.
        async request({ permissions: names }) {
          const grantResults: (0 | -1)[] = [];
          for (const name of names) {
            const asked = permissionOf(name);
            grantResults.push(asked && (await permissions.ask(asked)) ? 0 : -1);
          }
          return { data: { grantResults } };
        },
      },
    },
  };
}

/** What the application says of them at the start. */
export const describeAbilities = (offered: Offered): HostConstants['plugins'] =>
  Object.fromEntries(
    Object.entries(offered).map(([name, adapters]) => {
      // For `basic` this gives `{ default: ['jumpToAppStore', 'storeReview'] }`; the next line
      // adds the same version for each adapter.
      const apis = Object.fromEntries(Object.entries(adapters).map(([adapter, apis]) => [adapter, Object.keys(apis)]));
      return [name, { apis, adapters: Object.fromEntries(Object.keys(apis).map((adapter) => [adapter, VERSION])) }];
    }),
  );

export async function runAbility(
  offered: Offered,
  name: string,
  adapter: string | null,
  api: string,
  data: unknown,
): Promise<unknown> {
  const adapters = Object.entries(offered).find(([ability]) => ability === name)?.[1] ?? {};
  // Without an adapter, `adapter ?? one` equals the entry itself, so the first adapter is taken.
  // An unknown adapter leaves an empty object, and a name not found there is rejected by
  // `missing`.
  const [, operations = {}] = Object.entries(adapters).find(([one]) => one === (adapter ?? one)) ?? [];
  const run: unknown = Reflect.get(operations, api);
  return typeof run === 'function' ? run(data) : missing(`${name}.${api}`);
}
