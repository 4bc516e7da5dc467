import { type ReactNode, useState } from 'react';
import { SEX } from '../../../data/config/sex';
import { labelled } from '../../../data/lang/wording';
import { placeName } from '../../../data/locale/cities';
import { G, ke } from '../../../framework';
import { Image, LinearGradient, ScrollView, Text, useData, View } from '../../../framework/rx';
import type { PersonalInfoCtrl } from '../../../model';
import {
  ButtonShell,
  CacheImage,
  CharmMedal,
  copyText,
  du,
  FramedAvatar,
  getStatusBarHeight,
  Icon,
  type ShownUser,
  starSignName,
  TextTicker,
  UserBadges,
  WealthMedal,
} from '../../../ui';
import { LILAC } from '../../../ui/colours';
import { explain } from '../../../ui/community/explain';
import { covering, fill, liftedText, row } from '../../../ui/layout';
import { VERIFIED } from '../../../ui/people/rules';
import { SexAndAge } from '../../../ui/people/SexAndAge';
import { TagRow, type TagRowState } from '../tags/TagRow';
import { useTagsOf } from '../tags/useTags';
import { PageVoiceSignature } from '../voice/VoiceSignature';
import { Whereabouts } from './Notices';
import { Signature } from './Signature';

interface Person {
  personalInfoCtrl: PersonalInfoCtrl;
}
interface CardProps extends Person {
  isMine: boolean;
  onPress_Avator?: (url: string) => void;
}

/** The owner sees a new background while it is still being reviewed. */
export function Background({ personalInfoCtrl, isMine }: CardProps): ReactNode {
  const { accountInfoCtrl: account } = personalInfoCtrl;
  useData(account, ['background']);
  useData(G.accCtrl, ['newBackground']);
  const path = (isMine && G.accCtrl.data.newBackground) || account.data.background;
  return (
    <View style={GROUND}>
      <Image source="user_bg_2" resizeMode="cover" style={covering} />
      {!!path && <CacheImage source={{ uri: path }} resizeMode="cover" style={covering} />}
      <LinearGradient colors={VEIL} angle={180} style={covering} />
    </View>
  );
}

/** The default avatar depends on the sex. */
function headOf({ headImage, sex = SEX.man }: PersonalInfoCtrl['accountInfoCtrl']['data']): string {
  if (headImage) return headImage;
  const who = { [SEX.man]: 'man', [SEX.woman]: 'woman' }[Number(sex)];
  return who ? `${ke.PROJ.fileHost}/default-headimg/def_${who}_01.png` : '';
}

const PASS_MS = 8000;

function Name({ personalInfoCtrl }: CardProps): ReactNode {
  const { accountInfoCtrl: account } = personalInfoCtrl;
  useData(account, ['nickname', 'remarkName']);
  useData(personalInfoCtrl, ['accountType']);
  const { nickname, remarkName } = account.data;
  const mark = VERIFIED[personalInfoCtrl.data.accountType ?? 0];
  return (
    <View style={[LINE, UNTOUCHED, { flexShrink: 1 }]}>
      <View role="heading" style={{ flexShrink: 1, maxWidth: du(480) }}>
        <TextTicker duration={PASS_MS} style={NAME}>
          {remarkName || nickname || ''}
        </TextTicker>
      </View>
      {!!mark && <Image source={mark} resizeMode="contain" style={{ width: du(32), height: du(32) }} />}
      <SexAndAge accountInfoCtrl={account} customHeight={du(32)} />
    </View>
  );
}

export function Constellation({ personalInfoCtrl: { accountInfoCtrl } }: Person): ReactNode {
  useData(accountInfoCtrl, ['constellation']);
  const { constellation } = accountInfoCtrl.data;
  if (!constellation) return null;
  return <Text style={SMALL}>{starSignName(constellation)}</Text>;
}

const Bar = (): ReactNode => <View style={{ width: 1, height: du(18), backgroundColor: 'rgba(255,255,255,0.5)' }} />;

function PersonNumber({ personalInfoCtrl }: CardProps): ReactNode {
  const { accountInfoCtrl: account } = personalInfoCtrl;
  useData(account, ['constellation', 'ipCity']);
  const { LANG } = G;
  const { ipCity, constellation } = account.data;
  const vostaId = personalInfoCtrl.data.vostaId ?? account.data.vostaId;
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={ROW} contentContainerStyle={LINE}>
      <ButtonShell
        aria-label={`${LANG.copy} ${vostaId ?? ''}`}
        style={LINE}
        onPress={() => copyText(vostaId, LANG.copy_successfully)}
      >
        <Text style={SMALL}>{labelled(G.appInfo.isCN ? LANG.zirvol_id : LANG.zirvol_id_1, vostaId ?? '')}</Text>
        <Icon source="mine_copy" size={du(24)} color="#FFF" />
      </ButtonShell>
      {!G.isZirvol && <Bar />}
      {!G.isZirvol && <Text style={SMALL}>{labelled(LANG.ip_property, placeName(ipCity || LANG.ip_unknown))}</Text>}
      {!!constellation && <Bar />}
      <Constellation personalInfoCtrl={personalInfoCtrl} />
    </ScrollView>
  );
}

const LEVEL_PAGES = { wealth_class: 'wealthlevel', vostaness_level: 'vostanesslevel' } as const;
const explainLevel = (title: keyof typeof LEVEL_PAGES): void => explain(LEVEL_PAGES[title], G.LANG[title]);

/** Ranks in games, and badges. */
export function Medals({ personalInfoCtrl: { accountInfoCtrl } }: Person): ReactNode {
  useData(accountInfoCtrl, ['roleVipList', 'userBageList']);
  return <UserBadges data={accountInfoCtrl as ShownUser} isWhole style={{ gap: LINE.gap, marginLeft: 0 }} />;
}

export function PersonDetails({ personalInfoCtrl }: Person): ReactNode {
  const { accountInfoCtrl } = personalInfoCtrl;
  const { wealthLvl = 0, vostaLvl = 0, roleVipList = [], userBageList = [] } = accountInfoCtrl.data;
  const user = accountInfoCtrl as ShownUser;
  if (wealthLvl < 1 && vostaLvl < 1 && !roleVipList.length && !userBageList.length) return null;
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={MEDALS} contentContainerStyle={MEDAL_LINE}>
      {wealthLvl > 0 && (
        <ButtonShell onPress={() => explainLevel('wealth_class')}>
          <WealthMedal accountInfoCtrl={user} {...LARGE} />
        </ButtonShell>
      )}
      {vostaLvl > 0 && (
        <ButtonShell onPress={() => explainLevel('vostaness_level')}>
          <CharmMedal accountInfoCtrl={user} {...LARGE} />
        </ButtonShell>
      )}
      <Medals personalInfoCtrl={personalInfoCtrl} />
    </ScrollView>
  );
}

export function PersonTags({ personalInfoCtrl, isMine }: CardProps): ReactNode {
  const [ctrl] = useState(() => {
    const state = new ke.Emitter<TagRowState>();
    const { id, userTags = [] } = personalInfoCtrl.data;
    state.setData({ visitor: !isMine, tagList: userTags, accoundId: String(id) });
    return state;
  });
  useTagsOf(isMine ? G.accCtrl : personalInfoCtrl, ctrl);
  return <TagRow ctrl={ctrl} />;
}

/** Avatar and voice introduction. */
function Head({ personalInfoCtrl: { accountInfoCtrl: account }, onPress_Avator }: CardProps): ReactNode {
  return (
    <View style={[LINE, PASSING, { gap: du(24) }]}>
      <FramedAvatar
        data={account as ShownUser}
        size={146}
        disShowVoiceRoomState
        onPress={() => onPress_Avator?.(headOf(account.data))}
      />
      <PageVoiceSignature accountInfoCtrl={account} />
    </View>
  );
}

export const HeadAndName = (props: CardProps): ReactNode => (
  <>
    <Head {...props} />
    <Name {...props} />
  </>
);

/** The profile's header above the user's background. Areas that can't be pressed scroll the page. */
export const PersonHeader = (props: CardProps): ReactNode => (
  <View style={[BLOCK, PASSING]}>
    <Background {...props} />
    <Whereabouts personalInfoCtrl={props.personalInfoCtrl} />
    <Head {...props} />
    <View style={[LINE, PASSING]}>
      <Name {...props} />
      <PersonDetails {...props} />
    </View>
    <PersonNumber {...props} />
    <View style={TO_EDGE}>
      <PersonTags {...props} />
    </View>
  </View>
);

/** Avatar, name and a short text. */
export const PersonCard = (props: CardProps): ReactNode => (
  <View style={PASSING}>
    <PersonHeader {...props} />
    <View style={[WORDS, PASSING]}>
      <Signature personalInfoCtrl={props.personalInfoCtrl} />
    </View>
  </View>
);

const PASSING = { pointerEvents: 'box-none' } as const;
const UNTOUCHED = { pointerEvents: 'none' } as const;
/**
 * The picture fades into the dark below the lines of text, which stay readable whatever it shows. The steps begin and end
 * gently, as the eye sees an edge where a gradient suddenly stops.
 */
const VEIL = [0.25, 0.1, 0.08, 0.18, 0.38, 0.6, 0.78, 0.9, 0.97, 1].map((depth) => `rgba(27,19,72,${depth})`);
const CORNER = du(48);
const GROUND = {
  ...fill,
  overflow: 'hidden',
  backgroundColor: LILAC,
  pointerEvents: 'none',
} as const;
const BLOCK = {
  gap: du(18),
  paddingTop: getStatusBarHeight() + du(132),
  paddingHorizontal: du(32),
  paddingBottom: du(28) + CORNER,
};
const ROW = { flexGrow: 0 } as const;
/** Beside the name, which keeps most of the line. */
const MEDALS = { flexGrow: 0, flexShrink: 0, maxWidth: du(300) } as const;
const MEDAL = { width: du(64), height: du(31) };
/** With numbers as large as the age beside them, so that all stand on one line. */
const LARGE = { style: ['CLevel_Medal_BG', MEDAL], imageStyle: MEDAL, numberStyle: { fontSize: du(20) } } as const;
/** Tags that don't fit run on to the edge of the screen. */
const TO_EDGE = { marginRight: du(-32), pointerEvents: 'box-none' } as const;
const LINE = { ...row, gap: du(14) } as const;
/** The icons of games are a little taller than their badges. */
const MEDAL_LINE = { ...LINE, paddingVertical: du(4) } as const;
const NAME = {
  ...liftedText,
  color: '#FFF',
  fontSize: du(46),
  lineHeight: du(60),
  fontWeight: '700',
  letterSpacing: -0.5,
} as const;
const SMALL = { ...liftedText, color: '#FFF', fontSize: du(25), lineHeight: du(36) };
const WORDS = {
  marginTop: -CORNER,
  borderTopLeftRadius: CORNER,
  borderTopRightRadius: CORNER,
  backgroundColor: '#FFF',
} as const;
