import type { Scene, Thing } from './draw';
import { disc, fade, type Light, radial } from './paint';
import { cloth, type Place } from './places';

/** A glow behind the main object. */
export const aura = (colour: string, x = 2, y = -12, size = 40): string =>
  `<defs>${radial(`aura${x}`, fade(colour, 0.6, 0.3, 0))}</defs>${disc(x, y, size, `url(#aura${x})`)}`;

/** The cover of a party: the activity is shown at the top, and the lower third is calm, for the name. */
export const party = (place: Place, light: Light, behind: string, ...things: Thing[]): Scene => ({
  place,
  light,
  behind,
  things,
  areLying: place === cloth,
  isOutlined: true,
  // Away from the labels in the upper left corner.
  lens: { near: 0.86, x: -5, y: -2 },
});
