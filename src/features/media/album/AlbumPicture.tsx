import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { G, ke } from '../../../framework';
import { type Dlg, Image, Text, View } from '../../../framework/rx';
import { ButtonShell, du, getBottomSpace, Icon as KitIcon, LABELS } from '../../../ui';
import { DarkBars } from '../../../ui/device/DarkPage';
import type { AlbumItem } from '../../../ui/media/album';
import { detailed, detailOf } from '../../../ui/media/detail';
import { StageView } from '../stage/StageView';
import { SCREEN } from '../stage/screen';
import { useStage } from '../stage/useStage';
import type { AlbumPictureProps } from './AlbumPicturePanel';
import { borrowCopy, pictureOf } from './library';

const CLOSES_AFTER = 100;

/** Returns the small copy until the full picture has loaded. */
function useWholePicture(item: Pick<AlbumItem, 'image'>): string {
  const [uri, setUri] = useState(pictureOf(item));
  useEffect(() => {
    const { address, giveBack } = borrowCopy(item.image);
    address.then(setUri, ke.quietly);
    return giveBack;
  }, [item]);
  return uri;
}

/** A picture of the album in full size. */
export default function AlbumPicture({
  panel,
  selectPhoto,
  isSelectable,
  onDeleteFinish,
}: AlbumPictureProps & { panel: Dlg }): ReactNode {
  const { width, height } = selectPhoto.image;
  const uri = useWholePicture(selectPhoto);
  const [isSelected, select] = useState(!!selectPhoto.selected);
  const picture = { width: SCREEN.width, height: width && height ? (SCREEN.width * height) / width : SCREEN.width };
  const pages = [{ picture, closeAfter: CLOSES_AFTER }];
  const close = () => panel.close();
  const stage = useStage({ pages, start: 0, onPage: () => {}, onTap: close, onPulled: close });
  const ground = useAnimatedStyle(() => ({ opacity: 1 - stage.pullY.value / SCREEN.height }));
  return (
    <View role="dialog" aria-modal style={StyleSheet.absoluteFill as object}>
      <DarkBars />
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: '#000' }, ground]} />
      <StageView
        stage={stage}
        pages={pages}
        current={0}
        renderPage={() => (
          <View style={picture}>
            <Image source={{ uri }} resizeMode="contain" style={detailed(detailOf({ width, height }, picture))} />
          </View>
        )}
      />
      <View style={['CDraImageViewer-Header-Root', { justifyContent: 'space-between' }]}>
        <ButtonShell aria-label={LABELS.close} hitSlop={du(20)} onPress={close}>
          <View style="CDraImageViewer-Header-Icon-close">
            <KitIcon source="common_close" size={du(40)} color="#FFF" />
          </View>
        </ButtonShell>
        {isSelectable && (
          <ButtonShell
            role="checkbox"
            aria-label={selectPhoto.image.filename}
            aria-checked={isSelected}
            onPress={() => select(!isSelected)}
          >
            <View style={`CDraImageViewer-Header-Circle${isSelected ? '-Selected' : ''}`}>
              {isSelected && <View style={TICK} />}
            </View>
          </ButtonShell>
        )}
      </View>
      {isSelectable && (
        <View style={{ position: 'absolute', bottom: 0, width: '100%', height: du(200) + getBottomSpace() }}>
          <View style="CDraImageViewer-Footer-Root">
            <ButtonShell
              style={['CDraImageViewer-Footer-Btn-Finish-Container', { paddingHorizontal: du(28) }]}
              onPress={() => {
                onDeleteFinish?.(!isSelected);
                close();
              }}
            >
              <Text style={['CDraImageViewer-Footer-Text-Complete', 'CDraImageViewer-Footer-Text-Complete-selected']}>
                {G.LANG.complete}
              </Text>
            </ButtonShell>
          </View>
        </View>
      )}
    </View>
  );
}
/** A check mark, made of two sides of a rotated box. */
const TICK = {
  width: du(16),
  height: du(28),
  marginBottom: du(6),
  borderColor: '#FFF',
  borderRightWidth: 2,
  borderBottomWidth: 2,
  transform: [{ rotate: '45deg' }],
} as const;
