import type { App } from '../app/doors';

/**
 * The app's shared namespace: everything that the feature doors publish, filled by the bootstrap. Read it at the moment
 * of use: what belongs to a login is replaced at every logout.
 */
export const G = {} as App;
