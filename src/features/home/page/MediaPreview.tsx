import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { FlatList as List } from 'react-native';
import { G, ke } from '../../../framework';
import { FlatList, screen, Text, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import type { Id } from '../../../model/ids';
import {
  ButtonShell,
  CacheImage,
  du,
  getStatusBarHeight,
  getThumbnailPhoto,
  Icon,
  LABELS,
  openUser,
} from '../../../ui';
import { DarkPage } from '../../../ui/device/DarkPage';
import type { ScreenProps } from '../../../ui/screen';

type Media = NonNullable<AccountInfoCtrl['data']['selfiePhotoVideoList']>[number];
interface Params {
  /** The last one stands for the user's profile. */
  selfiePhotoVideoList: readonly Media[];
  accountId: Id;
  index?: number;
}
/** The width of the area behind the last picture that opens the profile. */
const CLOSING = 0;
const CLOSING_WIDTH = 50;
const VIDEO = 2;
const BACK_AFTER_MS = 1000;

function Page({ media, isShown }: { media: Media; isShown: boolean }): ReactNode {
  const { type, photo, video } = media;
  if (type !== VIDEO) {
    return (
      <ButtonShell aria-label={G.LANG.back} activeOpacity={1} style={{ flex: 1 }} onPress={() => G.moduleMgr.goBack()}>
        <CacheImage source={{ uri: getThumbnailPhoto(photo) }} resizeMode="contain" style={PHOTO} />
      </ButtonShell>
    );
  }
  const { autoPlay } = G.NetInfoUtil;
  return (
    <G.VideoPlayer
      videoUrl={video?.videoUrl ?? ''}
      coverUrl={getThumbnailPhoto(video?.coverPhotoUrl)}
      autoPlay={autoPlay}
      activeIndex={isShown ? 1 : 0}
      index={1}
    />
  );
}

/** A user's pictures and videos in full screen; swiping past the last one opens their profile. */
export default function MediaPreview({ route }: ScreenProps<Params>): ReactNode {
  const { selfiePhotoVideoList: all, accountId, index = 0 } = route.params;
  const list = useRef<List<Media>>(null);
  const [current, setCurrent] = useState(index);
  const isLeaving = useRef(false);
  const last = all.length - 2;
  const show = (at: number): void => list.current?.scrollToOffset({ offset: at * screen.width, animated: false });
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only on mount.
  useEffect(() => show(index), []);
  const follow = (offset: number): void => {
    setCurrent(Math.min(last, Math.max(0, Math.round(offset / screen.width))));
    const isBehind = all.at(-1)?.type === CLOSING && offset > last * screen.width + 1;
    if (!isBehind || isLeaving.current) return;
    isLeaving.current = true;
    openUser({ accountId });
    ke.setTimeout(() => {
      isLeaving.current = false;
      show(last);
    }, BACK_AFTER_MS);
  };
  return (
    <View style={{ flex: 1, backgroundColor: '#000' }}>
      <DarkPage />
      <FlatList
        ref={list}
        horizontal
        pagingEnabled
        data={all}
        initialNumToRender={1}
        keyExtractor={(_media, at) => String(at)}
        getItemLayout={(_data, at) => ({ length: screen.width, offset: at * screen.width, index: at })}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.x)}
        renderItem={({ item, index: at }) =>
          item.type === CLOSING ? (
            <View style={{ width: CLOSING_WIDTH }} />
          ) : (
            <View style={{ width: screen.width, height: screen.height }}>
              <Page media={item} isShown={at === current} />
            </View>
          )
        }
      />
      <View style={HEAD}>
        <ButtonShell aria-label={LABELS.close} hitSlop={du(20)} onPress={() => G.moduleMgr.goBack()}>
          <Icon source="common_close" size={du(36)} color="#FFF" />
        </ButtonShell>
        <Text style={{ color: '#FFF', fontSize: du(30) }}>{`${current + 1}/${all.length - 1}`}</Text>
      </View>
    </View>
  );
}

const PHOTO = { width: '100%', height: '100%' } as const;
const HEAD = {
  position: 'absolute',
  top: getStatusBarHeight() + du(20),
  left: du(32),
  right: du(32),
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'space-between',
  pointerEvents: 'box-none',
} as const;
