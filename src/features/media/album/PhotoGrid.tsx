import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { G, ke } from '../../../framework';
import { FlatList, Text, useData, View } from '../../../framework/rx';
import { Breathing, Button, ButtonShell, du, getBottomSpace, usePull } from '../../../ui';
import { GREY_800 } from '../../../ui/colours';
import { visitAppSettings } from '../../../ui/device/permissions';
import { centred } from '../../../ui/layout';
import type { AlbumCtrl, AlbumEntry, AlbumItem, ChosenItem } from '../../../ui/media/album';
import { AlbumCell, CameraCell, CELL, EmptyCell, PickerCell, VideoPickerCell } from './AlbumCell';
import { AlbumPicturePanel } from './AlbumPicturePanel';
import { isAnyOpen, isOpen, placeOf, toggle } from './choice';
import { FullScreenVideo } from './FullScreenVideo';
import { AlbumUtil, isVideo } from './library';
import { askForAlbum, isItem, loadNext, openRecentAlbum } from './loading';
import { pick, pickVideo, shoot } from './shoot';

const COLUMNS = 4;

interface PhotoGridProps {
  operCtrl: AlbumCtrl;
  pageCount?: number;
  windowSize?: number;
  /** Shows an arrow that opens the complete library. */
  showHeaderArrow?: boolean;
  onChangePhotoSelected?: (chosen: readonly ChosenItem[]) => void;
}

/** The phone's pictures and videos in four columns, to select from. */
export function PhotoGrid(props: PhotoGridProps): ReactNode {
  const { operCtrl, pageCount = 24, windowSize = 3, showHeaderArrow } = props;
  useData(operCtrl);
  useEffect(() => {
    void askForAlbum(operCtrl);
  }, [operCtrl]);
  const latest = useRef(props);
  latest.current = props;
  const { dataAlbumList: list = [], selectList: chosen = [], noPermissions, isPickerOnly } = operCtrl.data;

  const select = useCallback((selectList: readonly ChosenItem[]) => {
    latest.current.onChangePhotoSelected?.(selectList);
    latest.current.operCtrl.setData({ selectList });
  }, []);
  const choose = useCallback(
    (item: AlbumItem, index: number) => select(toggle(item, index, latest.current.operCtrl.data.selectList ?? [])),
    [select],
  );
  const preview = useCallback(
    (item: AlbumItem, index: number) => {
      const now = latest.current.operCtrl.data.selectList ?? [];
      const isChosen = placeOf(item, now) >= 0;
      if (!isChosen && !isAnyOpen(now)) return;
      const { videoUri, uri, filename } = item.image;
      if (isVideo(item)) {
        FullScreenVideo.show({ uri: videoUri ?? uri, filename: AlbumUtil.uniqueName(item, filename) });
        return;
      }
      const onDeleteFinish = (isLeftOut: boolean) => {
        // Somebody who hasn't ticked a new picture still wants the one that they see.
        if (isLeftOut || !isChosen) choose(item, index);
      };
      AlbumPicturePanel.show({ isSelectable: true, selectPhoto: { ...item, selected: isChosen }, onDeleteFinish });
    },
    [choose],
  );

  const takePhoto = () => shoot(operCtrl, select);
  if (noPermissions) return <Locked operCtrl={operCtrl} onCamera={takePhoto} />;
  return (
    <View style={['CPhotoAlbum_Root_Container', { flex: 1 }]}>
      {showHeaderArrow && <OpenAll {...props} select={select} />}
      {list.length ? (
        <FlatList<AlbumEntry>
          data={list}
          extraData={chosen}
          numColumns={COLUMNS}
          initialNumToRender={pageCount / 2 / COLUMNS}
          windowSize={windowSize}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={{ paddingBottom: getBottomSpace() }}
          getItemLayout={(_, row) => ({ length: CELL, offset: CELL * row, index: row })}
          keyExtractor={(entry, index) => `${index}_${isItem(entry) ? entry.image.filename : ''}`}
          onEndReachedThreshold={1}
          onEndReached={() => loadNext(operCtrl, pageCount)}
          renderItem={({ item: entry, index }) => {
            if (!isItem(entry)) {
              if (!index) return <CameraCell onPress={takePhoto} />;
              if (!isPickerOnly) return <EmptyCell />;
              if (index === 1) return <PickerCell onPress={() => pick(operCtrl, select)} />;
              // A post has either photos or a video.
              return <VideoPickerCell disabled={chosen.length > 0} onPress={() => pickVideo(operCtrl, select)} />;
            }
            const number = placeOf(entry, chosen) + 1;
            const isVeiled = !number && !isOpen(entry, chosen);
            return (
              <AlbumCell
                item={entry}
                index={index}
                number={number}
                isVeiled={isVeiled}
                onChoose={choose}
                onPreview={preview}
              />
            );
          }}
        />
      ) : (
        <Loading onCamera={operCtrl.data.groupName ? undefined : takePhoto} />
      )}
    </View>
  );
}

/** The same with the recent items and its own selection. */
export function RecentPhotos(props: Omit<PhotoGridProps, 'operCtrl'>): ReactNode {
  const [operCtrl] = useState((): AlbumCtrl => new ke.Emitter());
  useEffect(() => void openRecentAlbum(operCtrl), [operCtrl]);
  return <PhotoGrid {...props} operCtrl={operCtrl} />;
}

/** Opens the complete library with the items and the selection of a grid. */
export function openLibrary(ctrl: AlbumCtrl, onSelectedFinish: (chosen: readonly ChosenItem[]) => void): void {
  const { albumCoverList = [], dataAlbumList: recentAlbumList = [], selectList = [] } = ctrl.data;
  G.PhotoAlbumDrawer.show({ albumCoverList, recentAlbumList, selectList, onSelectedFinish });
}

const OpenAll = ({
  operCtrl,
  select,
}: PhotoGridProps & { select: (chosen: readonly ChosenItem[]) => void }): ReactNode => {
  const { dataAlbumList, isPickerOnly } = operCtrl.data;
  const isOff = !dataAlbumList?.length || isPickerOnly;
  const open = () => openLibrary(operCtrl, select);
  return (
    <View {...usePull('up', () => isOff || open())} style="CPhotoAlbum-Top-Icon-Root">
      <ButtonShell aria-label={G.LANG.recent_projects} disabled={isOff} hitSlop={du(20)} onPress={open}>
        <View style={HANDLE} />
      </ButtonShell>
    </View>
  );
};
const HANDLE = { width: du(60), height: du(8), borderRadius: du(4), backgroundColor: '#D9D9D9' };

const DOTS = '...';
const DOT_MS = 400;

/** Stands for the grid until the library has answered; photos can already be taken. */
function Loading({ onCamera }: { onCamera?: () => void }): ReactNode {
  const [dots, setDots] = useState(0);
  useEffect(() => {
    const clock = ke.setInterval(() => setDots((count) => (count + 1) % (DOTS.length + 1)), DOT_MS);
    return () => ke.clearInterval(clock);
  }, []);
  return (
    <View style={{ flex: 1, overflow: 'hidden' }}>
      <Breathing>
        <View style={TILES}>
          {Array.from({ length: COLUMNS * COLUMNS }, (_, at) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: placeholders never change their order.
            <EmptyCell key={at} />
          ))}
        </View>
      </Breathing>
      <View style={[TILES, { position: 'absolute' }]}>
        {onCamera && <CameraCell onPress={onCamera} />}
        <View role="progressbar" aria-label={G.LANG.effort_to_load} style={{ width: CELL, height: CELL, ...centred }}>
          <Text style="CPhotoAlbum-Loading-Desc">
            {G.LANG.effort_to_load}
            {DOTS.slice(0, dots)}
            <Text style={{ color: 'transparent' }}>{DOTS.slice(dots)}</Text>
          </Text>
        </View>
      </View>
    </View>
  );
}
const TILES = { flexDirection: 'row', flexWrap: 'wrap' } as const;

/** Shown without permission for the photo library; once it is granted, the pictures appear automatically. */
function Locked({ operCtrl, onCamera }: { operCtrl: AlbumCtrl; onCamera: () => void }): ReactNode {
  const open = () => openRecentAlbum(operCtrl);
  const ask = async () => {
    if (!(await open())) visitAppSettings(open);
  };
  const { post_permission_text, post_permission_text_zirvol } = G.LANG;
  return (
    <View style="CPhotoAlbum-Empty-Root">
      <Text style={{ fontSize: du(32), fontWeight: 'bold', color: GREY_800 }}>{G.LANG.post_permission}</Text>
      <Text style="CPhotoAlbum-OpenAlbumPer-Desc">
        {G.appInfo.isCN ? post_permission_text : post_permission_text_zirvol}
      </Text>
      <View style={{ flexDirection: 'row', gap: du(24) }}>
        <Button look="quiet" title={G.LANG.photograph} style={WAY_ON} onPress={onCamera} />
        <Button title={G.LANG.audio_permission_request_confirm} style={WAY_ON} onPress={ask} />
      </View>
    </View>
  );
}
const WAY_ON = { width: du(300), height: du(80) };
