import { type ReactNode, useState } from 'react';
import { ActivityIndicator } from 'react-native';
import { type StyleInput, styleMgr, View } from '../../framework/rx';
import { VIOLET } from '../colours';
import { du } from '../design';
import { centred, disc, fill, softShadow } from '../layout';
import { textColourOn } from './contrast';

const COLOUR = /#\w+/g;
/** Whatever is higher is a card, whose content stays visible. */
const HIGHEST_BUTTON = du(130);

interface Ground {
  backgroundColor?: string;
  backgroundImage?: string;
  borderRadius?: number;
}
/** Shows that the answer to a press is on the way: in place of a button's words, or on a disc if the button has no ground. */
export function BusySign({ style }: { style?: StyleInput }): ReactNode {
  const [height, setHeight] = useState<number>();
  const { backgroundColor, backgroundImage, borderRadius } = styleMgr.read(style) as Ground;
  const isButton = height !== undefined && height <= HIGHEST_BUTTON;
  const colours = isButton ? `${backgroundImage ?? backgroundColor}`.match(COLOUR) : undefined;
  const ground = { backgroundColor, backgroundImage, experimental_backgroundImage: backgroundImage, borderRadius };
  return (
    <View
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={[fill, centred, !!colours && ground, { pointerEvents: 'none' }]}
    >
      {height !== undefined && (
        <View style={!colours && DISC}>
          <ActivityIndicator size="small" color={colours ? textColourOn(colours) : VIOLET} />
        </View>
      )}
    </View>
  );
}
const DISC = [disc(56), centred, softShadow, { backgroundColor: '#FFF' }];
