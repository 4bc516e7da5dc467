import { type ReactNode, useEffect, useRef, useState } from 'react';
import { ActivityIndicator, Animated, Platform } from 'react-native';
import { G, ke } from '../../../framework';
import { screen, useData, View } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import {
  ButtonShell,
  betweenBars,
  CacheImage,
  du,
  Icon,
  Image,
  LABELS,
  Loop,
  MediaPlayer,
  type MediaPlayerHandle,
  turn,
  useDrag,
} from '../../../ui';
import { centred } from '../../../ui/layout';
import { audioFocus } from '../../../ui/media/audioFocus';
import { showLike } from '../actions';
import { LikeButton } from '../card/LikeButton';
import { LIKED } from '../card/Menu';
import { PlayedRing } from './PlayedRing';
import { type CurrentVoice, voicePlayer } from './VoicePlayer';

const TURN_MS = 10_000;
const BAR_STAYS_MS = 3000;
const SIZE = 114;
const MARGIN = 10;
const BUTTON_SIZE = 76;
const BAR_PADDING = 10;
const BAR_WIDTH = SIZE + 5 * BUTTON_SIZE + 2 * BAR_PADDING;

/** Android creates no player for the next voice while another app is in front. */
const canFollow = (): boolean => Platform.OS !== 'android' || audioFocus.isFront;

/** The player for voice posts, above all screens. */
export function FloatingPlayer(): ReactNode {
  useData(voicePlayer, ['voice', 'isHidden']);
  const { voice, isHidden } = voicePlayer.data;
  return voice && !isHidden ? <Player voice={voice} /> : null;
}

function Player({ voice }: { voice: CurrentVoice }): ReactNode {
  useData(voicePlayer, ['phase']);
  const { phase } = voicePlayer.data;
  const media = useRef<MediaPlayerHandle>(null);
  const [isOpen, setOpen] = useState(false);
  const [isRight, setRight] = useState(false);
  const [lastUse, setLastUse] = useState(0);
  // Collapses the buttons after a while without use.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each use restarts the timer.
  useEffect(() => {
    if (!isOpen) return;
    const timer = setTimeout(() => setOpen(false), BAR_STAYS_MS);
    return () => clearTimeout(timer);
  }, [isOpen, lastUse]);
  // On phones a player that has reached the end stays silent until it is sent back to the start.
  useEffect(() => {
    if (phase === 'paused' && !voicePlayer.data.time) media.current?.seek(0);
  }, [phase]);
  // It also goes with the app's window, which Android may close: in a new one nothing begins by itself.
  useEffect(() => voicePlayer.rewind, []);
  const reach = screen.width - 2 * MARGIN - du(SIZE);
  /** How far from the edge the buttons still fit on the screen. */
  const room = screen.width - 2 * MARGIN - du(BAR_WIDTH);
  const drag = useDrag((x) => {
    const isBeyondMiddle = x > reach / 2;
    setRight(isBeyondMiddle);
    return isBeyondMiddle ? Math.min(reach, Math.max(reach - room, x)) : Math.max(0, Math.min(room, x));
  }, HEIGHTS);
  const { style, ...handlers } = drag;

  const press = (): void => {
    if (G.bizInfoCtrl.data.isRecording) ke.MSG.show(G.LANG.recording);
    else setOpen(!isOpen);
  };
  return (
    <Animated.View style={[PLACE, style]} {...handlers}>
      <MediaPlayer
        ref={media}
        // A voice that has ended starts from the beginning again.
        key={`${voice.postId}${voice.voiceUrl}`}
        source={G.ImagePathUtil.getRealVideoPath(voice.voiceUrl)}
        paused={phase === 'paused'}
        onLoad={voicePlayer.loaded}
        onProgress={voicePlayer.follow}
        onEnd={() => voicePlayer.ended(canFollow())}
        onPause={voicePlayer.pause}
        onError={voicePlayer.failed}
      />
      {isOpen && (
        <View style={[BAR, isRight ? { right: 0, flexDirection: 'row-reverse' } : { left: 0 }]}>
          <View style={{ width: du(SIZE) }} />
          <Controls voice={voice} onUse={() => setLastUse(performance.now())} />
        </View>
      )}
      <ButtonShell
        aria-label={phase === 'paused' ? LABELS.paused : G.LANG.audio_playing}
        aria-expanded={isOpen}
        activeOpacity={1}
        onPress={press}
      >
        <Cover voice={voice} />
      </ButtonShell>
    </Animated.View>
  );
}

/** The cover turns during playback, inside a progress ring. */
function Cover({ voice }: { voice: CurrentVoice }): ReactNode {
  useData(voicePlayer, ['phase']);
  const { phase } = voicePlayer.data;
  return (
    <View style={FRAME}>
      <PlayedRing size={du(SIZE)} />
      <Loop poses={turn()} ms={TURN_MS} isOn={phase === 'playing'}>
        {voice.voiceImg ? (
          <CacheImage source={{ uri: voice.voiceImg }} resizeMode="cover" style={DISC} />
        ) : (
          <View style={[DISC, centred, { backgroundColor: '#B9AEF7' }]}>
            <Icon source="party_wave" size={du(50)} color="#FFF" />
          </View>
        )}
      </Loop>
      {phase === 'loading' && (
        <View style={[DISC, centred, VEIL]}>
          <ActivityIndicator size="small" color="#FFF" />
        </View>
      )}
    </View>
  );
}

interface ButtonProps {
  label: string;
  picture: string;
  onPress: () => void;
}
const Button = ({ label, picture, onPress }: ButtonProps): ReactNode => (
  <ButtonShell aria-label={label} style={[BUTTON, centred]} onPress={onPress}>
    <Image source={picture} resizeMode="contain" style={ICON} />
  </ButtonShell>
);

function Controls({ voice, onUse }: { voice: CurrentVoice; onUse: () => void }): ReactNode {
  useData(voicePlayer, ['phase']);
  const isHeard = voicePlayer.data.phase !== 'paused';
  const { postId = '' } = voice;
  const shown = G.postListMgr?.getShownPost(postId);
  useData(shown, ['isLike']);
  const isLikedNow = !!(shown ?? voice).isLike;
  const [isLiked, setLiked] = useState(isLikedNow);
  useEffect(() => setLiked(isLikedNow), [isLikedNow]);
  const used = (run: () => void) => () => {
    onUse();
    run();
  };
  const like = (isWanted: boolean): void => {
    onUse();
    // Also updates the post in all lists.
    const post = G.postListMgr?.getShownPost(postId);
    if (post) showLike(post, isWanted);
    setLiked(isWanted);
  };
  const openComments = (): void => {
    const isOnPost = G.moduleMgr.activeScreenName === 'PostDetail';
    // The reader may be writing a comment there.
    if (isOnPost && isSame(voicePlayer.openPost, postId)) return;
    G.moduleMgr[isOnPost ? 'replace' : 'push']('PostDetail', { param: { data: { id: postId } } });
  };
  return (
    <>
      <Button
        label={isHeard ? G.LANG.pause_video : G.LANG.continue_play_video}
        picture={isHeard ? 'voice_pause' : 'voice_play'}
        onPress={used(() => voicePlayer.toggle(voice))}
      />
      <Button label={LABELS.next} picture="voice_next" onPress={used(() => voicePlayer.next())} />
      <Button label={G.LANG.comment} picture="voice_comment" onPress={used(openComments)} />
      <LikeButton
        likeParams={{ postId, likedAccountId: G.accCtrl.data.accountId, commentId: '', likeType: 1 }}
        style={[BUTTON, centred]}
        isLiked={isLiked}
        show={like}
      >
        <Image
          source={isLiked ? 'square_liked' : 'voice_unpraise'}
          resizeMode="contain"
          tintColor={isLiked ? LIKED : undefined}
          style={ICON}
        />
      </LikeButton>
      <Button label={LABELS.close} picture="voice_close" onPress={() => voicePlayer.close()} />
    </>
  );
}

/** Below the buttons of a voice post on its own page. */
const PLACE = { position: 'absolute', left: MARGIN, top: '60%' } as const;
const [, TO_BAR] = betweenBars(screen.height * 0.6, du(SIZE));
const HEIGHTS = [screen.height * 0.55, Math.min(screen.height * 0.25, TO_BAR)] as const;
const FRAME = {
  ...centred,
  // Browsers end a touch whose picture is replaced, as happens when the next voice starts while the player is dragged.
  pointerEvents: 'none',
  width: du(SIZE),
  height: du(SIZE),
  borderRadius: du(SIZE / 2),
  backgroundColor: '#FFF',
  boxShadow: '0 4px 14px rgba(60,50,120,0.25)',
} as const;
const DISC = { width: du(94), height: du(94), borderRadius: du(47), overflow: 'hidden' } as const;
const VEIL = { position: 'absolute', backgroundColor: 'rgba(0,0,0,0.35)' } as const;
const BAR = {
  position: 'absolute',
  top: 0,
  height: du(SIZE),
  flexDirection: 'row',
  alignItems: 'center',
  paddingHorizontal: du(BAR_PADDING),
  borderRadius: du(SIZE / 2),
  backgroundColor: '#FFF',
  boxShadow: '0 4px 14px rgba(60,50,120,0.2)',
} as const;
const BUTTON = { width: du(BUTTON_SIZE), height: du(BUTTON_SIZE) } as const;
const ICON = { width: du(38), height: du(38) };
