import { type ReactNode, useEffect, useRef, useState } from 'react';
import { LIMITS } from '../../../data/config/limits';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { Image, ScrollView, Text, TextInput, useData, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { ButtonShell, du, ENUM_IMG_SCENE, LABELS, showUploadFailure, ThumbnailImage } from '../../../ui';
import { BACKGROUND, GREY_550, GREY_850 } from '../../../ui/colours';
import { GROWING } from '../../../ui/kit/FormScroll';
import { centred, fill } from '../../../ui/layout';
import { askToDiscard } from '../../../ui/panels';
import { text } from '../screen/look';
import { SheetHeader } from './SheetHeader';
import type { Topic } from './topic';

interface Input {
  room: RoomDetailCtrl;
  name: string;
  desc: string;
  picked?: string | null;
}
/** What was entered when something else took the editor's place, such as the thanks for a purchase. */
let left: Input | undefined;
function takeLeft(room: RoomDetailCtrl): Partial<Input> {
  const input = left?.room === room ? left : {};
  left = undefined;
  return input;
}

interface Props {
  /** False once the user has closed it. */
  isOpen: boolean;
  roomDetailCtrl: RoomDetailCtrl;
  /** The initial title, if the room has no topic yet. */
  title: string;
  /** Whether the title can't be changed. */
  isFixed?: boolean;
  onBack?: () => void;
  /** Tells whether there is something to lose. */
  onEdit: (isEdited: boolean) => void;
  /** Called without a topic if nothing was entered. */
  onSave: (topic?: Topic) => void;
}

/** Edits a topic's title, picture and rules. */
export function PlayWayCustomize({ isOpen, roomDetailCtrl: room, title, isFixed, ...on }: Props): ReactNode {
  const { LANG } = G;
  const { onBack, onEdit, onSave } = on;
  const [before] = useState(() => takeLeft(room));
  useData(room, ['playWay']);
  const { playWay } = room.data;
  const [name, setName] = useState(before.name ?? (playWay?.name || title));
  const [desc, setDesc] = useState(before.desc ?? playWay?.desc ?? '');
  // Until the owner changes the picture, it is the room's: a new one may pass its review while the editor is open.
  const [picked, setPicked] = useState(before.picked);
  const bg = (picked === undefined ? playWay?.bg : picked) || undefined;
  const isNamed = isFixed || !!playWay?.id;
  const isEdited = name !== (playWay?.name || title) || desc !== (playWay?.desc ?? '') || picked !== undefined;
  useEffect(() => {
    onEdit(isEdited);
    return () => onEdit(false);
  }, [isEdited, onEdit]);
  const latest = useRef<Input>(undefined);
  latest.current = isOpen && isEdited ? { room, name, desc, picked } : undefined;
  const goBack = () => {
    latest.current = undefined;
    onBack?.();
  };
  useEffect(
    () => () => {
      left = latest.current;
    },
    [],
  );
  const save = () => {
    const hasContent = !!name.trim() || !!desc.trim() || !!bg;
    onSave(hasContent ? { id: playWay?.id ?? '', name, bg, desc } : undefined);
  };
  return (
    <>
      <SheetHeader
        title={LANG.party_play_title}
        onBack={onBack && (() => (isEdited ? askToDiscard(goBack) : goBack()))}
        action={LANG.party_btn_save}
        onAction={save}
      />
      <ScrollView contentContainerStyle={BODY}>
        <Text style={HEADING}>{LANG.party_play_game}</Text>
        <TextInput
          value={name}
          editable={!isNamed}
          maxLength={LIMITS.texts.partyTopic.title}
          aria-label={LANG.party_play_game}
          placeholder={LANG.party_play_name}
          onChangeText={setName}
          style={[FIELD, isNamed && { color: GREY_550 }]}
        />
        <Text style={HEADING}>{LANG.party_play_background}</Text>
        <Background path={bg} onChange={setPicked} />
        <Text style={HEADING}>{LANG.party_play_illustrate}</Text>
        <TextInput
          multiline
          {...GROWING}
          value={desc}
          maxLength={LIMITS.texts.partyTopic.text}
          aria-label={LANG.party_play_illustrate}
          placeholder={LANG.party_play_illustrate_enter}
          onChangeText={setDesc}
          style={[FIELD, RULES]}
        />
      </ScrollView>
    </>
  );
}

interface BackgroundProps {
  path?: string;
  /** Called without a picture when it is removed. */
  onChange: (path: string | null) => void;
}
function Background({ path, onChange }: BackgroundProps): ReactNode {
  useData(G.roomImageAudCtrl, ['newBg']);
  const { newBg } = G.roomImageAudCtrl.data;
  const { AUDIT_MEDIA } = CFG_ID.c_msgCode;
  const pick = () => {
    if (newBg) return void ke.MSG.show(AUDIT_MEDIA);
    const shape = { isCrop: true, CropW: G.sizeValue.fullWidth - du(52), CropH: du(390) };
    G.ImagePickerUtil.openPickerWithoutGif({ imageCount: 1, isCamera: true, ...shape }, (_error, [picture] = []) => {
      if (!picture) return;
      const scene = G.UPLOAD.ENUM_SCENE.Party_Way_Card_Background;
      // Covers the editor: a topic that is saved now would lose the picture.
      G.ImagePickerUtil.uploadImage(picture, scene, { loading: true }).then(onChange, showUploadFailure);
    });
  };
  const shown = newBg || path;
  return (
    <View style={PICTURE}>
      <ButtonShell
        aria-label={G.LANG.party_play_background}
        disabled={!!path && !newBg}
        onPress={pick}
        style={[fill, centred]}
      >
        {shown ? (
          <ThumbnailImage source={shown} scene={ENUM_IMG_SCENE.PARTY_PLAYWAY_COVER} resizeMode="cover" style={fill} />
        ) : (
          <Image source="party_add" tintColor={GREY_550} style={{ width: du(48), height: du(48) }} />
        )}
        {!!newBg && (
          <View style={[fill, centred, { backgroundColor: 'rgba(0,0,0,0.45)' }]}>
            <Text style={text(26)}>{G.LANG.in_review}</Text>
          </View>
        )}
      </ButtonShell>
      {!!path && !newBg && (
        <ButtonShell aria-label={LABELS.remove} hitSlop={du(16)} onPress={() => onChange(null)} style={REMOVE}>
          <Image source="delete" style={{ width: du(36), height: du(36) }} />
        </ButtonShell>
      )}
    </View>
  );
}

const BODY = { paddingHorizontal: du(32), paddingBottom: du(40) } as const;
const HEADING = { ...text(28, GREY_850, '600'), marginTop: du(24), marginBottom: du(16) } as const;
const FIELD = {
  ...text(28, GREY_850),
  minHeight: du(80),
  paddingHorizontal: du(24),
  borderRadius: du(16),
  backgroundColor: BACKGROUND,
} as const;
const RULES = { minHeight: du(300), paddingVertical: du(20), lineHeight: du(40), textAlignVertical: 'top' } as const;
const PICTURE = {
  width: du(368),
  height: du(214),
  borderRadius: du(16),
  overflow: 'hidden',
  backgroundColor: BACKGROUND,
} as const;
const REMOVE = {
  position: 'absolute',
  top: du(10),
  right: du(10),
  padding: du(8),
  borderRadius: du(26),
  backgroundColor: 'rgba(255,255,255,0.9)',
} as const;
