import type { ReactNode } from 'react';
import { gameWith } from '../../data/config/parties';
import { G } from '../../framework';
import { LinearGradient, type StyleInput, Text, useData, View } from '../../framework/rx';
import { type Id, isSame } from '../../model/ids';
import { AnimationAdapter, du, Icon } from '../../ui';
import { VIOLET_TEXT } from '../../ui/colours';
import { centred, covering, disc, row } from '../../ui/layout';
import { shortenText } from '../../ui/texts/shorten';

// Overlays on the picture of a room, wherever rooms are listed

/** The maximum number of Chinese characters and of Latin letters. */
const LONGEST = { wide: 8, narrow: 20 };
const WIDE = /[\u0250-\uffff]/;

function useType(gameType?: Id) {
  useData(G.dataInfoCtrl, ['gameTypeList']);
  return G.dataInfoCtrl.data.gameTypeList?.find(({ id }) => isSame(id, gameType));
}

const TALK = ['#8E7BEA', '#5A49B6'] as const;
/** The colour of a party's type: seen until the picture over it has loaded, and without a connection. */
export const CoverGround = ({ gameType }: Pick<SignProps, 'gameType'>): ReactNode => (
  <LinearGradient
    colors={gameWith('pictures', useType(gameType)?.webGameUiLocation)?.tone ?? TALK}
    angle={160}
    style={covering}
  />
);

interface SignProps {
  gameType?: Id;
  /** The animated icon of a party without a game. */
  talk?: string;
}
/** What people do in a room. The icons are violet and need a light background on a dark chip. */
export function ActivitySign({ gameType, talk = 'party_friends' }: SignProps): ReactNode {
  const type = useType(gameType);
  return (
    <View style={[disc(32), centred, { backgroundColor: '#FFF' }]}>
      {type?.webGameUiLocation ? (
        <Icon source={`party_type_${type.webGameUiLocation}`} size={du(24)} color={VIOLET_TEXT} />
      ) : (
        <AnimationAdapter
          source={`dy/animation/party_new/${talk}.pag`}
          repeatCount={-1}
          style={{ width: du(28), height: du(28) }}
        />
      )}
    </View>
  );
}

interface MoodProps {
  sign: ReactNode;
  text: string;
  /** By default the chip lies in the corner of a picture. */
  style?: StyleInput;
}
/** The activity in a room: a text beside an icon. */
export const MoodChip = ({ sign, text, style = IN_CORNER }: MoodProps): ReactNode => (
  <View style={[CHIP, style]}>
    {sign}
    <Text numberOfLines={1} style={{ flexShrink: 1, color: '#FFF', fontSize: du(20) }}>
      {text}
    </Text>
  </View>
);
export const shortMood = (text: string): string => shortenText(text, WIDE.test(text) ? LONGEST.wide : LONGEST.narrow);

export const RoomLanguage = ({ lang }: { lang?: string }): ReactNode => (
  <Text style={LANGUAGE}>{G.LangUtils.getLocalLanguage(lang)}</Text>
);

export const Line = ({ children }: { children: ReactNode }): ReactNode => (
  <View style={[row, { gap: du(8) }]}>{children}</View>
);

/** A gradient that keeps white text readable on the picture. */
export const CoverFoot = ({ children }: { children: ReactNode }): ReactNode => (
  <LinearGradient colors={['rgba(30,18,64,0)', 'rgba(30,18,64,0.56)', 'rgba(30,18,64,0.78)']} angle={180} style={FOOT}>
    {children}
  </LinearGradient>
);

const FOOT = { padding: du(18), paddingTop: du(36) };
const IN_CORNER = { position: 'absolute', top: du(16), left: du(16) } as const;
const CHIP = {
  ...row,
  gap: du(6),
  maxWidth: '70%',
  height: du(38),
  paddingLeft: du(3),
  paddingRight: du(14),
  borderRadius: du(19),
  backgroundColor: 'rgba(20,18,38,0.6)',
} as const;
const LANGUAGE = {
  position: 'absolute',
  top: du(19),
  right: du(16),
  paddingHorizontal: du(12),
  lineHeight: du(32),
  borderRadius: du(16),
  overflow: 'hidden',
  color: '#FFF',
  fontSize: du(18),
  backgroundColor: 'rgba(52,52,52,0.5)',
} as const;
