/** Simulates photographic film: the colours of the darkest and brightest areas, and the saturation. */
export interface Film {
  dark: readonly [red: number, green: number, blue: number];
  bright: readonly [red: number, green: number, blue: number];
  colour: number;
  /** The maximum deviation of a pixel, of 255. */
  grain: number;
}

export const GOLDEN: Film = { dark: [34, 14, 18], bright: [255, 243, 208], colour: 0.92, grain: 5 };
export const COOL: Film = { dark: [4, 20, 38], bright: [234, 250, 255], colour: 0.78, grain: 4 };
export const FADED: Film = { dark: [52, 44, 58], bright: [250, 240, 226], colour: 0.66, grain: 6 };
export const CLEAR: Film = { dark: [0, 0, 6], bright: [255, 255, 252], colour: 1.06, grain: 3 };
export const GREY: Film = { dark: [14, 13, 16], bright: [250, 247, 240], colour: 0, grain: 8 };

/** An S-curve for more contrast. */
const contrast = (value: number): number => value + 0.09 * Math.sin((value - 0.5) * 2 * Math.PI);

/** Applies the film's colours to the pixels of a drawing, in place. */
export function expose(pixels: Uint8Array, { dark, bright, colour, grain }: Film): void {
  const curves = dark.map((low, channel) =>
    Float32Array.from({ length: 256 }, (_, at) => low + ((bright[channel] ?? 255) - low) * contrast(at / 255)),
  );
  let dice = 1;
  for (let at = 0; at < pixels.length; at += 4) {
    const light = 0.3 * (pixels[at] ?? 0) + 0.59 * (pixels[at + 1] ?? 0) + 0.11 * (pixels[at + 2] ?? 0);
    dice = (dice * 48_271) % 2_147_483_647;
    const speck = (dice / 2_147_483_647 - 0.5) * grain;
    for (const [channel, curve] of curves.entries()) {
      const value = light + ((pixels[at + channel] ?? 0) - light) * colour;
      const toned = (curve[Math.max(0, Math.min(255, Math.round(value)))] ?? 0) + speck;
      pixels[at + channel] = Math.max(0, Math.min(255, toned));
    }
  }
}
