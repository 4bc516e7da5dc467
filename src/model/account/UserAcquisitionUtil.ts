/*
 * Decides from the installation, the account and the clipboard which introduction a user gets, and
 * makes up default names and avatars. The flow types, and on iOS the test for advertisements, read
 * the account, so it has to be loaded before they are asked. Progress is shared in the mutable
 * `flowDetail`, while flags that must survive a restart go to local storage. Names come from word
 * lists that are filled on first use.
 */
import { G, ke } from '../../framework';

const FLAG_KEY = 'USER_ACQUISITION_FLAG';
const GUIDE_KEY = 'COMMUNITY_USER_ACQUISITION_FIRST_PAGE_PLAY_GUIDE';
/** The type of installations through advertisements. */
const ADVERTISED = 4;
/** The channel of the package that promotes the partner game. */
const GAME_CHANNEL = 'cn.kesucommunity.android.mailiang.vardo';
const GAME_FLOWS = ['A', 'B', 'C', 'D', 'E'] as const;
/**
 * Lazy, so that it ends at the first colon and leaves those in the JSON behind it alone; the `s`
 * flag lets the prefix span lines.
 */
const SHARE_CODE = /^H5.*?:/s;

/** How often this phone has gone through the introduction for users from advertisements. */
export const UserAcquisitionFlowFlag = { FIRST: '1', SECOND: '2', MULTIPLE: 'n' } as const;

/** The progress of a user's introduction. */
interface FlowDetail {
  inFlow?: boolean | null;
  type?: string | null;
  stucked?: boolean;
  /** "DONE" when the partner game's introduction is complete. */
  status?: string;
  skipped?: boolean;
  shouldGuideBeforeMyHome?: boolean;
  successGuidedBeforeMyHome?: boolean;
  shouldGuidedInMyHome?: boolean;
  successGuidedInMyHome?: boolean;
  failedCompleteUserInfoInGame?: boolean;
  hideGameCloseButton?: boolean;
}

interface Fission {
  fission: boolean;
  type?: number | string;
}
type Sex = 'male' | 'female';

const isAdvertised = (): boolean => Number(G.appInfo.clid) === ADVERTISED;
const isGameChannel = (): boolean => G.appInfo.packChannelName === GAME_CHANNEL;
const isAdvertisedOnIos = (): boolean => G.accCtrl.data.resourceAssortId === 'adv';

const avatars = (who: string) => [1, 2, 3, 4].map((number) => `default-headimg/def_${who}_0${number}.png`);
const AVATARS = { male: avatars('man'), female: avatars('woman') };

function readShareCode(text: string): Fission {
  if (!SHARE_CODE.test(text)) return { fission: false };
  // `H5abc:{"clId":3,"type":2}` leaves the JSON after the first colon and gives `fission` true
  // with type 2; without a `clId` it counts as no invitation.
  const { clId, type } = ke.recordFromJson<{ clId?: unknown; type?: Fission['type'] }>(text.replace(SHARE_CODE, ''));
  return clId ? { fission: true, type } : { fission: false };
}

/** For users from advertisements and shared links: what they see first, and their default names. */
export const UserAcquisitionUtil = {
  flowDetail: { inFlow: null, type: null } as FlowDetail,
  DEFAULT_AVATAR_MALE: AVATARS.male,
  DEFAULT_AVATAR_FEMALE: AVATARS.female,
  isDictInited: false,
  usernameFragmentDict: { scene: [] as string[], behavior: [] as string[], men: [] as string[], women: [] as string[] },

  async UpdateUserAcquisitionFlag(flag: string): Promise<string> {
    await G.LocalStorage.setItem(FLAG_KEY, flag);
    return flag;
  },
  getUserAcquisitionFlag: (): Promise<string | null> => G.LocalStorage.getItem(FLAG_KEY),

  // iOS ignores the channel and goes by the account. Elsewhere an advertised installation belongs
  // to either the game or the community, never to both.
  isGameUserAcquisition: (): boolean => (ke.SYS.isIOS ? isAdvertisedOnIos() : isAdvertised() && isGameChannel()),
  isCommunityUserAcquisition: (): boolean => isAdvertised() && !isGameChannel(),
  isUserAcquisition: async (): Promise<boolean> => (ke.SYS.isIOS ? isAdvertisedOnIos() : isAdvertised()),
  // An `abProcess` of 2 gives C; a missing one or one outside 0 to 4 finds no entry and falls back
  // to A.
  getFlowType: (): string => GAME_FLOWS[Number(G.accCtrl.data.abProcess)] ?? 'A',
  getCommunityFlowType: (): 'A' | 'B' => (Number(G.accCtrl.data.communityProcess) === 1 ? 'B' : 'A'),

  /** True once per phone, for accounts that should see the guide. */
  async calcShouldShowFirstScreenGuide(): Promise<boolean> {
    // The account is asked first, so the storage is read only for accounts with guidance. The mark
    // is written before the answer, so a failed write rejects instead of showing the guide.
    if (!G.accCtrl.data.firstPagePlayGuidance || (await G.LocalStorage.getItem(GUIDE_KEY))) return false;
    await G.LocalStorage.setItem(GUIDE_KEY, '1');
    return true;
  },

  /** Whether the user was invited by a friend: the code is still on the clipboard. */
  getFissionInfo: async (): Promise<Fission> => readShareCode(await G.Clipboard.getString().catch(() => '')),
  async getResourceAssortIdAndFissionTypeId(): Promise<{ resourceAssortId: string; fissionTypeId?: number | string }> {
    // A clipboard that can't be read counts as empty text and so ends as `official`.
    const { fission, type } = await UserAcquisitionUtil.getFissionInfo();
    return fission ? { resourceAssortId: 'fission', fissionTypeId: type } : { resourceAssortId: 'official' };
  },

  // The random factor stays below 1, so the index stays inside the list; an empty list gives
  // undefined, which the callers here replace with empty text.
  randomListItem: <Item>(list: readonly Item[]): Item | undefined => list[Math.floor(Math.random() * list.length)],
  // Empty cells are skipped, so the four lists can differ in length. Words are appended without
  // clearing, and the flag set at the end keeps `getUsername` from filling the lists twice.
  initUsernameDict(): void {
    const { scene, behavior, men, women } = UserAcquisitionUtil.usernameFragmentDict;
    const add = (words: string[], word: unknown) => typeof word === 'string' && word && words.push(word);
    ke.D.each('c_nick_name', (row, id) => {
      if (id === '-1') return;
      add(scene, row.scene_Name);
      add(behavior, row.behavior_Name);
      add(men, row.men_Name);
      add(women, row.women_Name);
    });
    UserAcquisitionUtil.isDictInited = true;
  },
  // Each part is drawn on its own: 海边, 看书 and 少年 would give 在海边看书的少年. An empty list leaves its
  // part out.
  getUsername(sex: Sex): string {
    if (!UserAcquisitionUtil.isDictInited) UserAcquisitionUtil.initUsernameDict();
    const { scene, behavior, men, women } = UserAcquisitionUtil.usernameFragmentDict;
    const pick = (words: string[]): string => UserAcquisitionUtil.randomListItem(words) ?? '';
    return `在${pick(scene)}${pick(behavior)}的${pick(sex === 'male' ? men : women)}`;
  },
  getMaleUsername: (): string => UserAcquisitionUtil.getUsername('male'),
  getFemaleUsername: (): string => UserAcquisitionUtil.getUsername('female'),
  getRandomDefaultAvatarMale: (): string => UserAcquisitionUtil.randomListItem(AVATARS.male) ?? '',
  getRandomDefaultAvatarFemale: (): string => UserAcquisitionUtil.randomListItem(AVATARS.female) ?? '',
};
