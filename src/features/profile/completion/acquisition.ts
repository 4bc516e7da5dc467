import { PARTNER_GAME } from '../../../data/config/partnerGame';
import { SEX } from '../../../data/config/sex';
import { G, ke } from '../../../framework';
import { UserAcquisitionFlowFlag, UserAcquisitionUtil } from '../../../model/account/UserAcquisitionUtil';
import { CommCacheKey } from '../../../model/storage/keys';
import { openTagEditor } from '../tags/ownTags';
import type { ProfileData } from './profileData';

const AFTER_GAME_MS = 500;
const FROM_COMPLETION = { biSource: '标签引导完善页' };

const toTabs = (): void => G.moduleMgr.reset('MyHome');
const setFlow = (fields: Partial<typeof UserAcquisitionUtil.flowDetail>): void =>
  void Object.assign(UserAcquisitionUtil.flowDetail, fields);
function endFlow(): void {
  UserAcquisitionUtil.flowDetail = {};
  toTabs();
}

function skipGame(): void {
  const { inFlow, shouldGuideBeforeMyHome } = UserAcquisitionUtil.flowDetail;
  if (!inFlow || !shouldGuideBeforeMyHome) return;
  setFlow({ successGuidedBeforeMyHome: false });
  toTabs();
}

/** Users who come for the partner game get a generated name and avatar, which they can change later. */
export function enterFlow(state: ke.Emitter<ProfileData>): () => void {
  const util = UserAcquisitionUtil;
  if (!util.isGameUserAcquisition()) return () => {};
  const male = { name: util.getMaleUsername(), picture: util.getRandomDefaultAvatarMale() };
  const female = { name: util.getFemaleUsername(), picture: util.getRandomDefaultAvatarFemale() };
  const suggest = (sex: unknown): void => {
    const { nameEdited, imageEdited, nickname } = state.data;
    const [own, other] = sex === SEX.man ? [male, female] : [female, male];
    if (!nameEdited && (!nickname || nickname === other.name)) state.setData({ nickname: own.name });
    if (!imageEdited) G.accCtrl.setData({ headImage: G.ImagePathUtil.getRealImagePath(own.picture) });
  };
  if (!state.data.nameEdited) state.setData({ nickname: '' });
  suggest(state.data.sex);
  state.on('sex', suggest);
  return ke.hear({ EnterGameBlocked: skipGame });
}

/** Opens the game above the main tabs. */
function playFirst(): void {
  if (!G.enter139Game) return toTabs();
  G.enter139Game({ appId: PARTNER_GAME }, null, (error) => {
    if (ke.isError(error)) return toTabs();
    setFlow({ successGuidedBeforeMyHome: true });
    ke.setTimeout(toTabs, AFTER_GAME_MS);
  });
}

const BACK_TO_GAME_MS = 200;

/** The game has sent the user back for further checks; it continues when these are done. */
export function resumeFlow(): void {
  const { inFlow, successGuidedBeforeMyHome, shouldGuideBeforeMyHome, stucked, status } =
    UserAcquisitionUtil.flowDetail;
  if (!inFlow || successGuidedBeforeMyHome || !shouldGuideBeforeMyHome || !stucked) return;
  ke.setTimeout(status === 'DONE' ? playFirst : endFlow, BACK_TO_GAME_MS);
}

async function leaveGameFlow(): Promise<void> {
  const { FIRST, SECOND } = UserAcquisitionFlowFlag;
  const flag = await UserAcquisitionUtil.getUserAcquisitionFlag();
  const { type, failedCompleteUserInfoInGame } = UserAcquisitionUtil.flowDetail;
  if (failedCompleteUserInfoInGame) return endFlow();
  if (flag !== FIRST) return openTagEditor(FROM_COMPLETION, flag === SECOND);
  if (type !== 'B') {
    setFlow({ shouldGuidedInMyHome: true });
    return toTabs();
  }
  if (await G.LocalStorage.getItem(CommCacheKey.GAME_GUIDE_SEEN)) return endFlow();
  await G.LocalStorage.setItem(CommCacheKey.GAME_GUIDE_SEEN, '1');
  setFlow({ shouldGuideBeforeMyHome: true });
  playFirst();
}

/** Where a new user continues after completing the profile, depending on the advertisement they came from. */
export async function leaveFlow(): Promise<void> {
  const util = UserAcquisitionUtil;
  if (util.isCommunityUserAcquisition()) {
    if (util.getCommunityFlowType() === 'B') toTabs();
    else openTagEditor(FROM_COMPLETION, true);
  } else if (util.isGameUserAcquisition()) await leaveGameFlow();
  else openTagEditor(FROM_COMPLETION);
}
