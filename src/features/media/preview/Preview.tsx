import { type ReactNode, useEffect, useRef, useState } from 'react';
import { type View as Box, StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { G, ke } from '../../../framework';
import { type Dlg, Text, useFocusTrap, View } from '../../../framework/rx';
import { ButtonShell, du, ENUM_IMG_SCENE, getBottomSpace, getStatusBarHeight, Icon, LABELS } from '../../../ui';
import { DarkBars } from '../../../ui/device/DarkPage';
import { useOnce } from '../../../ui/useOnce';
import { type Frame, frameOf, initialPlace, SHRINKS_BY } from '../stage/geometry';
import { StageView } from '../stage/StageView';
import { SCREEN } from '../stage/screen';
import { useStage } from '../stage/useStage';
import { checkPost } from './checkPost';
import { FLIGHT_MS, Flight } from './Flight';
import { readOriginals, rememberOriginal } from './originals';
import { PhotoPage } from './PhotoPage';
import type { PreviewProps } from './PreviewPanel';
import {
  measure,
  PageKind,
  type PreviewPage,
  type PreviewParams,
  sizeOnScreen,
  stickerOf,
  stillOf,
  type ViewRef,
} from './pages';
import { savePhoto } from './savePhoto';
import { CONTROLS_HEIGHT, VideoPage } from './VideoPage';
import { VoicePage } from './VoicePage';

const PHOTO_CLOSES_AFTER = 10;
const CLIP_CLOSES_AFTER = 30;
const LEAVE_DELETED_MS = 1000;
/** The start position for a picture without a thumbnail. */
const MIDDLE: Frame = { left: SCREEN.width / 2 - 80, top: SCREEN.height / 2 - 80, width: 160, height: 160 };

/** The phases: opening and closing animate a single picture, in between the pages are visible. */
type Phase =
  { name: 'waiting' | 'showing' | 'leaving' } | { name: 'coming' | 'going'; still: string; from: Frame; to: Frame };

export default function Preview({
  panel,
  param,
  entryContainerRef,
  entryContainerListRef,
}: PreviewProps & { panel: Dlg }): ReactNode {
  const box = useRef<Box>(null);
  useFocusTrap(box);
  const { selfiePhotoVideoList: pages, index: start = 0, scene, postId, headImage } = param;
  const [phase, enter] = useState<Phase>({ name: 'waiting' });
  const [current, setCurrent] = useState(start);
  const [{ isGone, leave }, setPost] = useState({ isGone: false, leave: false });
  const shade = useSharedValue(0);
  const fade = (to: number) => {
    shade.value = withTiming(to, { duration: FLIGHT_MS });
  };

  const stagePages = pages.map(({ type, photo, video }) =>
    type === PageKind.photo && photo
      ? { picture: sizeOnScreen(photo), closeAfter: PHOTO_CLOSES_AFTER }
      : { closeAfter: CLIP_CLOSES_AFTER, controls: video && CONTROLS_HEIGHT },
  );
  const restFrame = (page: PreviewPage): Frame => {
    const size = sizeOnScreen(stillOf(page) ?? '');
    return frameOf(initialPlace(size, SCREEN), size, SCREEN);
  };

  const thumbnailOf = (index: number): ViewRef => {
    const list =
      entryContainerListRef && 'current' in entryContainerListRef
        ? entryContainerListRef.current
        : entryContainerListRef;
    return list?.[index] ?? (index === start ? entryContainerRef : undefined);
  };
  const open = async () => {
    fade(1);
    const page = pages[start];
    const still = page && stillOf(page);
    if (!still) return enter({ name: 'showing' });
    enter({ name: 'coming', still, from: (await measure(thumbnailOf(start))) ?? MIDDLE, to: restFrame(page) });
  };
  const close = async () => {
    if (phase.name !== 'showing') return;
    const page = pages[current];
    const still = page && !isGone ? stillOf(page) : undefined;
    const to = await measure(thumbnailOf(current));
    fade(0);
    if (!still || !to) {
      enter({ name: 'leaving' });
      ke.setTimeout(() => panel.close(), FLIGHT_MS);
      return;
    }
    const size = sizeOnScreen(still);
    const [x, y] = [stage.x.value + stage.pullX.value, stage.y.value + stage.pullY.value];
    const scale = stage.scale.value * (1 - stage.pullY.value * SHRINKS_BY);
    enter({ name: 'going', still, from: frameOf({ scale, x, y }, size, SCREEN), to });
  };
  const latestClose = useRef(close);
  latestClose.current = close;
  const stage = useStage({ pages: stagePages, start, current, onPage: setCurrent, onTap: close, onPulled: close });

  useOnce(() => void open());
  useEffect(() => {
    if (postId) void checkPost(postId).then(setPost);
  }, [postId]);
  // On a slow phone, the picture may still be on its way to the middle.
  const mustClose = leave && phase.name === 'showing';
  useEffect(() => {
    if (!mustClose) return;
    const timer = ke.setTimeout(() => latestClose.current(), LEAVE_DELETED_MS);
    return () => ke.clearTimeout(timer);
  }, [mustClose]);

  /** Keyboard support exists only in browsers; keys for a slider on the page don't change the page. */
  const keys: object = {
    onKeyDown({ key, target }: { key: string; target: Element }) {
      const step = { ArrowRight: 1, ArrowLeft: -1 }[key];
      if (step && phase.name === 'showing' && !target.closest('[role="slider"]')) stage.turnBy(step);
    },
  };
  const ground = useAnimatedStyle(() => ({ opacity: shade.value * (1 - stage.pullY.value / SCREEN.height) }));
  const isFlying = phase.name === 'coming' || phase.name === 'going';
  const originals = useOriginals(param);
  const page = pages[current];
  return (
    <View ref={box} {...keys} role="dialog" aria-modal tabIndex={-1} style={StyleSheet.absoluteFill as object}>
      <DarkBars />
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: '#000' }, ground]} />
      {phase.name !== 'waiting' && (
        <Animated.View style={[StyleSheet.absoluteFill, isFlying ? HIDDEN : phase.name === 'leaving' && ground]}>
          <StageView
            stage={stage}
            pages={stagePages}
            current={current}
            renderPage={(index) => {
              const { photo, video, voiceSign } = pages[index] ?? {};
              const isShown = phase.name === 'showing' && index === current;
              if (voiceSign) return <VoicePage voice={voiceSign} headImage={headImage} isShown={isShown} />;
              if (video) return <VideoPage video={video} isShown={isShown} />;
              return (
                photo && <PhotoPage photo={photo} scene={scene} isOriginal={originals.has(photo)} isGone={isGone} />
              );
            }}
          />
          <Animated.View style={[HEADER, ground]}>
            <ButtonShell aria-label={LABELS.close} hitSlop={du(16)} style={GROUND} onPress={close}>
              <Icon source="common_close" size={du(36)} color="#FFF" />
            </ButtonShell>
            <Text style={[GROUND, COUNT]}>{`${current + 1} / ${pages.length}`}</Text>
            <View style={{ width: du(64) }} />
          </Animated.View>
          {page?.type === PageKind.photo && !!page.photo && (
            <Animated.View style={[FOOTER, ground]}>
              <Footer photo={page.photo} originals={originals} />
            </Animated.View>
          )}
        </Animated.View>
      )}
      {isFlying && (
        <Flight
          key={phase.name}
          {...phase}
          scene={scene}
          onLanded={() => (phase.name === 'coming' ? enter({ name: 'showing' }) : panel.close())}
        />
      )}
    </View>
  );
}

interface Originals {
  has: (photo: string) => boolean;
  /** Only chats offer the original. */
  areOffered: boolean;
  show: (photo: string) => void;
}

/** Some pages show smaller pictures first; remembers for which the user has requested the original. */
function useOriginals({ isShowBtnSeeBig, scene }: PreviewParams): Originals {
  const [seen, see] = useState<readonly string[]>([]);
  useEffect(() => void readOriginals().then(see), []);
  return {
    has: (photo) => !isShowBtnSeeBig || seen.some((each) => each.includes(photo)),
    areOffered: scene === ENUM_IMG_SCENE.CHAT_MESSAGE,
    show(photo) {
      see([...seen, photo]);
      void rememberOriginal(photo);
    },
  };
}

const Footer = ({ photo, originals }: { photo: string; originals: Originals }): ReactNode => (
  <>
    {!originals.areOffered || originals.has(photo) || stickerOf(photo) ? (
      <View />
    ) : (
      <ButtonShell style={ORIGINAL} onPress={() => originals.show(photo)}>
        <Text style={{ color: '#FFF', fontSize: du(26) }}>{G.LANG.view_original_photo}</Text>
      </ButtonShell>
    )}
    {!stickerOf(photo) && (
      <ButtonShell aria-label={G.LANG.party_btn_save} style={REACH} onPress={() => savePhoto(photo)}>
        <View style={GROUND}>
          <Icon source="common_download" size={du(48)} color="#FFF" />
        </View>
      </ButtonShell>
    )}
  </>
);

/**
 * Around a button. Android gives the picture's gestures every touch beside views that can be seen, so that a `hitSlop` would
 * also close the picture.
 */
const REACH = { margin: -du(16), padding: du(16), backgroundColor: 'rgba(0,0,0,0.01)' } as const;
/** Keeps white icons visible on white pictures. */
const GROUND = {
  padding: du(14),
  borderRadius: du(40),
  backgroundColor: 'rgba(0,0,0,0.35)',
  overflow: 'hidden',
} as const;
const COUNT = { color: '#FFF', fontSize: du(28), paddingHorizontal: du(24), paddingVertical: du(8) };
const HIDDEN = { opacity: 0 };
const BAR = {
  position: 'absolute',
  left: 0,
  right: 0,
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'space-between',
  paddingHorizontal: du(32),
  pointerEvents: 'box-none',
} as const;
const HEADER = { ...BAR, top: getStatusBarHeight() + du(16) };
const FOOTER = { ...BAR, bottom: getBottomSpace() + du(40) };
const ORIGINAL = {
  paddingHorizontal: du(28),
  paddingVertical: du(14),
  borderRadius: du(30),
  borderWidth: 1,
  borderColor: 'rgba(255,255,255,0.5)',
  backgroundColor: 'rgba(0,0,0,0.4)',
};
