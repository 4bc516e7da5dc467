import { type ReactNode, useEffect, useState } from 'react';
import { G } from '../../../framework';
import { View } from '../../../framework/rx';
import { ActionSheet, BackButton, du, getBottomSpace, getStatusBarHeight, saveToAlbum } from '../../../ui';
import { DarkPage } from '../../../ui/device/DarkPage';
import { useClip } from '../../../ui/media/useClip';
import type { ScreenProps } from '../../../ui/screen';
import type { PostVideo } from '../post';
import { useDataSaving } from './useDataSaving';
import { VideoWithControls } from './VideoWithControls';

/** Videos of private chats need permission: the server issues a temporary address. */
async function addressOf({ videoUrl = '' }: PostVideo): Promise<string | undefined> {
  if (!G.appInfo.isCN || !videoUrl.includes('/chatVideo')) return G.ImagePathUtil.getRealVideoPath(videoUrl);
  return G.APIClient.getSignatureUrl({ fileUrl: videoUrl });
}

const extensionOf = (source: string): string => /\.(\w{1,5})(?:[?&#]|$)/.exec(source)?.[1] ?? 'mp4';

/** A video from a message; a long press saves it. */
export default function VideoDetailForChat({ route, navigation }: ScreenProps<{ data: PostVideo }>): ReactNode {
  const { data } = route.params;
  const [source, setSource] = useState<string>();
  const mayPlay = useDataSaving();
  const clip = useClip({ autoPlay: mayPlay, length: data.timeLength });
  useEffect(() => {
    addressOf(data).then(setSource, () => {});
  }, [data]);
  const openMenu = (): void => {
    if (!source) return;
    const save = () => void saveToAlbum(source, extensionOf(source));
    ActionSheet.show({ actions: [{ title: G.LANG.save_to_album, onPress: save }] });
  };
  return (
    <View style={{ flex: 1, backgroundColor: '#000', paddingBottom: getBottomSpace() + du(20) }}>
      <DarkPage />
      <VideoWithControls
        hasTimes
        clip={clip}
        repeat={false}
        source={source}
        cover={data.coverPhotoUrl}
        onLongPress={openMenu}
      />
      <View style={{ position: 'absolute', top: getStatusBarHeight(), left: 0 }}>
        <BackButton icoColor="#FFF" onPress={() => navigation.goBack()} />
      </View>
    </View>
  );
}
