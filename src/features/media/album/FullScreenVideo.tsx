import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { type Dlg, type Panel, type Tray, View } from '../../../framework/rx';
import { BackButton, getStatusBarHeight } from '../../../ui';
import { DarkBars } from '../../../ui/device/DarkPage';
import { openDialog } from '../../../ui/panels';
import { Film } from '../preview/VideoPage';
import { borrowCopy } from './library';

interface FullScreenVideoProps {
  uri: string;
  filename: string;
  tray?: Tray<Panel>;
}

/** A video of the photo library in full screen. */
export const FullScreenVideo = Object.assign(
  function VideoView({ panel, uri, filename }: FullScreenVideoProps & { panel: Dlg }): ReactNode {
    const [source, setSource] = useState<string>();
    useEffect(() => {
      const { address, giveBack } = borrowCopy({ uri, filename });
      address.then(setSource, () => setSource(uri));
      return giveBack;
    }, [uri, filename]);
    return (
      <View role="dialog" aria-modal style={[StyleSheet.absoluteFill as object, { backgroundColor: '#000' }]}>
        <DarkBars />
        <Film source={source} />
        <View style={{ position: 'absolute', top: getStatusBarHeight() + 20, left: 10 }}>
          <BackButton onPress={() => panel.close()} />
        </View>
      </View>
    );
  },
  {
    show(props: FullScreenVideoProps): Dlg {
      return openDialog(FullScreenVideo, props, { tray: props.tray });
    },
  },
);
