import type { ReactNode } from 'react';
import { G } from '../../framework';
import { ImageBackground, screen, Text, View } from '../../framework/rx';
import { BeanBalance, DiamondBalance, du, GoldBalance, KeComps, type WalletChipProps } from '../../ui';
import { GREY_550, GREY_800, LILAC_BACKGROUND } from '../../ui/colours';
import { centred, spread } from '../../ui/layout';
import { wordsIn } from '../../ui/words';

export const MAIN = '#A360FF';
export const text = wordsIn(GREY_800);

/** Three cards per row. */
export const [SIDE, GAP] = [du(30), du(20)];
export const THIRD = (screen.width - 2 * SIDE - 2 * GAP) / 3;

/** The user's balances. */
export const Chips = (props: Pick<WalletChipProps, 'needOperation' | 'onPress'>): ReactNode => (
  <View style={BALANCE}>
    <Text style={{ ...text(26, GREY_550), marginRight: du(16) }}>{G.LANG.recharge_balance}</Text>
    <DiamondBalance isDark isSmall={props.needOperation} {...props} />
    <GoldBalance isDark isSmall={props.needOperation} {...props} />
    <BeanBalance isDark isSmall={props.needOperation} {...props} />
  </View>
);
const BALANCE = {
  ...spread,
  height: du(100),
  marginHorizontal: du(30),
  paddingHorizontal: du(26),
  borderRadius: du(28),
  backgroundColor: LILAC_BACKGROUND,
} as const;

export const SHEET_BOX = { borderTopLeftRadius: du(40), borderTopRightRadius: du(40), paddingTop: du(18) } as const;
export const HANDLE = { width: du(72), height: du(8), borderRadius: du(4), backgroundColor: '#E2E2EA' } as const;

/** The style of a modal that draws its own card. */
export const CARD_IN_MODAL = {
  width: du(568),
  paddingTop: 0,
  paddingHorizontal: 0,
  paddingVertical: 0,
  borderRadius: du(38),
  overflow: 'hidden',
} as const;

interface TitledCardProps {
  visible: boolean;
  title: string;
  children: ReactNode;
}
/** Such a card with a title; its content closes it. */
export const TitledCard = ({ visible, title, children }: TitledCardProps): ReactNode => (
  <KeComps.KeModal
    visible={visible}
    midStyle={CARD_IN_MODAL}
    botStyle={{ display: 'none' }}
    content={
      <>
        <ImageBackground source="home_top_bg" resizeMode="cover" style={CARD_HEAD}>
          <Text role="heading" style={text(36, GREY_800, '600')}>
            {title}
          </Text>
        </ImageBackground>
        {children}
      </>
    }
  />
);
const CARD_HEAD = {
  width: '100%',
  height: du(140),
  ...centred,
} as const;
