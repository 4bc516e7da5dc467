import { G } from '../../framework';

const CLOSED = 1;

/** The partner game shows to testers, and to everybody unless the server has closed it. */
export const showsGames = (): boolean => {
  const { commonSwitch } = G.dataInfoCtrl.data;
  return !!G.accCtrl.data.whileUser || (!!commonSwitch && commonSwitch.disableGame_YYWZ !== CLOSED);
};
