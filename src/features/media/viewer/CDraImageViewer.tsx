/*
 * Shows one album picture on the full screen by giving the stage a single page. With isSelectable
 * it adds a tick, which is kept as local state and reported only by the complete button. The close
 * button, a tap and a pull close the dialog without reporting, so a changed tick is then lost.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { G } from '../../../framework';
import { Dlg, Image, Text, View } from '../../../framework/rx';
import { CBtnShell, CSvg, transformSize as du } from '../../../ui';
import type { AlbumItem } from '../album/library';
import { StageView } from './StageView';
import { SCREEN, useStage } from './useStage';

/**
 * Handed to the stage as the page's closeAfter.
 */
const CLOSES_AFTER = 100;

export interface ImageViewerProps {
  selectPhoto: Pick<AlbumItem, 'image'> & { selected?: boolean };
  /** With a tick and a button to complete; without them the picture can only be looked at. */
  isSelectable?: boolean;
  /** Hears from the complete button whether the picture is left out. */
  onDeleteFinish?: (isNotSelected: boolean) => void;
}

/** One picture of the album, closely. */
function ImageViewer({
  panel,
  selectPhoto,
  isSelectable,
  onDeleteFinish,
}: ImageViewerProps & { panel: Dlg }): ReactNode {
  const { uri, width, height } = selectPhoto.image;
  // The property only sets the first state; a later change of it doesn't move the tick.
  const [isSelected, select] = useState(!!selectPhoto.selected);
  // Fits the picture to the width: 3000 by 4000 on a screen 390 wide becomes 520 high. If a side
  // is unknown or 0, a square stands in, which avoids dividing by zero; resizeMode contain still
  // keeps the proportions.
  const picture = { width: SCREEN.width, height: width && height ? (SCREEN.width * height) / width : SCREEN.width };
  // The same size goes to the stage and to the rendered image, so the limits of movement match
  // what is visible.
  const pages = [{ picture, closeAfter: CLOSES_AFTER }];
  const close = () => panel.close();
  const stage = useStage({ pages, start: 0, onPage: () => {}, onTap: close, onPulled: close });
  // Only the black ground fades, not the controls: a pull of 200 on a screen 800 high leaves an
  // opacity of 0.75.
  const ground = useAnimatedStyle(() => ({ opacity: 1 - stage.pullY.value / SCREEN.height }));
  return (
    <View role="dialog" aria-modal style={StyleSheet.absoluteFill as object}>
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: '#000' }, ground]} />
      <StageView
        stage={stage}
        pages={pages}
        current={0}
        renderPage={() => <Image source={{ uri }} resizeMode="contain" style={picture} />}
      />
      <View style={['CDraImageViewer-Header-Root', { justifyContent: 'space-between' }]}>
        <CBtnShell aria-label={G.LANG.close} hitSlop={du(20)} onPress={close}>
          <View style="CDraImageViewer-Header-Icon-close">
            <CSvg source="common_close" size={du(40)} color="#fff" />
          </View>
        </CBtnShell>
        {isSelectable && (
          <CBtnShell role="checkbox" aria-checked={isSelected} onPress={() => select(!isSelected)}>
            <View style={`CDraImageViewer-Header-Circle${isSelected ? '-Selected' : ''}`}>
              {isSelected && <CSvg source="common_tick" size={du(40)} color="#fff" />}
            </View>
          </CBtnShell>
        )}
      </View>
      {isSelectable && (
        <View style={{ position: 'absolute', bottom: 0, width: '100%', height: du(200) }}>
          <View style="CDraImageViewer-Footer-Root">
            <CBtnShell
              style={['CDraImageViewer-Footer-Btn-Finish-Container', { paddingHorizontal: du(28) }]}
              onPress={() => {
                // The value is inverted: a ticked picture reports false. It is reported before the
                // dialog closes.
                onDeleteFinish?.(!isSelected);
                close();
              }}
            >
              <Text style="CDraImageViewer-Footer-Text-Complete, CDraImageViewer-Footer-Text-Complete-selected">
                {G.LANG.complete}
              </Text>
            </CBtnShell>
          </View>
        </View>
      )}
    </View>
  );
}
export const CDraImageViewer = Object.assign(ImageViewer, {
  // The panel isn't among ImageViewerProps, so callers don't supply it; they get the result of the
  // dialog's own show.
  show(props: ImageViewerProps): Dlg {
    const panel = new Dlg();
    Object.assign(panel, { Comp: ImageViewer, props });
    return panel.show();
  },
});
