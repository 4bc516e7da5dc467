import { ke } from '../../framework';

/** The floating button of a minimised voice room. */
export const floatingRoom = new ke.Emitter<{ show: boolean; playAnimated: boolean }>();
floatingRoom.setData({ show: false, playAnimated: false });
export const floatingRoomSwitch = {
  show: () => floatingRoom.setData({ show: true }),
  close: () => floatingRoom.setData({ show: false }),
  animated: (playAnimated: boolean) => floatingRoom.setData({ playAnimated }),
};
