import type { ReactNode } from 'react';
import { SEX } from '../../data/config/sex';
import { G } from '../../framework';
import { du, Image, LinearGradient, type StyleInput, Text, useData, View } from '../../framework/rx';
import type { AccountInfoCtrl } from '../../model';
import { GREY_700, INDIGO, PALE_BLUE } from '../colours';
import { centred, digits } from '../layout';
import { Icon } from '../pictures/Icon';
import { shownAge } from './age';

interface Props {
  accountInfoCtrl?: AccountInfoCtrl;
  /** In points. */
  customHeight?: number;
  /** The style of the age. */
  fontStyle?: StyleInput;
}

const BLUE = ['#99DFFF', '#46C5FF'] as const;
const PINK = ['#FFB8CE', '#FF87AC'] as const;
const PALE = [PALE_BLUE, PALE_BLUE] as const;

/** [men, women] for each variant. */
const LOOKS = {
  picture: { icons: ['zlws_xb_nan_n', 'zlws_xb_nv_y'], colors: [BLUE, PINK], height: 24, icon: 16, text: INDIGO },
  icon: { icons: ['common_boy', 'common_girl'], colors: [BLUE, PINK], height: 28, icon: 16, text: INDIGO },
  pale: {
    icons: ['message_card_gender_boy', 'message_card_gender_girl'],
    colors: [PALE, PALE],
    height: 24,
    icon: 20,
    text: GREY_700,
  },
} as const;

function Badge({ accountInfoCtrl, customHeight, fontStyle, look }: Props & { look: keyof typeof LOOKS }): ReactNode {
  useData(accountInfoCtrl, ['sex', 'birthday', 'showAge']);
  const { sex, birthday, showAge } = accountInfoCtrl?.data ?? {};
  const isMan = Number(sex) === SEX.man;
  if (!isMan && Number(sex) !== SEX.woman) return null;
  const { icons, colors, height: usual, icon, text } = LOOKS[look];
  const at = isMan ? 0 : 1;
  const height = customHeight ?? du(usual);
  const age = shownAge({ birthday, showAge });
  const side = du(icon);
  return (
    <View accessible role="img" aria-label={[G.LANG[isMan ? 'male' : 'female'], age].filter(Boolean).join(' ')}>
      <LinearGradient
        angle={145}
        colors={colors[at]}
        style={[PILL, { height, minWidth: height, borderRadius: height / 2 }, age !== undefined && WIDE]}
      >
        {look === 'picture' ? (
          <Image source={icons[at]} tintColor={text} resizeMode="contain" style={{ width: side, height: side }} />
        ) : (
          <Icon source={icons[at]} size={side} color={look === 'icon' ? text : undefined} />
        )}
        {age !== undefined && (
          <Text style={[digits, { fontSize: du(20), fontWeight: '600', color: text }, fontStyle]}>{age}</Text>
        )}
      </LinearGradient>
    </View>
  );
}
const PILL = { ...centred, flexDirection: 'row', gap: du(4) } as const;
const WIDE = { paddingHorizontal: du(10) };

/** A user's sex and age; there are variants for profiles, for cards and for light backgrounds. */
export const SexAndAge = (props: Props): ReactNode => <Badge {...props} look="picture" />;
export const CardSexAndAge = (props: Props): ReactNode => <Badge {...props} look="icon" />;
export const PaleSexAndAge = (props: Props): ReactNode => <Badge {...props} look="pale" />;
