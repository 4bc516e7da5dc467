import { G } from '../../../framework';

/** Who may see the partner game. */
export const showsGames = (): boolean => {
  const { commonSwitch } = G.dataInfoCtrl.data;
  return !!G.accCtrl.data.whileUser || (!!commonSwitch && commonSwitch.disableGame_YYWZ !== 1);
};
