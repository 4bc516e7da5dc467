/*
 * These tests check the pictures in two ways. Some compare the source data directly with what is
 * on disk: object names with the icon set, photographs with their files, and the letters of the
 * signs with the bundled fonts. Others start a community server, fetch pictures by address and
 * look at status, type and bytes, closing the server at the end. The last one feeds made-up pixels
 * to the shrinking function and compares the result with averages worked out by hand.
 */
import { existsSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { expect, it } from 'vitest';
import { createCommunity } from '.';
import { shrink } from './prints/shrink';
import { PHOTOGRAPH, PRINTS } from './prints/sizes';
import type { Scene } from './scenes/draw';

it('knows how to draw every object of every scene, and has every photograph', () => {
  const { icons } = createRequire(import.meta.url)('@iconify-json/fluent-emoji/icons.json') as { icons: object };
  // Collects the names themselves instead of counting them, so a failing test prints which icons
  // or files are absent. A scene without things contributes nothing.
  const missing = Object.entries(PRINTS).flatMap(([size, { scenes }]) =>
    Object.entries<Scene | typeof PHOTOGRAPH>(scenes).flatMap(([name, scene]) => {
      if (scene !== PHOTOGRAPH)
        return (scene.things ?? []).map(([thing]) => thing).filter((thing) => !(thing in icons));
      const file = `photographs/${size}/${name}.jpg`;
      return existsSync(join(import.meta.dirname, file)) ? [] : [file];
    }),
  );
  expect(missing).toEqual([]);
});

it('sends photos in the requested width, and ignores addresses of unknown pictures or sizes', async () => {
  const { url, close } = await createCommunity().listen();
  const ask = async (picture: string) => {
    const reply = await fetch(`${url}/files/custom/${picture}`);
    return [reply.status, reply.headers.get('content-type'), (await reply.arrayBuffer()).byteLength] as const;
  };
  const [whole, small] = [
    await ask('scene/800x600/dusk.jpg'),
    await ask('scene/800x600/dusk.jpg?x-oss-process=image/resize,w_600/quality,q_50'),
  ];
  expect([whole[0], whole[1], small[0]]).toEqual([200, 'image/jpeg', 200]);
  expect(small[2]).toBeLessThan(whole[2] * 0.8);
  // The first size isn't offered and would be gigantic if it were drawn. `constructor` is a name
  // that plain objects inherit, so a lookup that accepts inherited keys would find something
  // there.
  const unknown = ['scene/1x1000000000/dusk.jpg', 'scene/800x600/constructor.jpg', 'scene/800x600/nothing.jpg'];
  for (const picture of [...unknown, 'poster/750x1000000000/3.svg']) {
    expect((await ask(picture))[0]).toBe(404);
  }
  close();
});

it('sends signs and stickers as pictures that every phone shows, also under the names of older messages', async () => {
  const { url, close } = await createCommunity().listen();
  // The header alone could be wrong, so the first four bytes are compared too: WebP files begin
  // with RIFF, GIF files with GIF8. Reading them as latin1 gives one character for each byte.
  const kindOf = async (picture: string) => {
    const reply = await fetch(`${url}/files/custom/${picture}`);
    return [reply.headers.get('content-type'), Buffer.from(await reply.arrayBuffer()).toString('latin1', 0, 4)];
  };
  for (const name of ['sign/702x160/lanterns.webp', 'sign/60x160/entry-zh.svg'])
    expect(await kindOf(name), name).toEqual(['image/webp', 'RIFF']);
  for (const name of ['reaction/100x100/fire.gif', 'reaction/200x200/fire.svg'])
    expect(await kindOf(name), name).toEqual(['image/gif', 'GIF8']);
  close();
});

it('has every letter of its signs, whatever fonts the machine has', () => {
  // Without the fonts of the system, a letter that is absent from the folder stays undrawn here,
  // even on a machine that could show it.
  const font = { loadSystemFonts: false, fontDirs: [join(import.meta.dirname, 'letters')] };
  // The canvas starts transparent with all bytes at 0, so a single other byte means that something
  // was drawn.
  const isDrawn = (letter: string): boolean => {
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="30" height="30"><text y="24" font-size="24">${letter}</text></svg>`;
    return new Resvg(svg, { font }).render().pixels.some(Boolean);
  };
  const letters = new Set(readFileSync(join(import.meta.dirname, 'signs.ts'), 'utf8').match(/[\u0080-\uffff]/g));
  // If the pattern matched nothing, the next check would pass on an empty list.
  expect(letters.size).toBeGreaterThan(50);
  expect([...letters].filter((letter) => !isDrawn(letter))).toEqual([]);
  // The counter-check: a letter outside the bundled fonts has to leave the canvas empty, or
  // `isDrawn` would prove nothing.
  expect(isDrawn('龘')).toBe(false);
});

it('gives each pixel of a smaller copy the average of all that it replaces, so that thin lines stay', () => {
  const pixel = (light: number) => [light, light, light, 255];
  // Every third column is a dark line.
  const width = 9;
  // The width is a multiple of 3, so `at % 3` picks the same columns in every row. Three
  // neighbours average (0 + 240 + 240) / 3 = 160. At width 2, each new pixel covers 4.5 columns:
  // the left one gets (0 + 240 + 240 + 0 + 120) / 4.5 = 133.33, the right one 186.67.
  const data = Array.from({ length: width * width }, (_none, at) => pixel(at % 3 ? 240 : 0)).flat();
  const copy = (to: number) => shrink({ width, height: width, data: Uint8Array.from(data) }, to);
  expect([...copy(3).data]).toEqual(Array.from({ length: 9 }, () => pixel(160)).flat());
  // The new pixels begin and end within old ones.
  expect([...copy(2).data.subarray(0, 8)]).toEqual([...pixel(160 - 26.67), ...pixel(160 + 26.67)].map(Math.round));
});
