import { G, ke } from '../../framework';

/** How long the day that the server last reported still lasts; negative once it is over. */
export const leftOfDay = (): number => Number(G.dataInfoCtrl.data.dlyUpateTime ?? 0) - ke.DATE.now();
