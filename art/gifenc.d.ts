/**
 * Types the part of gifenc that reduces RGBA pixels to a palette, maps each pixel to a palette
 * index and appends the indexed frames to an encoder, whose bytes are read after finish.
 */
declare module 'gifenc' {
  type Palette = number[][];
  interface Frame {
    palette?: Palette;
    delay?: number;
    transparent?: boolean;
    transparentIndex?: number;
    dispose?: number;
  }
  interface Encoder {
    writeFrame(index: Uint8Array, width: number, height: number, frame: Frame): void;
    finish(): void;
    bytes(): Uint8Array;
  }
  const gifenc: {
    GIFEncoder(): Encoder;
    quantize(pixels: Uint8Array, colours: number, options?: { format?: string; oneBitAlpha?: boolean }): Palette;
    applyPalette(pixels: Uint8Array, palette: Palette, format?: string): Uint8Array;
  };
  export default gifenc;
}
