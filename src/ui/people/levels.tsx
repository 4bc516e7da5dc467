import type { ReactNode } from 'react';
import { Platform } from 'react-native';
import { G, ke } from '../../framework';
import { Image, ImageBackground, type StyleInput, Text, View } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { explain } from '../community/explain';
import { du } from '../design';
import { digits } from '../layout';
import { fiveDigits } from '../pictures/items';
import { hasNumberFont } from '../texts/numberFont';
import { type ShownUser, useUser } from './user';

/** A user's two levels: wealth (what they spend) and charm (what others give them). */
const KINDS = {
  wealth: {
    field: 'wealthLvl',
    table: 'c_wealth_lv',
    folder: 'dy/wealth_lv',
    medals: 'n_wealth',
    ground: 'cfbj',
    title: 'wealth_class',
    page: 'wealthlevel',
    upgrade: 'wealth_level_upgrade',
  },
  charm: {
    field: 'vostaLvl',
    table: 'c_vosta_lv',
    folder: 'dy/vostaness_lv',
    medals: 'n_vostaness',
    ground: 'gdbj',
    title: 'vostaness_level',
    page: 'vostanesslevel',
    upgrade: 'vostaness_level_upgrade',
  },
} as const;
type Kind = keyof typeof KINDS;

function pictureOf(kind: Kind, level: number, isMedal: boolean): string {
  const { table, folder, medals } = KINDS[kind];
  const number = ke.D.get<{ expui?: number }>(table, level)?.expui ?? Number(isMedal);
  return `${folder}/${isMedal ? `${medals}/` : ''}${fiveDigits(number)}.png`;
}

interface MedalProps {
  accountInfoCtrl: ShownUser;
  style?: StyleInput;
  imageStyle?: StyleInput;
  numberStyle?: StyleInput;
}
function Medal({ kind, accountInfoCtrl, style, imageStyle, numberStyle }: MedalProps & { kind: Kind }): ReactNode {
  const { field, title } = KINDS[kind];
  useUser(accountInfoCtrl, [field]);
  const level = accountInfoCtrl[field] ?? 0;
  if (level < 1) return null;
  return (
    <ImageBackground
      accessible={Platform.OS === 'ios' || undefined}
      aria-label={`${G.LANG[title]} ${level}`}
      source={pictureOf(kind, level, true)}
      resizeMode="stretch"
      style={style ?? 'CLevel_Medal_BG'}
      imageStyle={imageStyle ?? 'CLevel_Medal_BG_img'}
    >
      <View aria-hidden style="CLevel_Medal_Text_con">
        <Text
          style={[
            'CLevel_Medal_Text',
            digits,
            hasNumberFont() && 'CLevel_Medal_TextFontFamily',
            level < 10 && SINGLE_DIGIT,
            numberStyle,
          ]}
        >
          {level}
        </Text>
      </View>
    </ImageBackground>
  );
}
/** Centred in the room for two digits, it would stand too far from the sign. */
const SINGLE_DIGIT = { marginLeft: du(-20) };

export const WealthMedal = (props: MedalProps): ReactNode => <Medal {...props} kind="wealth" />;
export const CharmMedal = (props: MedalProps): ReactNode => <Medal {...props} kind="charm" />;
export const CelebrityMedal = ({ accountInfoCtrl }: Pick<MedalProps, 'accountInfoCtrl'>): ReactNode => (
  <WealthMedal accountInfoCtrl={accountInfoCtrl} imageStyle="CLevel_Medal_Image02_Cel" />
);

interface LevelCardProps {
  accountInfoCtrl: ShownUser;
  style?: StyleInput;
  /** On a user's card in a room or game. */
  isUserInfoCard?: boolean;
  onPress_Item?: () => void;
  /** Disables opening the page that explains the levels. */
  noExplain?: boolean;
}

const EXPLAIN_AFTER_MS = 200;

export function LevelCard(props: LevelCardProps & { isWealth?: boolean }): ReactNode {
  const { accountInfoCtrl, isUserInfoCard, isWealth, onPress_Item, noExplain } = props;
  const kind = isWealth ? 'wealth' : 'charm';
  const { field, ground, title, page } = KINDS[kind];
  useUser(accountInfoCtrl, [field]);
  const level = accountInfoCtrl[field] ?? 0;

  return (
    <ButtonShell
      activeOpacity={1}
      style="CLevelView_Item_Root"
      onPress={() => {
        onPress_Item?.();
        if (!noExplain) ke.setTimeout(() => explain(page, G.LANG[title]), EXPLAIN_AFTER_MS);
      }}
    >
      <ImageBackground
        source={`${isUserInfoCard ? 'party' : 'hp'}_${ground}_${level >= 1 ? 'y' : 'n'}`}
        style="CLevelView_Item_Root02"
      >
        <Image source={pictureOf(kind, level, false)} style="CLevelView_Item_Image" />
        <View style={isUserInfoCard ? 'CLevelView_Item_TextContain02' : 'CLevelView_Item_TextContain'}>
          <Text style="CLevelView_Item_Level">{`Lv.${level}`}</Text>
          <Text style="CLevelView_Item_LevelDesc">{G.LANG[title]}</Text>
        </View>
      </ImageBackground>
    </ButtonShell>
  );
}

/** Both levels side by side. */
export const LevelCards = (props: LevelCardProps): ReactNode => (
  <View style={['CLevelView_Root', props.style]}>
    <LevelCard {...props} isWealth />
    <LevelCard {...props} />
  </View>
);

interface TipProps {
  accountInfoCtrl: ShownUser;
  isWealth?: boolean;
  level: number;
}
/** A line in a party's chat that congratulates a user on a new level. */
export const LevelLineText = ({ accountInfoCtrl: { nickname }, isWealth, level }: TipProps): ReactNode => (
  <View style="CPartyLevelTip-Root">
    <View style="CPartyLevelTip-Container">
      <Text style="CLevel_TipText_Root">
        {ke.STR.placeholder(G.LANG[KINDS[isWealth ? 'wealth' : 'charm'].upgrade], { nickname, num: level })}
      </Text>
    </View>
  </View>
);
