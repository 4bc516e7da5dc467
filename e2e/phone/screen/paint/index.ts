import { createCanvas } from '@napi-rs/canvas';
import type { Device } from '../../device';
import type { Created } from '../created';
import { transformOf } from '../geometry';
import type { Pictures } from '../Pictures';
import type { Screen } from '../Screen';
import {
  addressOf,
  isAnimation,
  isClipping,
  isDrawing,
  isField,
  isImage,
  isSwitch,
  isText,
  type Props,
  type View,
} from '../view';
import { paintAnimation, paintImage, paintLabel, paintSpinner, paintSwitch, paintText } from './content';
import { outline, type Pen, paintBorder, paintGround } from './ground';
import { paintVectors } from './vectors';

const isSpinner = ({ name }: View): boolean => /ActivityIndicator|ProgressBar/.test(name);
const isForeign = ({ name }: View): boolean => /WebView|GameRuntime/.test(name);
const raisedBy = ({ box }: Created): number => Number(box.view.props.elevation ?? 0);

class Painter {
  constructor(
    private readonly pen: Pen,
    private readonly screen: Screen,
    private readonly pictures: Pictures,
  ) {}

  paint({ box, x, y, kids }: Created): void {
    const { pen, screen } = this;
    const { device } = screen;
    const { platform } = device;
    const props = screen.propsOf(box);
    const opacity = Number(props.opacity ?? 1);
    if (opacity <= 0) return;
    pen.save();
    pen.translate(x, y);
    const own = transformOf(props, box);
    if (own) pen.transform(...own);
    // iPhones fade a view as a whole, Android each of its parts.
    if (opacity < 1 && platform === 'ios') this.paintLayer(opacity, (layer) => layer.paintInside(box, props, kids));
    else {
      pen.globalAlpha *= opacity;
      this.paintInside(box, props, kids);
    }
    pen.restore();
  }
  private paintLayer(opacity: number, paint: (painter: Painter) => void): void {
    const { pen, screen, pictures } = this;
    const layer = createCanvas(pen.canvas.width, pen.canvas.height);
    const brush = layer.getContext('2d');
    brush.setTransform(pen.getTransform());
    paint(new Painter(brush, screen, pictures));
    pen.resetTransform();
    pen.globalAlpha *= opacity;
    pen.drawImage(layer, 0, 0);
  }
  private paintInside(box: Created['box'], props: Props, kids: readonly Created[]): void {
    const { pen, screen } = this;
    const { device } = screen;
    const { platform } = device;
    if (!isDrawing(box.view)) paintGround(pen, box, props, device);
    const isClipped = isClipping(box.view);
    // iPhones paint the border of a clipping view over its content.
    const isBorderLast = platform === 'ios' && isClipped && !Object.keys(props).some((name) => ONE_SIDE.test(name));
    if (!isBorderLast) paintBorder(pen, box, props);
    this.paintContent(box, props);
    pen.save();
    if (isClipped) {
      outline(pen, box, props);
      pen.clip();
    }
    pen.translate(-box.scroll.x, -box.scroll.y);
    // Android paints raised views last.
    const sorted = platform === 'android' ? [...kids].sort((one, other) => raisedBy(one) - raisedBy(other)) : kids;
    if (!isDrawing(box.view)) for (const kid of sorted) this.paint(kid);
    pen.restore();
    if (isBorderLast) paintBorder(pen, box, props);
  }
  private paintContent(box: Created['box'], props: Props): void {
    const { pen, pictures } = this;
    const { device } = this.screen;
    const { view } = box;
    if (isImage(view)) paintImage(pen, box, props, pictures);
    else if (isDrawing(view)) paintVectors(pen, box, props, view.children, device);
    else if (isText(view) || isField(view)) paintText(pen, box, device);
    else if (isAnimation(view)) paintAnimation(pen, box, props, pictures);
    else if (isSwitch(view)) paintSwitch(pen, box, props);
    else if (isSpinner(view)) paintSpinner(pen, box, props);
    else if (isForeign(view)) {
      const picture = pictures.foreign.get(view.handle);
      if (picture) pen.drawImage(picture, 0, 0, picture.width / device.scale, picture.height / device.scale);
      else paintLabel(pen, box, view.name);
    }
  }
}
const ONE_SIDE = /^border(Top|Left|Right|Bottom)/;

interface Signs {
  /** The app has asked for white signs, because its page is dark. */
  areLight: boolean;
  /** The same for Android's buttons. */
  isFootDark: boolean;
}
/** What the system draws over the app. */
function paintBars(
  pen: Pen,
  { width, height, platform, hasButtons, bars: { top, bottom } }: Device,
  { areLight, isFootDark }: Signs,
): void {
  pen.fillStyle = areLight ? 'rgba(255,255,255,0.85)' : 'rgba(0,0,0,0.55)';
  pen.font = '600 13px Roboto, sans-serif';
  pen.fillText('9:41', platform === 'ios' ? 32 : 16, top / 2 + 5);
  pen.fillRect(width - 44, top / 2 - 5, 22, 10);
  // The colour of the foot doesn't follow; this one is visible on any page.
  pen.fillStyle = 'rgba(128,128,128,0.9)';
  if (!bottom) return;
  if (platform === 'ios' || !hasButtons) return pen.fillRect(width / 2 - 67, height - 13, 134, 5);
  pen.fillStyle = isFootDark ? 'rgba(0,0,0,0.4)' : 'rgba(255,255,255,0.9)';
  pen.fillRect(0, height - bottom, width, bottom);
  pen.fillStyle = isFootDark ? 'white' : 'rgba(0,0,0,0.55)';
  for (const [index, sign] of ['◁', '○', '□'].entries())
    pen.fillText(sign, (width * (index + 1)) / 4 - 6, height - bottom / 2 + 5);
}
function paintKeyboard(pen: Pen, { width, height, keyboard: covered }: Device): void {
  pen.fillStyle = '#d1d4db';
  pen.fillRect(0, height - covered, width, covered);
  pen.fillStyle = 'white';
  for (let row = 0; row < 4; row++)
    for (let key = 0; key < 10; key++)
      pen.fillRect(3 + (key * width) / 10, height - covered + 8 + row * 52, width / 10 - 6, 42);
}

/** Draws what the phone shows now, as PNG with that many pixels per point. */
export async function paint(
  screen: Screen,
  pictures: Pictures,
  { hasKeyboard, ...signs }: Signs & { hasKeyboard: boolean },
  scale: number,
): Promise<Buffer> {
  const { device } = screen;
  const { width, height } = device;
  const addresses = [...screen.boxes.values()].flatMap(({ view }) =>
    isImage(view) || isAnimation(view) ? [addressOf(view.props)] : [],
  );
  await Promise.allSettled(addresses.map((address) => address && pictures.load(address)));
  // Views lie on the phone's own pixels; in another scale there would be seams between them.
  const canvas = createCanvas(width * device.scale, height * device.scale);
  const pen = canvas.getContext('2d');
  pen.scale(device.scale, device.scale);
  pen.fillStyle = 'white';
  pen.fillRect(0, 0, width, height);
  const painter = new Painter(pen, screen, pictures);
  for (const view of screen.windows().flat()) painter.paint(view);
  if (hasKeyboard) paintKeyboard(pen, device);
  paintBars(pen, device, signs);
  const small = createCanvas(width * scale, height * scale);
  const brush = small.getContext('2d');
  brush.imageSmoothingQuality = 'high';
  brush.drawImage(canvas, 0, 0, small.width, small.height);
  return small.encode('png');
}
