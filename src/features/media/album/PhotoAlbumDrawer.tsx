import { type ReactNode, useState } from 'react';
import { Pressable } from 'react-native';
import { G, ke } from '../../../framework';
import { type Drawer, Image, ScrollView, Text, useData, View } from '../../../framework/rx';
import { ButtonShell, du, getBottomSpace, LABELS } from '../../../ui';
import { VIOLET_TEXT } from '../../../ui/colours';
import type { AlbumCover, AlbumEntry, AlbumState, ChosenItem } from '../../../ui/media/album';
import { openDrawer } from '../../../ui/panels';
import { useOnce } from '../../../ui/useOnce';
import { DrawerHandle } from '../DrawerHandle';
import { AlbumUtil } from './library';
import { arrivedOf, cursorOf } from './loading';
import { PhotoGrid } from './PhotoGrid';

const PAGE = 32;
const SLIDE_MS = 300;

interface PhotoAlbumDrawerProps {
  /** Starts with the camera button. */
  recentAlbumList: readonly AlbumEntry[];
  selectList: readonly ChosenItem[];
  albumCoverList: readonly AlbumCover[];
  /** Called only when the user confirms the selection. */
  onSelectedFinish: (chosen: readonly ChosenItem[]) => void;
  onDrawerClose?: () => void;
}

function PhotoAlbum({ drawer, ...props }: PhotoAlbumDrawerProps & { drawer: Drawer }): ReactNode {
  const { selectList, albumCoverList, onSelectedFinish, onDrawerClose } = props;
  // The grid that has opened this may be loading its next page, which this one has to request itself.
  const [recentAlbumList] = useState(() => arrivedOf(props.recentAlbumList));
  const [ctrl] = useState(() => {
    const emitter = new ke.Emitter<AlbumState>();
    const end_cursor = cursorOf(recentAlbumList);
    emitter.setData({ dataAlbumList: recentAlbumList, selectList, end_cursor, groupName: '' });
    return emitter;
  });
  const [album, setAlbum] = useState(G.LANG.recent_projects);
  const [isChoosing, chooseAlbum] = useState(false);
  useData(ctrl, ['selectList']);
  useOnce(() => () => onDrawerClose?.());
  const { selectList: chosen = [] } = ctrl.data;
  const close = () => drawer.close();

  const open = ({ title, count = 0 }: AlbumCover, index: number) => {
    chooseAlbum(false);
    if (title === album) return;
    setAlbum(title);
    if (index === 0) {
      ctrl.setData({ dataAlbumList: recentAlbumList, end_cursor: cursorOf(recentAlbumList), groupName: '' });
      return;
    }
    ctrl.setData({ dataAlbumList: [], end_cursor: '', groupName: title });
    const show = (items: readonly AlbumEntry[], end_cursor = '') => {
      if (ctrl.data.groupName === title) ctrl.setData({ dataAlbumList: items, end_cursor });
    };
    AlbumUtil.getPhotosByCursor(Math.min(count, PAGE), null, show, title);
  };
  return (
    <View role="dialog" aria-label={album} style="CDraPhotoAlbum-Root">
      <DrawerHandle close={close} />
      <View style="CDraPhotoAlbum-Top-Root">
        <ButtonShell aria-label={LABELS.close} hitSlop={du(20)} onPress={close}>
          <Image source="icon_close" style="CDraPhotoAlbum-Top-Image-Close" />
        </ButtonShell>
        <ButtonShell
          aria-expanded={isChoosing}
          disabled={!albumCoverList.length}
          style="CDraPhotoAlbum-Top-Title-Btn-Root"
          onPress={() => chooseAlbum(!isChoosing)}
        >
          <Text style="CDraPhotoAlbum-Top-Title-Text">{album}</Text>
          <Image source="icon_down" style={`CDraPhotoAlbum-Top-Image-${isChoosing ? 'Up' : 'Down'}`} />
        </ButtonShell>
        <View style={{ width: du(54) }} />
      </View>
      <View style={{ flex: 1 }}>
        <PhotoGrid operCtrl={ctrl} pageCount={PAGE} windowSize={2} />
        {isChoosing && <Albums albums={albumCoverList} onOpen={open} onLeave={() => chooseAlbum(false)} />}
      </View>
      {!isChoosing && chosen.length > 0 && (
        <ButtonShell
          style={FINISH}
          onPress={() => {
            close();
            onSelectedFinish([...chosen]);
          }}
        >
          <Text style={{ color: '#FFF', fontSize: du(30), fontWeight: 'bold' }}>
            {ke.STR.placeholder(G.LANG.post_finish, { num: chosen.length })}
          </Text>
        </ButtonShell>
      )}
    </View>
  );
}

interface AlbumsProps {
  albums: readonly AlbumCover[];
  onOpen: (album: AlbumCover, index: number) => void;
  /** Called when the area below the albums is touched. */
  onLeave: () => void;
}
const Albums = ({ albums, onOpen, onLeave }: AlbumsProps): ReactNode => (
  <ScrollView style={LIST} contentContainerStyle={{ flexGrow: 1 }}>
    {albums.map((album, index) => (
      <ButtonShell key={album.title} style="CDraPhotoAlbum-CoverListItem-Root" onPress={() => onOpen(album, index)}>
        <View style="CDraPhotoAlbum-CoverListItem-Container">
          <Image source={{ uri: album.cover }} resizeMode="cover" style="CDraPhotoAlbum-CoverListItem-Image-Cover" />
          <Text style="CDraPhotoAlbum-CoverListItem-Text-Title">{album.title}</Text>
          <Text style="CDraPhotoAlbum-CoverListItem-Text-Count">{album.count}</Text>
        </View>
      </ButtonShell>
    ))}
    <Pressable aria-hidden tabIndex={-1} style={BELOW} onPress={onLeave} />
  </ScrollView>
);
const LIST = { position: 'absolute', width: '100%', height: '100%', backgroundColor: '#FFF' } as const;
const BELOW = { flex: 1, cursor: 'auto' } as const;
const FINISH = {
  position: 'absolute',
  right: du(32),
  bottom: du(48) + getBottomSpace(),
  height: du(76),
  paddingHorizontal: du(36),
  borderRadius: du(38),
  backgroundColor: VIOLET_TEXT,
  justifyContent: 'center',
} as const;

/** The complete photo library with its albums, in a drawer. */
export const PhotoAlbumDrawer = Object.assign(PhotoAlbum, {
  show(props: PhotoAlbumDrawerProps): Drawer {
    return openDrawer(PhotoAlbum, props, { aniDuration: SLIDE_MS, isOnce: true });
  },
});
