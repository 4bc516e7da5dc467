import { useNavigation } from '@react-navigation/native';
import { type ReactNode, useEffect, useState } from 'react';
import { Image, LinearGradient, ScrollView, screen, View } from '../../../framework/rx';
import { transformSize as du, getStatusBarHeight, KePage } from '../../../ui';
import { GROUND } from '../../../ui/colours';
import { CentreState } from './CentreState';
import { CMine_Centerbox, CMine_Menu } from './Entries';
import { CMine_Header } from './Header';
import { UserInfoService } from './userInfoService';

export const CMine_Center_Inner = ({ ctrl }: { ctrl: CentreState }): ReactNode => (
  <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={{ paddingBottom: du(60) }}>
    <Image source="personal_bg" style={BACKDROP} />
    <LinearGradient colors={['rgba(245,247,249,0)', GROUND]} angle={180} style={BACKDROP} />
    <View style={{ paddingTop: getStatusBarHeight() + du(100) }}>
      <CMine_Header userData={ctrl} />
      <CMine_Centerbox ctrl={ctrl} />
      <CMine_Menu />
    </View>
  </ScrollView>
);

/** The user's own corner of the app: the last of the main tabs. */
export function CMine_Center(): ReactNode {
  const [state] = useState(() => new CentreState());
  const navigation = useNavigation();
  useEffect(() => {
    const stop = UserInfoService.subUserInfo((info) => state.takeInfo(info));
    state.checkGiftWall();
    const leave = navigation.addListener('focus', () => {
      UserInfoService.updateUserInfo();
      state.checkGiftWall();
    });
    return () => {
      stop();
      leave();
    };
  }, [navigation, state]);
  return (
    <KePage style={{ backgroundColor: GROUND }}>
      <CMine_Center_Inner ctrl={state} />
    </KePage>
  );
}
const BACKDROP = { position: 'absolute', top: 0, width: screen.width, height: (screen.width * 956) / 750 } as const;
