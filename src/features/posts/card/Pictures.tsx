import { type ReactNode, type Ref, useRef } from 'react';
import type { View as Box } from 'react-native';
import { G } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { ButtonShell, du, getSizeFromImgUrlByPattern, ThumbnailImage } from '../../../ui';
import { BACKGROUND } from '../../../ui/colours';
import { showPhotos } from '../../../ui/media/showPhotos';
import { getFileExtFromUri } from '../../../ui/texts/shorten';
import { isLong, type PostRecord, picturesOf, placeOf, reportClick } from '../post';
import { GifTag } from './GifTag';
import { type Cell, CORNER, type Column, cellSide, GAP, gridOf, pairSize, singleSize } from './layout';

interface PicturesProps {
  data: PostRecord;
  channelType?: string;
  column?: Column;
}

/** The pictures of a post; a press opens them in full screen. */
export function Pictures({ data: post, channelType, column }: PicturesProps): ReactNode {
  const pictures = picturesOf(post);
  const boxes = useRef<(Box | null)[]>([]);
  const { cells, columns } = gridOf(pictures, isLong(post));
  if (!cells.length) return null;
  const side = cellSide(column);
  const sizes = [singleSize(getSizeFromImgUrlByPattern(pictures[0] ?? ''), column), pairSize(column)];
  const size = sizes[columns - 1] ?? { width: side, height: side };
  const look = (index: number): void => {
    const { id: postId } = post;
    reportClick(post, '帖子图片', channelType);
    G.biCommunity.event('post_browsed', { channel_type: channelType, postId, ...placeOf(post) });
    showPhotos(pictures, { index, postId, entryContainerListRef: boxes });
  };
  return (
    <View style={[GRID, { width: du((size.width + GAP) * columns) }]}>
      {cells.map((cell) => (
        <Picture
          key={`${cell.index}${cell.path}`}
          cell={cell}
          size={size}
          boxRef={(box) => {
            boxes.current[cell.index] = box;
          }}
          onPress={() => look(cell.index)}
        />
      ))}
    </View>
  );
}
const GRID = { flexDirection: 'row', flexWrap: 'wrap', gap: du(GAP) } as const;

interface PictureProps {
  cell: Cell;
  size: { width: number; height: number };
  /** The position from which the full-screen picture opens. */
  boxRef: Ref<Box>;
  onPress: () => void;
}
const Picture = ({ cell: { path, more }, size, boxRef, onPress }: PictureProps): ReactNode => {
  const box = { width: du(size.width), height: du(size.height), borderRadius: du(CORNER) };
  return (
    <ButtonShell aria-label={G.LANG.look_picture} activeOpacity={1} onPress={onPress}>
      <View ref={boxRef} collapsable={false} style={[box, { overflow: 'hidden', backgroundColor: BACKGROUND }]}>
        <ThumbnailImage source={path} resizeMode="cover" style={box} />
        {getFileExtFromUri(path) === 'gif' && <GifTag />}
        {!!more && (
          <View style={MORE}>
            <Text style={{ color: '#FFF', fontSize: du(32), fontWeight: '500' }}>+{more}</Text>
          </View>
        )}
      </View>
    </ButtonShell>
  );
};
const MORE = {
  position: 'absolute',
  width: '100%',
  height: '100%',
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: 'rgba(0,0,0,0.5)',
} as const;
