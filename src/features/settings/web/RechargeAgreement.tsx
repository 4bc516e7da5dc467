import { type ReactNode, useEffect } from 'react';
import { G } from '../../../framework';
import { ScrollView, screen, View } from '../../../framework/rx';
import { du, getBottomSpace, NavHeader, useAnswer } from '../../../ui';
import type { ScreenProps } from '../../../ui/screen';

const TITLES: Readonly<Record<string, Extract<keyof typeof G.LANG, string>>> = {
  recharge: 'recharge_protocol_live',
  voice_room_user_norm: 'party_use_protocol',
  voice_room: 'party_service_agreement',
  earnings_intro: 'income_statement',
  withdrawal_intro: 'withdrawal_instructions',
  exposure_intro: 'expand_exposure_illustrate',
};
const MARGIN = du(32);

/** An agreement or explanation from the community's server. */
export default function RechargeAgreement({
  route,
  navigation,
}: ScreenProps<{ type?: string; onBack?: () => void }>): ReactNode {
  const { type = 'recharge', onBack } = route.params;
  const { data: { content: html } = {}, pending } = useAnswer(() => G.APIClient.getRechargeAgreement(type));
  useEffect(() => () => onBack?.(), [onBack]);
  const title = TITLES[type];
  return (
    <View style={{ flex: 1, backgroundColor: '#FFF' }}>
      <NavHeader navigation={navigation} center={title && G.LANG[title]} right="" />
      <ScrollView contentContainerStyle={{ padding: MARGIN, paddingBottom: getBottomSpace() + MARGIN }}>
        {pending}
        {!!html && <G.HtmlView html={html} contentWidth={screen.width - 2 * MARGIN} />}
      </ScrollView>
    </View>
  );
}
