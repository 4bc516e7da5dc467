import { Dimensions } from 'react-native';
import { G, ke } from '../../../framework';

const FIGURES = 'D-DIN-Bold';
const ROOM_BACKGROUNDS = 1;

/** Number of each place where gifts are given, in the catalogue. */
const GIFT_PLACES = { tip_post: 1, chat: 2, voice_room: 3, role_guardian: 5 } as const;
const TO_GIVE = 1;
const TO_WEAR = 2;

function sortGifts(): void {
  const env = G.isZirvol ? 1 : 0;
  const list = (moduleType: number, moduleChildType: number) =>
    G.postTipMgr.giftList({ moduleType, moduleChildType, env });
  for (const [place, moduleType] of Object.entries(GIFT_PLACES)) G.GIFT_TOTAL_LIST[place] = list(moduleType, TO_GIVE);
  G.GIFT_TOTAL_LIST.dressup = list(GIFT_PLACES.voice_room, TO_WEAR);
}

/** Figures are drawn with a font that not every phone brings. */
function askForFigures(): void {
  ke.AC.sdk.run(ke.AC.API.queryFont, { fontFamily: FIGURES }, (error, answer) => {
    if (ke.isError(error) || ke.OBJ.getValue(answer, 'status') !== 1) return;
    const { supportFamilyArr = [] } = G.bizInfoCtrl.data;
    G.bizInfoCtrl.setData({ supportFamilyArr: [...supportFamilyArr, FIGURES] });
  });
}

const PARTY_BANNERS = 3;

/** What every tab needs. The answers land in the managers; whatever fails is asked again where it is shown. */
export function loadStartData(): void {
  G.SCREEN_HEIGHT = Dimensions.get('window').height;
  const quietly = [{}, undefined, ke.quietly] as const;
  G.fetchDiscover();
  G.roomDetailMgr.receiveInitListNew(undefined, ke.quietly);
  G.adInfoMgr.getList({ type: PARTY_BANNERS }, undefined, ke.quietly);
  G.packageMgr.receiveList(...quietly);
  G.roomBgInfoMgr.receiveList(undefined, ke.quietly);
  G.postTipMgr.receiveList({}, sortGifts, ke.quietly);
  G.walletMgr.receiveList(...quietly);
  G.actBoxDlyMgr.receiveList(...quietly);
  G.taskMgr.receiveList(...quietly);
  G.groTaskMgr.receiveList(...quietly);
  G.gradeMgr.receiveList(...quietly);
  G.rechargeMgr.receiveList(...quietly);
  G.exchangeMgr.receiveList(...quietly);
  G.roomImageAudCtrl.initData(ROOM_BACKGROUNDS);
  G.chatShortcutMgr.init(undefined, ke.quietly);
  askForFigures();
}
