import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type Image, LottieAnimation, loadImage } from '@napi-rs/canvas';
import { bundleOf, type Platform } from '../../../scripts/phoneBundle';
import { addressOf, isVisible, type View } from './view';

/** A picture or an animation as the phone has loaded it. */
export type Picture = { image?: Image; film?: LottieAnimation };

/** Loads what image views and animations show: from the app, the phone's storage or the network. */
export class Pictures {
  private readonly loading = new Map<string, Promise<Picture>>();
  readonly loaded = new Map<string, Picture>();
  /** What views show that are drawn elsewhere, such as web pages, by their handle. */
  readonly foreign = new Map<object, Image>();
  constructor(
    private readonly platform: Platform,
    /** Files as Base64. */
    private readonly stored: ReadonlyMap<string, string>,
    private readonly get: (url: string) => Promise<Response>,
  ) {}

  private readonly arrived = new WeakMap<object, { address?: string; isShape: boolean }>();
  /** Whether a view fills the shape of its picture with a colour. An iPhone decides that when the picture arrives. */
  isShape({ handle, props }: View): boolean {
    const [address, isShape] = [addressOf(props), isVisible(props.tintColor)];
    if (this.platform === 'android') return isShape;
    const known = this.arrived.get(handle);
    if (known && known.address === address) return known.isShape;
    this.arrived.set(handle, { address, isShape });
    return isShape;
  }

  /** Fails if there is no such picture, or none that the phone can show. */
  load(address: string): Promise<Picture> {
    const loading =
      this.loading.get(address) ??
      this.read(address)
        .then(open)
        .then((picture) => {
          this.loaded.set(address, picture);
          return picture;
        });
    this.loading.set(address, loading);
    return loading;
  }
  private async read(address: string): Promise<Buffer> {
    if (address.startsWith('file:///')) {
      const stored = this.stored.get(decodeURIComponent(address.slice('file:///'.length)));
      if (stored !== undefined) return Buffer.from(stored, 'base64');
      return readFileSync(join(bundleOf(this.platform), '..', address.slice(address.indexOf('assets/'))));
    }
    if (!address.includes(':')) return readFileSync(this.resource(address));
    const reply = await this.get(address);
    if (!reply.ok) throw new Error(`${reply.status} ${address}`);
    return Buffer.from(await reply.arrayBuffer());
  }
  /** Android's own pictures have a name without a path, in a folder for each density. */
  private resource(name: string): string {
    const folder = join(bundleOf(this.platform), '..');
    const files = readdirSync(folder)
      .filter((density) => density.startsWith('drawable'))
      .map((density) => join(folder, density, `${name}.png`));
    return files.findLast((file) => existsSync(file)) ?? join(folder, 'raw', name);
  }
}

async function open(data: Buffer): Promise<Picture> {
  const start = data.subarray(0, 100).toString().trimStart();
  if (start.startsWith('{')) return { film: LottieAnimation.loadFromData(data.toString()) };
  // Image views of phones know no SVG, which this decoder does.
  if (start.startsWith('<')) throw new Error('unknown image format');
  return { image: await loadImage(data) };
}
