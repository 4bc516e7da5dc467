import { type ReactNode, useState } from 'react';
import { G, ke } from '../../framework';
import { type Drawer, Text, useData, View } from '../../framework/rx';
import { CacheImage, CBtnShell, CSvg, transformSize as du, getBottomSpace, KeComps, MultilineInput } from '../../ui';
import { FAINT, GROUND, INK, PALE, SLATE } from '../../ui/colours';
import { centred, row, spread } from '../../ui/layout';
import { openDrawer } from '../../ui/panels';
import { CardStatus, type CardWall } from './CardWall';
import { CExpandLinearBtnStatus } from './CExpandLinearBtnStatus';
import { lacksPhone } from './greet';
import { CPublishExpandImage } from './photos';

const LONGEST = 200;
const SHORTEST = 5;

interface SheetProps {
  wall: CardWall;
  drawer: Drawer;
}

/** What each state is called, and what can be done in it beside deleting the card. */
const STATES = {
  [CardStatus.inReview]: { label: 'expand_under_review', colors: ['#73CDFF', '#7A87FF'], actions: [] },
  [CardStatus.live]: { label: 'expand_exposing', colors: ['#FF7878', '#FFCB67'], actions: ['hide', 'edit'] },
  [CardStatus.refused]: { label: 'expand_audit_failed', colors: ['#FF73AE', '#FF6565'], actions: ['again'] },
  [CardStatus.hidden]: { label: 'expand_hiding', colors: ['#B9B2FF', '#9288FF'], actions: ['open', 'edit'] },
  [CardStatus.unpolished]: { label: 'expand_be_polished', colors: ['#8894FF', '#DB8DFF'], actions: ['polish', 'edit'] },
  [CardStatus.exposed]: { label: 'expand_exposure', colors: ['#FF6D6D', '#FFCC47'], actions: [] },
  [CardStatus.deleted]: { label: undefined, colors: [PALE, PALE], actions: [] },
} as const;
type Action = (typeof STATES)[CardStatus]['actions'][number];
const ACTIONS: Readonly<
  Record<
    Action,
    {
      title: 'expand_hide' | 'picture_edit' | 'expand_re_edit' | 'mic_open' | 'expand_polish';
      told: string;
      status?: CardStatus;
    }
  >
> = {
  hide: { title: 'expand_hide', told: '隐藏', status: CardStatus.hidden },
  open: { title: 'mic_open', told: '开启', status: CardStatus.live },
  polish: { title: 'expand_polish', told: '擦亮', status: CardStatus.live },
  edit: { title: 'picture_edit', told: '编辑' },
  again: { title: 'expand_re_edit', told: '编辑' },
};

export const statusLabel = (status: CardStatus): string => {
  const { label } = STATES[status] ?? {};
  return label ? G.LANG[label] : '';
};

/** The user's own card and what to do with it; who has none writes one. */
export function openOwnCard(wall: CardWall): void {
  G.biCommunity.event('expansion_card');
  openDrawer(wall.data.own ? OwnCard : PublishCard, { wall });
}

function OwnCard({ wall, drawer }: SheetProps): ReactNode {
  useData(wall, ['own']);
  const { own } = wall.data;
  useData(own, ['status', 'content', 'imageUrl']);
  if (!own) return null;
  const { content, imageUrl, status = CardStatus.inReview } = own.data;
  const state: { colors: readonly string[]; actions: readonly Action[] } =
    STATES[status as CardStatus] ?? STATES[CardStatus.inReview];
  const tell = (card_operate: string) =>
    G.biCommunity.event('expansion_card_click', { card_state: statusLabel(status), card_operate });

  const act = (action: Action): void => {
    const { told, status: next } = ACTIONS[action];
    tell(told);
    // The card lies below, and shows again when its editor is left.
    if (next === undefined) return void openDrawer(PublishCard, { wall });
    if (action === 'hide') ke.MSG.show(G.CFG_ID.c_msgCode.HIDE_EXPANSION_CARD, () => wall.change(next));
    else wall.change(next);
  };
  const remove = (): void => {
    tell('删除');
    ke.MSG.show(G.CFG_ID.c_msgCode.DELETE_EXPANSION_CARD, () => {
      drawer.close();
      wall.change(CardStatus.deleted);
    });
  };
  return (
    <View role="dialog" aria-label={G.LANG.expand_expansion_card} style={SHEET}>
      <View style={spread}>
        <Text style={TITLE}>{G.LANG.expand_expansion_card}</Text>
        <CExpandLinearBtnStatus statusBg={state.colors} borderColor="#FFF" borderWidth={du(2)}>
          <Text style={{ fontSize: du(24), color: '#FFF' }}>{statusLabel(status)}</Text>
        </CExpandLinearBtnStatus>
      </View>
      <View style={CARD}>
        <Text style={WORDS}>{content}</Text>
        {!!imageUrl && (
          <CPublishExpandImage imageUrl={imageUrl}>
            <CacheImage source={{ uri: imageUrl }} resizeMode="cover" style={PHOTO} />
          </CPublishExpandImage>
        )}
      </View>
      {status === CardStatus.unpolished && <Text style={HINT}>{G.LANG.expand_polished_guide}</Text>}
      <View style={ROW}>
        <CBtnShell aria-label={G.LANG.common_btn_del} style={[BUTTON, { backgroundColor: '#F5F5FA' }]} onPress={remove}>
          <CSvg source="common_delete_purple" size={du(42)} />
        </CBtnShell>
        {state.actions.map((action) => (
          <CBtnShell
            key={action}
            aria-label={G.LANG[ACTIONS[action].title]}
            style={[BUTTON, { flex: 1 }]}
            onPress={() => act(action)}
          >
            <Text style={BUTTON_TEXT}>{G.LANG[ACTIONS[action].title]}</Text>
          </CBtnShell>
        ))}
      </View>
    </View>
  );
}

function PublishCard({ wall, drawer }: SheetProps): ReactNode {
  const { own } = wall.data;
  const [content, setContent] = useState(own?.data.content ?? '');
  const [imageUrl, setImageUrl] = useState(own?.data.imageUrl ?? '');
  const [isSending, setSending] = useState(false);
  const { LANG } = G;

  const pick = (): void =>
    G.ImagePickerUtil.openPicker({ imageCount: 1, isGif: false, quality: ke.SYS.isIOS ? 10 : 25 }, (_error, files) => {
      const [file] = files ?? [];
      if (!file) return;
      const fail = () => void ke.MSG.show(LANG.update_fail);
      G.ImagePickerUtil._uploadImage(file, G.UPLOAD.ENUM_SCENE.Dynamic_Image, true).then(setImageUrl, fail);
    });
  const publish = (): void => {
    const isSame = !!own && own.data.content === content && (own.data.imageUrl ?? '') === imageUrl;
    if (isSame && own.data.status === CardStatus.refused) return void ke.MSG.show(LANG.expand_audit_failed_toast);
    if (content.trim().length < SHORTEST) return void ke.MSG.show(LANG.expand_declaration_toast);
    if (lacksPhone()) return;
    setSending(true);
    wall.publish({ content, imageUrl, ...(isSame && { isSame: 1 }) }, (isSent) => {
      setSending(false);
      if (isSent) drawer.close();
    });
  };
  return (
    <View role="dialog" aria-label={LANG.expand_expansion_card} style={SHEET}>
      <Text style={TITLE}>{LANG.expand_expansion_card}</Text>
      <View style={FIELD}>
        <MultilineInput
          value={content}
          maxLength={LONGEST}
          placeholder={LANG.expand_card_default1}
          onChangeText={(text) => setContent(text.replace(/[\r\n]+/g, ''))}
          style={INPUT}
        />
        <Text style={COUNT}>{`${content.length}/${LONGEST}`}</Text>
      </View>
      <View style={[ROW, { marginTop: du(28) }]}>
        {imageUrl ? (
          <CPublishExpandImage imageUrl={imageUrl}>
            <CacheImage source={{ uri: imageUrl }} resizeMode="cover" style={PHOTO} />
          </CPublishExpandImage>
        ) : (
          <CBtnShell aria-label={LANG.expand_card_default3} style={PHOTO} onPress={pick}>
            <CSvg source="common_add_images" size={du(60)} />
          </CBtnShell>
        )}
        <Text style={[HINT, { flex: 1, marginTop: 0 }]}>{LANG.expand_card_default3}</Text>
        {!!imageUrl && (
          <CBtnShell aria-label={LANG.common_btn_del} hitSlop={du(16)} onPress={() => setImageUrl('')}>
            <CSvg source="common_delete_purple" size={du(40)} />
          </CBtnShell>
        )}
      </View>
      <KeComps.GradientBtn title={LANG.publish} disabled={!content || isSending} style={PUBLISH} onPress={publish} />
    </View>
  );
}

const SHEET = {
  padding: du(40),
  paddingBottom: du(48) + getBottomSpace(),
  borderTopLeftRadius: du(48),
  borderTopRightRadius: du(48),
  backgroundColor: '#FFF',
} as const;
const TITLE = { fontSize: du(34), fontWeight: '700', color: INK } as const;
const CARD = {
  flexDirection: 'row',
  gap: du(20),
  marginTop: du(28),
  padding: du(28),
  borderRadius: du(24),
  backgroundColor: '#F7F6FF',
} as const;
const WORDS = { flex: 1, fontSize: du(28), lineHeight: du(42), color: SLATE } as const;
const PHOTO = {
  width: du(176),
  height: du(176),
  borderRadius: du(16),
  overflow: 'hidden',
  ...centred,
  backgroundColor: GROUND,
} as const;
const HINT = { fontSize: du(24), lineHeight: du(34), color: FAINT, marginTop: du(20) } as const;
const ROW = { ...row, gap: du(20), marginTop: du(40) } as const;
const BUTTON = {
  height: du(84),
  minWidth: du(120),
  borderRadius: du(42),
  ...centred,
  backgroundColor: '#9E96FF',
} as const;
const BUTTON_TEXT = { color: '#FFF', fontSize: du(30), fontWeight: '600' } as const;
const FIELD = { marginTop: du(28), padding: du(24), borderRadius: du(20), backgroundColor: GROUND };
const INPUT = {
  backgroundColor: 'transparent',
  padding: 0,

  height: du(160),
  fontSize: du(28),
  lineHeight: du(40),
  color: INK,
  textAlignVertical: 'top',
} as const;
const COUNT = { fontSize: du(22), color: PALE, textAlign: 'right' } as const;
const PUBLISH = { height: du(88), marginTop: du(48) };
