import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ke } from '../../../framework';
import { type Dlg, type Panel, type Tray, View } from '../../../framework/rx';
import { BackButton, getStatusBarHeight, MediaPlayer } from '../../../ui';
import { openDialog } from '../../../ui/panels';

interface FullScreenVideoProps {
  uri: string;
  filename: string;
  tray?: Tray<Panel>;
}

/** Players can't read the library of iOS: they get a copy. */
async function playable(uri: string, filename: string): Promise<string> {
  if (!uri.startsWith('ph')) return uri;
  const path = `cache/album/${filename.replace(/[^\w.-]/g, '_')}`;
  await ke.host().request('copyAlbumItem', { uri, path });
  return ke.host().files.url(path);
}

/** A video of the library over the whole screen. */
export const FullScreenVideo = Object.assign(
  function VideoView({ panel, uri, filename }: FullScreenVideoProps & { panel: Dlg }): ReactNode {
    const [source, setSource] = useState<string>();
    useEffect(() => {
      playable(uri, filename).then(setSource, () => setSource(uri));
    }, [uri, filename]);
    return (
      <View role="dialog" aria-modal style={[StyleSheet.absoluteFill as object, { backgroundColor: '#000' }]}>
        <MediaPlayer source={source} repeat style={{ width: '100%', height: '100%' }} />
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
