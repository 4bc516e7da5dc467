/*
 * Answers the app's requests from the state of the simulated phone: its memory, permissions and
 * foreground. `createRequests` builds the table once for a phone, and `answer` looks up one
 * request in it. Some results don't come back as the answer but as a later event through `emit`.
 */
import type { AnsweredWith, AskedWith, HostRequest } from '../../../src/host/requests';
import { forgetPicked, listAlbum, pathInAlbum, pick, smaller } from '../system/album';
import type { Permissions } from '../system/Permissions';
import type { Phone } from '../system/System';
import { missing, refuse } from './refusals';

/** What the application answers; all other requests just succeed. Tests put their own answers here. */
export type Requests = {
  [Name in HostRequest]?: (data: AskedWith<Name>) => AnsweredWith<Name> | Promise<AnsweredWith<Name>>;
};

const CHOICE_MS = 300;
/** From this Android on, apps may add to the album without asking. */
const ADDS_FREELY = 10;
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));
const granted = (isGranted: boolean): string => (isGranted ? '1' : '0');

export function createRequests(phone: Phone, permissions: Permissions): Requests {
  const { isIOS, foreground, emit, showBadge } = phone;
  const { files } = phone.memory;
  // Only an absent path is rejected; an empty file is still returned, because `??` lets an empty
  // string pass.
  const read = async (path: string): Promise<string> => files.get(path) ?? (await missing(path));
  /** A sheet or a page of the system covers the app until the user has chosen there. */
  const choose = async (): Promise<void> => {
    // The app stays covered for the whole 300 ms and is back in front before the caller goes on to
    // its answer.
    foreground.cover();
    await pause(CHOICE_MS);
    foreground.comeBack();
  };
  return {
    bootPlugins: () => ({ list: [] }),
    doJsReady: () => ({
      appVersion: 'v1.2.8',
      packageName: phone.packageName,
      sysLanguage: 'en',
      userLanguage: '',
      channelLanguage: 'en',
      functionParameters: ['record', 'chooseLang', 'restartApp'],
      equipmentInfo: {},
    }),
    getDeviceId: () => ({ deviceId: phone.memory.deviceId }),
    getAppInfo: () => '{}',
    chooseLang({ lang }) {
      phone.memory.language = lang;
    },
    messageBadge: (count) => showBadge(count?.unread ?? 0),

    // `setImmediate` lets the request return before its event arrives; `void` keeps the timer
    // handle out of the answer.
    protocolAgree: () => void setImmediate(() => emit('callRnInHome', { event: 'afterPermission' })),
    requestAudioReject: async () => ({ audioState: granted(await permissions.ask('microphone')) }),
    requestAlbumReject: async () => ({ albumState: granted(await permissions.ask('photos')) }),
    // Only reads the present state and never asks the user. The state travels in the event, while
    // the request itself answers nothing.
    requestPushAuth() {
      const pushState = granted(permissions.has('notices'));
      setImmediate(() => emit('callRn', { event: 'requestPushAuth', data: { pushState } }));
    },
    // The user is asked only while the choice about notices is open; otherwise the settings open,
    // since that choice has been made.
    async toPushAuth(about) {
      if (about?.isNotices && permissions.isUndecided('notices')) await permissions.ask('notices');
      else permissions.openSettings();
    },
    toSetting: () => permissions.openSettings(),

    // With access to only some photos, the list is cut to its first item, so the app sees fewer
    // pictures than the album holds.
    async queryAlbum() {
      if (!(await permissions.ask('photos'))) return refuse('photos');
      const items = listAlbum(files, isIOS);
      return { items: permissions.hasOnlySome('photos') ? items.slice(0, 1) : items };
    },
    queryAlbums: () => [],
    // The source is read and made smaller before anything is stored, so a missing picture leaves
    // the target as it was.
    async copyAlbumItem(copy) {
      files.set(copy.path, await smaller(await read(pathInAlbum(copy.uri)), copy));
    },
    async openPicker({ source }) {
      // The system's own picker shows all pictures without a permission.
      if (source === 'camera' && !(await permissions.ask('camera'))) return refuse('camera');
      await choose();
      return pick(files);
    },
    clearPickerCache: () => forgetPicked(files),
    // iOS always asks, Android only below version 10. The folders are replaced: `cache/a/b.jpg` is
    // stored as `library/b.jpg`.
    async saveToAlbum({ path }) {
      if ((isIOS || phone.version < ADDS_FREELY) && !(await permissions.ask('photos'))) return refuse('photos');
      files.set(path.replace(/^.*\//, 'library/'), await read(path));
    },
    async systemShare() {
      await choose();
      return { shareState: '1' };
    },
  };
}

export async function answer<Name extends HostRequest>(
  requests: Requests,
  name: Name,
  data?: AskedWith<Name>,
): Promise<AnsweredWith<Name>> {
  // A request without an entry gets `{ status: 1 }`. As the function is async, an error thrown by
  // a handler also reaches the caller as a rejection.
  const run = requests[name] as ((data?: AskedWith<Name>) => AnsweredWith<Name>) | undefined;
  return run ? run(data) : ({ status: 1 } as AnsweredWith<Name>);
}
