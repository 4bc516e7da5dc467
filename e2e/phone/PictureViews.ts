import type { Surface, ViewKind } from './Surface';
import type { Size } from './screen/geometry';
import type { Pictures } from './screen/Pictures';
import { addressOf, type View } from './screen/view';

interface Surroundings {
  isIOS: boolean;
  surface(): Surface;
  pictures: Pictures;
  sizeOf(address: string): Promise<Size>;
}
/** Android's views only learn whether there is any listener. */
const HEARS = ['onLoadStart', 'onLoad', 'onLoadEnd', 'onError', 'shouldNotifyLoadEvents'];
/** iPhones keep decoded pictures up to this size. */
const KEPT_BYTES = 2 * 1024 * 1024;

/** The views of pictures, which report how loading goes. */
export class PictureViews implements ViewKind {
  private readonly loaded = new WeakMap<object, string>();
  private readonly kept = new Set<string>();
  constructor(private readonly around: Surroundings) {}

  follow(boxes: Parameters<ViewKind['follow']>[0]): void {
    for (const { view } of boxes) {
      this.around.pictures.isShape(view);
      const address = addressOf(view.props);
      if (!address || !HEARS.some((name) => view.props[name]) || this.loaded.get(view.handle) === address) continue;
      this.loaded.set(view.handle, address);
      setImmediate(() => this.load(view, address));
    }
  }
  private async load(view: View, address: string): Promise<void> {
    const { isIOS, surface, sizeOf } = this.around;
    const tell = (event: string, data: object = {}) => surface().boxOf(view) && surface().send(view, event, data);
    // What an iPhone still has decoded is there before the view says that it begins.
    const isKept = this.kept.has(address);
    if (!isKept) tell('topLoadStart');
    try {
      const size = await sizeOf(address);
      if (isIOS && size.width * size.height * 4 <= KEPT_BYTES) this.kept.add(address);
      tell('topLoad', { source: { uri: address, ...size } });
      tell('topLoadEnd');
    } catch (error) {
      tell('topError', { error: String(error) });
      if (isIOS) tell('topLoadEnd');
    }
    if (isKept) tell('topLoadStart');
  }
}
