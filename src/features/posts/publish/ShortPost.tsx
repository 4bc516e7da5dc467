import { type ReactNode, useEffect, useRef, useState } from 'react';
import { type TextInput as Input, Keyboard } from 'react-native';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { ScrollView, screen, useData, View } from '../../../framework/rx';
import { du, LABELS, NoteSound } from '../../../ui';
import { offerUpdateFor } from '../../../ui/community/offerUpdate';
import { heightIn } from '../../../ui/pages/heightIn';
import { Field, Paper } from '../writing/Field';
import { MentionFriendPicker } from '../writing/MentionFriendPicker';
import { MentionTool, Tool, Toolbar } from '../writing/Tool';
import type { Composer, Preset } from './Composer';
import { MediaList } from './MediaList';
import { TagBar } from './TagBar';
import { VoiceRecorder } from './VoiceRecorder';

type Panel = 'album' | 'stickers' | 'voice';
const PANEL_HEIGHT = du(640);
/** The height of the text while the user chooses whom to mention. */
const CHOOSING_HEIGHT = du(260);
const PADDING = du(32);

/** While a panel is open, its button returns to the keyboard. */
const lookOf = (name: string, icon: string, isOpen: boolean) =>
  isOpen ? { name: LABELS.keyboard, icon: 'keyboard' } : { name, icon };

/** Whether recording is possible; otherwise the user is told why not. */
function mayRecord(): boolean {
  if (G.isMiniAppOpen) {
    ke.MSG.show(CFG_ID.c_msgCode.GAME_CHAT_PROHIBIT);
    return false;
  }
  if (G.sdk?.has('record')) return true;
  offerUpdateFor('record');
  return false;
}

/** The editor for a text with pictures, a video or a voice. */
export function ShortPost({ composer, preset }: { composer: Composer; preset: Preset }): ReactNode {
  const { writing } = composer;
  useData(writing, ['query']);
  useData(composer.album, ['selectList']);
  const { clip } = composer;
  useData(clip, ['phase']);
  const { phase } = clip.data;
  const isRecording = phase === 'recording';
  const [panel, setPanel] = useState<Panel | undefined>(preset.isPullVoice ? 'voice' : 'album');
  const field = useRef<Input>(null);
  const [room, setRoom] = useState(screen.height);
  useEffect(() => {
    void G.openRecentAlbum(composer.album);
    // The keyboard closes the open panel, but doesn't stop a recording; keyboards of other pages are ignored.
    const shown = Keyboard.addListener('keyboardDidShow', () => {
      if (G.moduleMgr.activeScreenName === 'Publish' && !G.bizInfoCtrl.data.isRecording) setPanel(undefined);
    });
    return () => shown.remove();
  }, [composer]);
  useEffect(() => {
    // The floating button of a party would cover what can be chosen there.
    if (panel) ke.send('UPDATE_FLOATBTN_POSITION');
  }, [panel]);

  /** Nothing else can be changed during a recording. */
  const isFree = (): boolean => {
    if (isRecording) ke.MSG.show(G.LANG.recording);
    return !isRecording;
  };
  const open = (next: Exclude<Panel, 'album'>) => () => {
    if (!isFree()) return;
    if (next === 'voice' && !mayRecord()) return;
    writing.closeMention();
    if (panel === next) {
      setPanel(undefined);
      field.current?.focus();
      return;
    }
    Keyboard.dismiss();
    setPanel(next);
  };
  /** Shows the latest photos below the text, and all of them above it. */
  const openAlbum = (): void => {
    if (!isFree()) return;
    writing.closeMention();
    Keyboard.dismiss();
    setPanel('album');
    const { album } = composer;
    const { dataAlbumList: photos, noPermissions, isPickerOnly } = album.data;
    // Without photos the panel says why.
    if (!photos?.length || noPermissions || isPickerOnly) return;
    G.openLibrary(album, (selectList) => void album.setData({ selectList }));
  };
  const isChoosing = writing.data.query !== undefined;
  const hasVoice = !!composer.voice;
  const hasMedia = composer.media.length > 0;
  /** A post has either pictures or a voice. */
  const isNeedless = panel === 'album' ? hasVoice : panel === 'voice' && hasMedia;
  const shown = isNeedless ? undefined : panel;
  return (
    <>
      <ScrollView
        style={isChoosing ? { flexGrow: 0, maxHeight: CHOOSING_HEIGHT } : { flex: 1 }}
        onLayout={(event) => setRoom(heightIn(event))}
        contentContainerStyle={{ flexGrow: 1 }}
      >
        <Paper field={field} style={{ gap: du(28), padding: PADDING, paddingTop: du(28) }}>
          <Field
            inputRef={field}
            writing={writing}
            editable={!composer.data.isSending && !isRecording}
            onFocus={() => void isFree()}
            placeholder={G.LANG.publish_fresh_trend}
            // A field that is higher than what can be seen of it hides the line that is being written.
            tallest={Math.min(du(500), (isChoosing ? CHOOSING_HEIGHT : room) - 2 * PADDING)}
            style={{ minHeight: hasMedia || hasVoice ? du(50) : du(180), fontSize: du(33), lineHeight: du(50) }}
          />
          {!isChoosing && <MediaList composer={composer} />}
        </Paper>
      </ScrollView>
      {isChoosing && <MentionFriendPicker writing={writing} field={field} />}
      {/* Hidden instead of removed, as a new one would determine the location again. */}
      <View style={isChoosing && { display: 'none' }}>
        <TagBar tagCtrl={composer} isLocation={preset.locationSelected} />
      </View>
      <Toolbar hasPanel={!!shown}>
        {!hasVoice && (
          <Tool name={G.LANG.add_image} icon="publish_image" isOn={shown === 'album'} onPress={openAlbum} />
        )}
        <Tool {...lookOf(LABELS.stickers, 'emoji', shown === 'stickers')} onPress={open('stickers')} />
        <MentionTool writing={writing} field={field} mayInsert={isFree} />
        {composer.kind === 'image' && !hasMedia && G.sdk?.isOpened('record') && (
          <Tool {...lookOf(G.LANG.record_sound, 'publish_audio', shown === 'voice')} onPress={open('voice')} />
        )}
      </Toolbar>
      {shown === 'album' && (
        <View style={{ height: PANEL_HEIGHT }}>
          <G.PhotoGrid showHeaderArrow operCtrl={composer.album} />
        </View>
      )}
      {shown === 'stickers' && (
        <G.StickerModal
          isOnlySmallSticker
          isNoSend
          height={PANEL_HEIGHT}
          onPickSticker={({ name }) => writing.insert(name)}
          onPickDelete={() => writing.erase()}
        />
      )}
      {shown === 'voice' && <VoiceRecorder clip={clip} />}
      <NoteSound note={clip} />
    </>
  );
}
