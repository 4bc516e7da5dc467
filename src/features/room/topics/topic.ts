import { TALKING } from '../../../data/config/rooms';
import { CFG_ID } from '../../../data/messages';
import type { RecordOf } from '../../../data/records';
import { G, ke } from '../../../framework';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { du } from '../../../ui';
import { modal } from '../../../ui/panels/modal';

export type Topic = RecordOf<'IRoomPlayWay'>;

const FOLDED = 0;
const UNFOLDED = 1;

/** The party's topic, if the owner has set one. */
export const topicOf = (room: RoomDetailCtrl): Topic | undefined =>
  room.data.playWay?.name ? room.data.playWay : undefined;

/** Games fill the whole room, so there is no topic card. */
export const hasTopics = (room: RoomDetailCtrl): boolean => !!room.type && !G.isPartyGameModule();

/** Where the card wouldn't fit, it begins as a tab, as it would cover the whole chat. */
export function isFolded(room: RoomDetailCtrl, fits: boolean): boolean {
  const { playWayVisible } = G.dataInfoCtrl.getVioceRoomExtraData(room.id ?? '') ?? {};
  return playWayVisible === undefined ? !fits : playWayVisible === FOLDED;
}
export const fold = (room: RoomDetailCtrl, folds: boolean): void =>
  G.dataInfoCtrl.setVioceRoomExtraData(room.id ?? '', { playWayVisible: folds ? FOLDED : UNFOLDED });

/** The initial position of the topic card: below the seats. */
export const CARD_GAP = du(20);
export const CARD_HEIGHT = du(340);
/** The last lines of the chat, which stay readable. */
const LINES_HEIGHT = du(80);
/** Whether there is room for the card between the seats and the foot of the chat. */
export const fitsBetween = (seats: number, foot: number): boolean =>
  seats + CARD_GAP + CARD_HEIGHT + LINES_HEIGHT <= foot;
export const hasCard = (room: RoomDetailCtrl, fits: boolean): boolean =>
  !!topicOf(room) && hasTopics(room) && !isFolded(room, fits);

/** Opens the topic editor for the owner; everybody in the party sees the topic. */
export function editPlayWay(room: RoomDetailCtrl): void {
  const onPlayConfirm = ({ id, ...topic }: Topic, done: () => void) => {
    const set = () => {
      const started = { party_type: TALKING, chatroom_id: room.id, play_type: topic.name };
      G.biCommunity.event('playtype_start', started);
      G.roomImageAudCtrl.refresh();
      done();
    };
    const given = { ...topic, id: id ?? '', enableStatus: 1 };
    // What is typed meanwhile would be lost.
    ke.waitFor((...answered) => room.updatePlayWay(given, ...answered), set);
  };
  modal.show('editPlay', { position: 0, roomDetailCtrl: room, onPlayConfirm });
}

export function closeTopic(room: RoomDetailCtrl): void {
  const close = () => room.updatePlayWay({ enableStatus: 0 }, () => room.setData({ playWay: {} }));
  ke.MSG.show(CFG_ID.c_msgCode.END_PARTY_PLAYTYPE_NINE_MIC, undefined, close, () => editPlayWay(room));
}
