import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { Image, ScrollView, screen, View } from '../../../framework/rx';
import { UserInfoService } from '../../../model/account/userInfoService';
import { du, getStatusBarHeight, Page } from '../../../ui';
import { EVENING, LILAC_BACKGROUND } from '../../../ui/colours';
import { LightStatusBar } from '../../../ui/device/LightStatusBar';
import { topCorners } from '../../../ui/layout';
import { useFresh } from '../../../ui/pages/useFresh';
import { CentreState } from './CentreState';
import { CentreMenu, EntryGrid } from './Entries';
import { CentreHeader } from './Header';
import { Wallet } from './Wallet';

export const CentreContent = ({ ctrl }: { ctrl: CentreState }): ReactNode => (
  <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={{ paddingBottom: du(40) }}>
    <Image source="personal_bg" style={BACKDROP} />
    <View style={{ paddingTop: getStatusBarHeight() + du(96) }}>
      <CentreHeader userData={ctrl} />
      <View style={SHEET}>
        <Wallet />
        <EntryGrid ctrl={ctrl} />
        <CentreMenu />
      </View>
    </View>
  </ScrollView>
);

/** The last of the main tabs, about the user's own account. */
export function MineCentre(): ReactNode {
  const [state] = useState(() => new CentreState());
  useEffect(() => {
    void state.recall();
    state.checkGiftWall();
    return UserInfoService.subUserInfo((info) => state.takeInfo(info));
  }, [state]);
  const isFront = G.useNavState();
  useEffect(() => {
    // The main tabs ask for it as well, but not whoever opens this as a page.
    if (isFront && state.data.withdrawSwitch === undefined) state.checkWithdrawals();
  }, [isFront, state]);
  const renew = (): void => {
    UserInfoService.updateUserInfo();
    state.checkGiftWall();
  };
  useFresh(() => ke.whenPainted(renew));
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <LightStatusBar />
      <CentreContent ctrl={state} />
    </Page>
  );
}
const SHEET = {
  marginTop: du(40),
  paddingTop: du(32),
  ...topCorners(du(48)),
  backgroundColor: LILAC_BACKGROUND,
} as const;
/** Its horizon lies behind the sheet, however high the status bar is. */
const BACKDROP = {
  position: 'absolute',
  top: getStatusBarHeight() - du(120),
  width: screen.width,
  height: (screen.width * 590) / 750,
  backgroundColor: EVENING,
} as const;
