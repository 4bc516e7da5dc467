import { type ReactNode, useRef } from 'react';
import { G } from '../../../framework';
import { type Dlg, Image, screen, Text, View } from '../../../framework/rx';
import { Button, du, getBottomSpace, getStatusBarHeight } from '../../../ui';
import { centred } from '../../../ui/layout';
import { openDialog } from '../../../ui/panels';
import type { Size } from '../stage/geometry';
import { ImageZoom } from '../zoom/ImageZoom';
import type { Zoom } from '../zoom/Zoom';
import { fillingScale, type Part, visiblePart } from './part';

const TALLEST = 0.65;

interface Props {
  uri: string;
  picture: Size;
  /** The required ratio of width to height. */
  shape: number;
  onPart: (part: Part) => void;
}

/** A frame with the required ratio; the user moves and scales the picture behind it. */
function Cropper({ panel, uri, picture, shape, onPart }: Props & { panel: Dlg }): ReactNode {
  const zoom = useRef<Zoom>(null);
  const width = Math.min(screen.width - du(64), screen.height * TALLEST * shape);
  const frame = { width, height: width / shape };
  const pixel = fillingScale(picture, frame);
  const size = { width: picture.width * pixel, height: picture.height * pixel };
  const choose = () => {
    if (zoom.current) onPart(visiblePart(frame, picture, zoom.current));
    panel.close();
  };
  return (
    <View role="dialog" aria-label={G.LANG.picture_crop} style={PAGE}>
      <Text role="heading" style={TITLE}>
        {G.LANG.picture_crop}
      </Text>
      <View style={[centred, { flex: 1 }]}>
        <View style={FRAME}>
          <ImageZoom
            ref={zoom}
            cropWidth={frame.width}
            cropHeight={frame.height}
            imageWidth={size.width}
            imageHeight={size.height}
            minScale={1}
            enableCenterFocus={false}
            enableDoubleClickZoom={false}
          >
            <Image source={{ uri }} resizeMode="stretch" style={size} />
          </ImageZoom>
        </View>
      </View>
      <View style={{ flexDirection: 'row', gap: du(28) }}>
        <Button look="grey" title={G.LANG.cancel} style={BUTTON} onPress={() => panel.close()} />
        <Button title={G.LANG.post_confirm} style={BUTTON} onPress={choose} />
      </View>
    </View>
  );
}

/** Lets the user crop a picture; undefined if they cancel. */
export const choosePart = (picture: Omit<Props, 'onPart'>): Promise<Part | undefined> =>
  new Promise((done) => {
    openDialog(Cropper, { ...picture, onPart: done }, { bgColor: '#000', $doClosed: () => done(undefined) });
  });

const PAGE = {
  width: screen.width,
  height: screen.height,
  padding: du(32),
  paddingTop: getStatusBarHeight() + du(28),
  paddingBottom: getBottomSpace() + du(40),
} as const;
const TITLE = { fontSize: du(34), fontWeight: '700', color: '#FFF', textAlign: 'center' } as const;
const FRAME = { borderWidth: 1, borderColor: '#FFF' } as const;
const BUTTON = { flex: 1, height: du(92) } as const;
