import { lazy, type ReactNode, Suspense, useEffect, useRef, useState } from 'react';
import { type TextInput as Input, Keyboard, KeyboardAvoidingView, Platform } from 'react-native';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G, ke } from '../../../framework';
import { Image, onBackPress, ScrollView, useData, View } from '../../../framework/rx';
import { CBtnShell, transformSize as du, KePage, LABELS } from '../../../ui';
import { MUTED } from '../../../ui/colours';
import { Field } from '../writing/Field';
import { MentionFriendPicker } from '../writing/MentionFriendPicker';
import { CMomentTag_inner } from './CMomentTag';
import { Composer, type Preset } from './Composer';
import { MediaList } from './MediaList';
import { PublishHeader } from './PublishHeader';
import { isLongKind } from './request';
import { VoiceRecorder } from './VoiceRecorder';

const RichPostEditor = lazy(async () => ({
  default: (await import('./editor/RichPostEditor')).RichPostEditor,
}));

const CARD = 3;

/** Writes a new post of any kind. */
export default function Publish({ route, navigation }: ScreenProps): ReactNode {
  const preset = (route.params ?? {}) as Preset;
  const { type = 'image' } = preset;
  const [composer] = useState(() => new Composer());
  useData(composer);
  useData(composer.writing);
  useData(composer.album, ['selectList']);
  useData(G.appStores.edit.state, ['editData']);
  const [isOpen, setOpen] = useState(false);

  const leave = (): void => {
    Keyboard.dismiss();
    if (G.bizInfoCtrl.data.isRecording) return void ke.MSG.show(G.LANG.recording);
    if (!composer.isEmpty) return void G.modal.show('draftMenu', { composer, leave: () => navigation.goBack() });
    composer.giveUp();
    navigation.goBack();
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: the composer is the same for as long as the page.
  useEffect(() => {
    void composer.open(preset).finally(() => setOpen(true));
    ke.emitter.emit('ON_SOULCARD_CLOSE', { from: CARD });
    const stop = onBackPress(() => {
      leave();
      return true;
    });
    return () => {
      stop();
      composer.destroy();
      ke.emitter.emit('ON_SOULCARD_VISIABLE');
    };
  }, []);

  const publish = async (): Promise<void> => {
    Keyboard.dismiss();
    if (!(await composer.publish())) return;
    // Whoever came for a topic sees the new post among the others.
    if (preset.resumeData?.topic) G.moduleMgr.navigate('Square');
    else navigation.goBack();
  };
  return (
    <KePage style={{ backgroundColor: '#FFF' }}>
      <PublishHeader
        title={G.LANG.publish_title}
        isReady={composer.isReady && !composer.data.isSending}
        onCancel={leave}
        onPublish={() => void publish()}
      />
      <KeyboardAvoidingView behavior={Platform.OS === 'ios' ? 'padding' : undefined} style={{ flex: 1 }}>
        {isLongKind(type) ? (
          <Suspense fallback={<View style={{ flex: 1 }} />}>
            <RichPostEditor composer={composer} isAsk={type === 'ask'}>
              <CMomentTag_inner isPost tagCtrl={composer} />
            </RichPostEditor>
          </Suspense>
        ) : (
          isOpen && <ShortPost composer={composer} preset={preset} />
        )}
      </KeyboardAvoidingView>
    </KePage>
  );
}

type Panel = 'album' | 'stickers' | 'voice';
const PANEL_HEIGHT = du(640);

/** A text with what goes with it: pictures, a video or a voice. */
function ShortPost({ composer, preset }: { composer: Composer; preset: Preset }): ReactNode {
  const { writing } = composer;
  useData(writing, ['query']);
  useData(composer.album, ['selectList']);
  useData(G.appStores.edit.state, ['editData']);
  const [panel, setPanel] = useState<Panel | undefined>(preset.isPullVoice ? 'voice' : 'album');
  const field = useRef<Input>(null);
  useEffect(() => {
    G.loadRecentAlbum(composer.album);
    // The keyboard takes the place of whatever was open there, but ends no recording; other pages have their own.
    const shown = Keyboard.addListener('keyboardDidShow', () => {
      if (G.moduleMgr.activeScreenName === 'Publish' && !G.bizInfoCtrl.data.isRecording) setPanel(undefined);
    });
    return () => shown.remove();
  }, [composer]);

  const open = (next: Panel) => () => {
    if (G.bizInfoCtrl.data.isRecording) return void ke.MSG.show(G.LANG.recording);
    if (next === 'voice' && G.CMiniApp_isOnline) return void ke.MSG.show(G.CFG_ID.c_msgCode.GAME_CHAT_PROHIBIT);
    writing.closeMention();
    if (panel === next) {
      setPanel(undefined);
      field.current?.focus();
      return;
    }
    Keyboard.dismiss();
    setPanel(next);
  };
  const isChoosing = writing.data.query !== undefined;
  const hasVoice = !!composer.voice;
  const hasMedia = composer.media.length > 0;
  return (
    <>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        style={isChoosing ? { flexGrow: 0, maxHeight: du(260) } : { flex: 1 }}
        contentContainerStyle={{ padding: du(28), gap: du(28) }}
      >
        <Field
          inputRef={field}
          writing={writing}
          editable={!composer.data.isSending}
          placeholder={G.LANG.publish_fresh_trend}
          tallest={du(500)}
          style={{ minHeight: du(180), fontSize: du(33), lineHeight: du(50) }}
        />
        {!isChoosing && <MediaList composer={composer} />}
      </ScrollView>
      {isChoosing ? (
        <MentionFriendPicker writing={writing} />
      ) : (
        <CMomentTag_inner tagCtrl={composer} isLocation={preset.locationSelected} />
      )}
      <View role="toolbar" style={BAR}>
        {!hasVoice && (
          <Tool name={G.LANG.add_image} icon="publish_image" isOn={panel === 'album'} onPress={open('album')} />
        )}
        <Tool name={LABELS.stickers} icon="emoji" isOn={panel === 'stickers'} onPress={open('stickers')} />
        <Tool
          name="@"
          icon="aite"
          onPress={() => {
            writing.insert('@');
            field.current?.focus();
          }}
        />
        {composer.kind === 'image' && !hasMedia && (
          <Tool name={G.LANG.record_sound} icon="publish_audio" isOn={panel === 'voice'} onPress={open('voice')} />
        )}
      </View>
      {panel === 'album' && !hasVoice && (
        <View style={{ height: PANEL_HEIGHT }}>
          <G.CPhotoAlbum_inner showHeaderArrow operCtrl={composer.album} />
        </View>
      )}
      {panel === 'stickers' && (
        <G.StickerModal
          isOnlySmallSticker
          isNoSend
          height={PANEL_HEIGHT}
          onPickSticker={({ name }) => writing.insert(name)}
          onPickDelete={() => writing.erase()}
        />
      )}
      {panel === 'voice' && !hasMedia && <VoiceRecorder />}
    </>
  );
}

interface ToolProps {
  name: string;
  icon: string;
  isOn?: boolean;
  onPress: () => void;
}
const Tool = ({ name, icon, isOn, onPress }: ToolProps): ReactNode => (
  <CBtnShell aria-label={name} aria-pressed={isOn} hitSlop={du(10)} onPress={onPress}>
    <Image
      source={icon}
      resizeMode="contain"
      tintColor={isOn ? '#7374FF' : MUTED}
      style={{ width: du(50), height: du(50) }}
    />
  </CBtnShell>
);

const BAR = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(48),
  height: du(96),
  paddingHorizontal: du(32),
  borderTopWidth: 0.5,
  borderTopColor: '#EBEBF2',
} as const;
