import { G } from '../../framework';

const CLOSED = 1;

/** Testers always see the partner game, everybody else unless the server has disabled it. */
export const showsGames = (): boolean => {
  const { commonSwitch } = G.dataInfoCtrl.data;
  return !!G.accCtrl.data.whileUser || (!!commonSwitch && commonSwitch.disableGame_YYWZ !== CLOSED);
};
