import { G } from '../../framework';

export const NUMBER_FONT = 'D-DIN-Bold';
/** Not every phone has it; the app asks at its start. */
export const hasNumberFont = (): boolean => !!G.bizInfoCtrl?.data.supportFamilyArr?.includes(NUMBER_FONT);
