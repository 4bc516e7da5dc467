import { createCanvas, type Image } from '@napi-rs/canvas';
import type { Device } from '../../device';
import { fontOf, spacingOf } from '../fonts';
import type { Size } from '../geometry';
import { type Box, inside } from '../Layout';
import type { Pictures } from '../Pictures';
import { linesIn } from '../Screen';
import { addressOf, isField, isVisible, type Props } from '../view';
import { css, outline, type Pen } from './ground';

/** Stands for what isn't drawn here: videos, web pages, and pictures that are missing. */
export function paintLabel(pen: Pen, { width, height }: Size, text: string): void {
  pen.fillStyle = 'rgba(140,140,160,0.18)';
  pen.fillRect(0, 0, width, height);
  pen.fillStyle = 'rgb(120,120,140)';
  pen.font = '9px Roboto, sans-serif';
  if (width > 24 && height > 10) pen.fillText(text, 3, height / 2 + 3, width - 6);
}

function tinted({ width, height }: Image, image: Image, colour: unknown) {
  const canvas = createCanvas(width, height);
  const pen = canvas.getContext('2d');
  pen.drawImage(image, 0, 0);
  pen.globalCompositeOperation = 'source-in';
  pen.fillStyle = css(colour);
  pen.fillRect(0, 0, width, height);
  return canvas;
}
/** What an iPhone gives shapes without a colour. */
const BLUE = 0xff007aff;
export function paintImage(pen: Pen, box: Box, props: Props, pictures: Pictures): void {
  const address = addressOf(props);
  if (!address || !box.width || !box.height) return;
  const image = pictures.loaded.get(address)?.image;
  if (!image) return paintLabel(pen, box, 'no picture');
  const { resizeMode = 'cover', tintColor, blurRadius } = props;
  const [x, y] = [box.width / image.width, box.height / image.height];
  const scales: Record<string, [number, number]> = {
    cover: [Math.max(x, y), Math.max(x, y)],
    contain: [Math.min(x, y), Math.min(x, y)],
    stretch: [x, y],
  };
  const [across, down] = scales[String(resizeMode)] ?? [Math.min(1, x, y), Math.min(1, x, y)];
  const [width, height] = [image.width * across, image.height * down];
  pen.save();
  outline(pen, box, props);
  pen.clip();
  if (Number(blurRadius) > 0) pen.filter = `blur(${blurRadius}px)`;
  const colour = pictures.isShape(box.view) ? (tintColor ?? BLUE) : undefined;
  const shown = isVisible(colour) ? tinted(image, image, colour) : image;
  pen.drawImage(shown, (box.width - width) / 2, (box.height - height) / 2, width, height);
  pen.restore();
}

/** One moment of an animation. */
export function paintAnimation(pen: Pen, box: Box, { source }: Props, pictures: Pictures): void {
  const film = pictures.loaded.get(String(source))?.film;
  if (!film) return paintLabel(pen, box, 'animation');
  const share = Math.min(box.width / film.width, box.height / film.height);
  const [width, height] = [film.width * share, film.height * share];
  if (!(width > 0 && height > 0)) return;
  film.seek(0.5);
  // Films ignore the transformation of the canvas.
  const still = createCanvas(Math.ceil(width * 2), Math.ceil(height * 2));
  film.render(still.getContext('2d'), { x: 0, y: 0, width: width * 2, height: height * 2 });
  pen.drawImage(still, (box.width - width) / 2, (box.height - height) / 2, width, height);
}

export function paintText(pen: Pen, box: Box, device: Device): void {
  pen.save();
  // Phones cut off what leaves the text's own view, or the room in a field.
  const room = isField(box.view) ? inside(box) : { x: 0, y: 0, width: box.width, height: box.height };
  pen.beginPath();
  pen.rect(room.x, room.y, room.width, room.height);
  pen.clip();
  for (const { line, x: start, y, baseline } of linesIn(box))
    for (const { text, ink, x: offset, width, inline, isFromRight } of line.pieces) {
      if (inline || !text) continue;
      const x = start + offset;
      const { fontSize, backgroundColor, textShadowOffset, textDecorationLine = '' } = ink;
      pen.font = fontOf(ink, device);
      pen.letterSpacing = `${spacingOf(ink, device)}px`;
      if (isVisible(backgroundColor)) {
        pen.fillStyle = css(backgroundColor);
        pen.fillRect(x, y, width, line.height);
      }
      pen.fillStyle = css(ink.color ?? 0xff000000);
      pen.save();
      // An iPhone draws it only with an offset, and Android takes its radius in pixels.
      const { scale } = device;
      const isIOS = device.platform === 'ios';
      if (isVisible(ink.textShadowColor) && (textShadowOffset || !isIOS)) {
        pen.shadowColor = css(ink.textShadowColor);
        pen.shadowBlur = (ink.textShadowRadius ?? 0) * (isIOS ? scale : 1);
        pen.shadowOffsetX = (textShadowOffset?.width ?? 0) * scale;
        pen.shadowOffsetY = (textShadowOffset?.height ?? 0) * scale;
      }
      pen.textAlign = 'left';
      pen.direction = isFromRight ? 'rtl' : 'ltr';
      pen.fillText(text, x, baseline);
      pen.restore();
      if (textDecorationLine.includes('underline')) pen.fillRect(x, baseline + 2, width, 1);
      if (textDecorationLine.includes('line-through')) pen.fillRect(x, baseline - fontSize * 0.3, width, 1);
    }
  pen.restore();
}

export function paintSwitch(pen: Pen, { width, height }: Size, { value, on }: Props): void {
  const radius = height / 2;
  pen.beginPath();
  pen.roundRect(0, 0, width, height, radius);
  pen.fillStyle = value || on ? '#7f76e2' : '#ccc';
  pen.fill();
  pen.beginPath();
  pen.arc(value || on ? width - radius : radius, radius, radius - 2, 0, 2 * Math.PI);
  pen.fillStyle = 'white';
  pen.fill();
}
export function paintSpinner(pen: Pen, { width, height }: Size, { animating, color }: Props): void {
  if (animating === false) return;
  pen.beginPath();
  pen.arc(width / 2, height / 2, Math.max(0, Math.min(width, height) / 2 - 3), 0, 4.5);
  pen.lineWidth = 2.5;
  pen.strokeStyle = isVisible(color) ? css(color) : '#999';
  pen.stroke();
}
