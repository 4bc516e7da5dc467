import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { Image as Plain } from 'react-native';
import { Image, type StyleInput, Text, View } from '../../framework/rx';
import { ButtonShell, HoldArea } from '../buttons/press';
import { GREY_800 } from '../colours';
import { du } from '../design';
import { openOutside } from '../device/openOutside';
import { getSize } from '../media/sizes';
import { type AddressOf, type Block, blocksOf, type Run } from './blocks';

export interface RenderHTMLProps {
  source: { html: string };
  /** Which address to load for the source of a picture, if any; by default the source itself. */
  addressOf?: AddressOf;
  contentWidth: number;
  baseStyle?: StyleInput;
  /** Handles a press on a link; by default it opens outside the app. */
  onLink?: (address: string) => void;
  /** Makes pictures pressable; receives the sources of all pictures of the text and the index of the pressed one. */
  onPicture?: (pictures: readonly string[], pressed: number) => void;
  onLongPress?: () => void;
}

const HEADING_SIZES = [0, 22, 20, 18, 17, 16, 15];

/** The editor has the same limit. A narrow strip of a few pixels would put everything below it out of reach. */
const LONGEST_SHAPE = 20;
/** Until the picture has arrived. What follows it should not move then. */
function expectedRatio(address: string, isLine = false): number {
  const size = getSize(address);
  if (size) return size.width / size.height || 1;
  return isLine ? LINE_RATIO : 16 / 9;
}
/** Of the dividers that the editor offers. */
const LINE_RATIO = 14;

function Picture({ address, width, isLine }: { address: string; width: number; isLine?: boolean }): ReactNode {
  const [ratio, setRatio] = useState(() => expectedRatio(address, isLine));
  useEffect(() => {
    Plain.getSize(
      address,
      (wide, high) => high && setRatio(wide / high),
      () => {},
    );
  }, [address]);
  const size = { width, height: width * Math.min(LONGEST_SHAPE, 1 / ratio) };
  return <Image source={address} resizeMode="contain" style={[PICTURE, size, isLine && { borderRadius: 0 }]} />;
}
const PICTURE = { marginVertical: 6, borderRadius: du(20), overflow: 'hidden' } as const;

const LINK = '#0870DD';
const LARGE = { fontSize: 20, lineHeight: 30 };

const runStyle = ({ bold, italic, underline, large, color, href }: Run) => ({
  ...(large && LARGE),
  ...(bold && { fontWeight: 'bold' as const }),
  ...(italic && { fontStyle: 'italic' as const }),
  ...((underline || href) && { textDecorationLine: 'underline' as const }),
  ...(href && { color: LINK }),
  ...(color && { color }),
});

/** Draws formatted text from a server with native views. */
export default function HtmlBlocks({
  source,
  addressOf,
  contentWidth,
  baseStyle,
  onLink = (address) => void openOutside(address),
  onPicture,
  onLongPress,
}: RenderHTMLProps): ReactNode {
  const blocks = useMemo(() => blocksOf(source.html, addressOf), [source.html, addressOf]);
  const pictures = blocks.flatMap((block) => (block.kind === 'image' && !block.isLine ? [block.source] : []));
  const draw = (block: Block, key: number): ReactNode => {
    if (block.kind === 'image') {
      const picture = <Picture key={key} address={block.address} width={contentWidth} isLine={block.isLine} />;
      if (!onPicture || block.isLine) return picture;
      return (
        <ButtonShell key={key} onPress={() => onPicture(pictures, pictures.indexOf(block.source))}>
          {picture}
        </ButtonShell>
      );
    }
    const { runs, heading, bullet, align } = block;
    return (
      <HoldArea key={key} onLongPress={onLongPress} style={{ flexDirection: 'row', gap: 8, marginVertical: 4 }}>
        {!!bullet && <Text style={[BASE, baseStyle]}>{bullet}</Text>}
        <Text
          style={[BASE, baseStyle, { flex: 1, textAlign: align }, heading ? { fontSize: HEADING_SIZES[heading] } : {}]}
        >
          {runs.map((run, index) => (
            <Text
              // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text never change their order.
              key={index}
              style={runStyle(run)}
              onPress={run.href ? () => onLink(run.href ?? '') : undefined}
            >
              {run.text}
            </Text>
          ))}
        </Text>
      </HoldArea>
    );
  };
  return <View style={{ width: contentWidth }}>{blocks.map(draw)}</View>;
}
const BASE = { fontSize: 14, lineHeight: 21, color: GREY_800 } as const;
