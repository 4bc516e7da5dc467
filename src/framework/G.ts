import type { App } from '../app/doors';

/**
 * The app's shared namespace: the sum of what every folder's door publishes, filled by the bootstrap.
 * Read it at the moment of use; what belongs to a login is replaced at every logout.
 */
export const G = {} as App;
