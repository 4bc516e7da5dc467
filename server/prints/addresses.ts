/*
 * Builds the paths of the scene pictures, one function for each size, and types their names by the
 * scenes that PRINTS lists in that size.
 */
import type { SceneIn, Size } from './sizes';

const addressOf =
  <Of extends Size>(size: Of) =>
  (name: SceneIn<Of>): string =>
    `custom/scene/${size}/${name}.jpg`;

/** The file server's address of each kind of picture. */
export const photo = addressOf('800x600');
export const tallPhoto = addressOf('600x800');
export const smallPhoto = addressOf('300x300');
export const partyCover = addressOf('540x480');
export const circleCover = addressOf('750x420');
export const circleSign = addressOf('200x200');
export const background = addressOf('750x762');
export type PhotoName = SceneIn<'800x600'>;
/**
 * A name must exist in both sizes.
 */
export type CircleLook = SceneIn<'750x420'> & SceneIn<'200x200'>;
