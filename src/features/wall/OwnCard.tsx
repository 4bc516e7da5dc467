import { type ReactNode, useEffect, useState } from 'react';
import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';
import { type Dlg, Image, Text, useData, View } from '../../framework/rx';
import {
  Avatar,
  Button,
  ButtonShell,
  CacheImage,
  deepened,
  du,
  Icon,
  LABELS,
  starSignName,
  textColourOn,
} from '../../ui';
import { GREY_550, GREY_700, GREY_900, PURPLE } from '../../ui/colours';
import { DarkBars } from '../../ui/device/DarkPage';
import { centred, covering, fill, row } from '../../ui/layout';
import { openDialog } from '../../ui/panels';
import { CardSexAndAge } from '../../ui/people/SexAndAge';
import { CardStatus, type CardWall } from './CardWall';
import { ACTIONS, type Action, stateOf, statusLabel } from './ownStates';
import { PublishCard } from './PublishCard';
import { OpensWhole } from './photos';
import { StatusTag } from './StatusTag';

/** The type of messages with two buttons. */
const CONFIRMATION = 2;
const SHADE = { bgColor: 'rgba(0,0,0,0.46)', Before: DarkBars };

/** Opens the user's card with its actions, or the editor if there is none. */
export function openOwnCard(wall: CardWall): void {
  G.biCommunity.event('expansion_card');
  wall.withOwn((own) => {
    openDialog(own ? OwnCard : PublishCard, { wall }, { ...SHADE, isOnce: true });
  });
}

const TIP_KEY = 'Expand_Polish_Tips';
/** Whether to suggest refreshing the card: only at the first visit of a day. */
function usePolishTip(status: CardStatus): boolean {
  const [isShown, setShown] = useState(false);
  const isDue = status === CardStatus.unpolished;
  useEffect(() => {
    const today = ke.DATE.today().toDateString();
    const remind = async () => {
      if (!isDue || (await G.LocalStorage.getItem(TIP_KEY)) === today) return;
      setShown(true);
      await G.LocalStorage.setItem(TIP_KEY, today);
    };
    void remind();
  }, [isDue]);
  return isShown && isDue;
}

interface OwnCardProps {
  wall: CardWall;
  panel: Dlg;
}
function OwnCard({ wall, panel }: OwnCardProps): ReactNode {
  useData(wall, ['own']);
  const { own } = wall.data;
  useData(own, ['status', 'content', 'imageUrl']);
  const { content, imageUrl, status = CardStatus.inReview } = own?.data ?? {};
  const asksForPolish = usePolishTip(status);
  useEffect(() => {
    if (!own) panel.close();
  }, [own, panel]);
  if (!own) return null;
  const me = G.accCtrl.accountInfoCtrl;
  const isExposed = status === CardStatus.exposed;
  const colors = deepened(stateOf(status).colors);
  const [soft, strong] = isExposed ? ['#FFF', '#FFF'] : [GREY_550, GREY_700];
  return (
    <View role="dialog" aria-label={G.LANG.expand_expansion_card} style={{ alignItems: 'center' }}>
      <Image source="dating_envelope_light" style={GLOW} />
      <View style={STAGE}>
        <View style={BACK} />
        <View style={[CARD, asksForPolish && { paddingBottom: du(220) }]}>
          {isExposed && <Image source="bg_10001" resizeMode="cover" style={covering} />}
          <View style={[row, { gap: du(16), paddingRight: du(170) }]}>
            <Avatar data={me} size={68} disableOnPress />
            <View style={{ flex: 1, gap: du(4) }}>
              <Text numberOfLines={1} style={{ fontSize: du(28), fontWeight: '600', color: soft }}>
                {me.data.nickname}
              </Text>
              <View style={[row, { gap: du(10) }]}>
                <CardSexAndAge accountInfoCtrl={me} />
                <Text style={{ fontSize: du(22), color: soft }}>{starSignName(me.data.constellation)}</Text>
              </View>
            </View>
          </View>
          <View style={{ flexDirection: 'row', gap: du(20), marginTop: du(24) }}>
            <Text style={[WORDS, { color: strong }]}>{content}</Text>
            {!!imageUrl && (
              <OpensWhole imageUrl={imageUrl}>
                <CacheImage source={{ uri: imageUrl }} resizeMode="cover" style={PHOTO} />
              </OpensWhole>
            )}
          </View>
          {asksForPolish && <View style={VEIL} />}
          <StatusTag statusBg={colors} borderColor="#FFF" borderWidth={du(2)} style={STATUS}>
            <Text style={{ fontSize: du(24), color: textColourOn(colors) }}>{statusLabel(status)}</Text>
          </StatusTag>
        </View>
        <Image source="dating_envelope" resizeMode="stretch" style={FRONT} />
        {asksForPolish && (
          <View style={TIP}>
            <Text style={{ fontSize: du(26), lineHeight: du(36), color: GREY_900 }}>
              {G.LANG.expand_polished_guide}
            </Text>
          </View>
        )}
        <Menu wall={wall} status={status} close={() => panel.close()} />
        {asksForPolish && (
          <View style={POINTER}>
            <View style={LINE} />
            <View style={RING}>
              <View style={DOT} />
            </View>
          </View>
        )}
      </View>
      <ButtonShell
        aria-label={LABELS.close}
        hitSlop={du(20)}
        style={{ marginTop: du(60) }}
        onPress={() => panel.close()}
      >
        <Icon source="common_close_white_mask" size={du(60)} />
      </ButtonShell>
    </View>
  );
}

interface MenuProps {
  wall: CardWall;
  status: CardStatus;
  close: () => void;
}
function Menu({ wall, status, close }: MenuProps): ReactNode {
  const tell = (card_operate: string) =>
    G.biCommunity.event('expansion_card_click', { card_state: statusLabel(status), card_operate });
  const act = (action: Action): void => {
    const { told, status: next } = ACTIONS[action];
    tell(told);
    // The card stays open below its editor.
    if (next === undefined) return void openDialog(PublishCard, { wall }, SHADE);
    if (action === 'hide') ke.MSG.show(CFG_ID.c_msgCode.HIDE_EXPANSION_CARD, () => wall.change(next));
    else wall.change(next);
  };
  const remove = (): void => {
    tell('删除');
    const { DELETE_EXPANSION_CARD: code } = CFG_ID.c_msgCode;
    const question = status === CardStatus.exposed ? { code, type: CONFIRMATION, msg: LABELS.deleteExposed } : code;
    ke.MSG.show(question, () => {
      close();
      wall.change(CardStatus.deleted);
    });
  };
  return (
    <View style={MENU}>
      <ButtonShell aria-label={G.LANG.common_btn_del} style={DELETE} onPress={remove}>
        <Icon source="common_delete_purple" size={du(42)} />
      </ButtonShell>
      <View style={{ flex: 1 }} />
      {stateOf(status).actions.map((action) => {
        const title = G.LANG[ACTIONS[action].title];
        return <Button key={action} title={title} colors={[PURPLE]} style={BUTTON} onPress={() => act(action)} />;
      })}
    </View>
  );
}

const WIDTH = du(670);
const GLOW = { position: 'absolute', top: -du(100), width: WIDTH, height: WIDTH } as const;
const STAGE = { width: WIDTH, alignItems: 'center', paddingBottom: du(130) } as const;
const BACK = {
  position: 'absolute',
  bottom: 0,
  width: WIDTH,
  height: du(336),
  borderRadius: du(36),
  backgroundColor: '#C9CCF8',
} as const;
const CARD = {
  width: du(606),
  minHeight: du(360),
  padding: du(32),
  // Its end is inside the envelope.
  paddingBottom: du(144),
  borderRadius: du(36),
  backgroundColor: '#FFF',
  overflow: 'hidden',
} as const;
const STATUS = { position: 'absolute', top: 0, right: 0 } as const;
/** Without the width a long address would push the text out of the card. */
const WORDS = { flex: 1, minWidth: 0, fontSize: du(28), lineHeight: du(40) } as const;
const PHOTO = { width: du(166), height: du(166), borderRadius: du(16), overflow: 'hidden' } as const;
const VEIL = { ...fill, backgroundColor: 'rgba(160,160,180,0.3)', pointerEvents: 'none' } as const;
const FRONT = { position: 'absolute', bottom: 0, width: WIDTH, height: du(250), pointerEvents: 'none' } as const;
const TIP = {
  position: 'absolute',
  right: du(36),
  bottom: du(152),
  width: du(422),
  padding: du(20),
  borderRadius: du(12),
  borderBottomRightRadius: du(72),
  backgroundColor: '#FFF',
} as const;
/** From the tip to the edge of the button that it is about. */
const POINTER = {
  position: 'absolute',
  right: du(268),
  bottom: du(108),
  alignItems: 'center',
  pointerEvents: 'none',
} as const;
const LINE = { width: du(2), height: du(32), backgroundColor: PURPLE };
const RING = { width: du(16), height: du(16), borderRadius: du(8), backgroundColor: '#C9C0FF', ...centred } as const;
const DOT = { width: du(8), height: du(8), borderRadius: du(4), backgroundColor: PURPLE };
const MENU = {
  ...row,
  position: 'absolute',
  left: du(48),
  right: du(48),
  bottom: du(36),
  gap: du(24),
} as const;
const BUTTON = {
  height: du(80),
  minWidth: du(136),
  paddingHorizontal: du(36),
} as const;
const DELETE = {
  ...BUTTON,
  ...centred,
  borderRadius: du(40),
  borderWidth: du(3),
  borderColor: PURPLE,
  backgroundColor: '#FFF',
} as const;
