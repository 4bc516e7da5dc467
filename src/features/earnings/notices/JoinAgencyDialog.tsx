import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { type Dlg, Text, View } from '../../../framework/rx';
import { Button } from '../../../ui';
import { type CardProps, openCard } from '../../../ui/panels/card';
import { agencyStyles as S } from '../sheets';

interface JoinAgencyProps {
  orgId: number | string;
  orgName: string;
  /** Called when the user has joined. */
  onBtnPress?: () => void;
}

/** Explains what happens to the user's earnings before they join an agency. */
export function JoinAgencyDialog({ panel, orgId, orgName, onBtnPress }: JoinAgencyProps & CardProps): ReactNode {
  const { LANG } = G;
  const join = () =>
    ke.waitFor(
      (ok, fail) => G.accCtrl.userJoinOrg({ orgId }, ok, fail),
      () => {
        panel.close();
        onBtnPress?.();
      },
    );
  return (
    <View role="dialog" style={S.card}>
      <Text role="heading" style={S.title}>
        {LANG.confirm_joining_mcn}
      </Text>
      <Text numberOfLines={1} style={S.name}>
        {orgName}
      </Text>
      <Text style={S.text}>{LANG.balance_cleared}</Text>
      <Text style={S.text}>
        {LANG.balance_release}
        <Text style={S.textWarning}>{LANG.balance_redbot}</Text>
      </Text>
      <View style={S.buttons}>
        <Button
          look="grey"
          title={LANG.cancel}
          style={S.button}
          titleStyle={S.buttonTitle}
          onPress={() => panel.close()}
        />
        <Button look="answer" title={LANG.btn_join_now} style={S.button} titleStyle={S.buttonTitle} onPress={join} />
      </View>
    </View>
  );
}
JoinAgencyDialog.show = (props: JoinAgencyProps): Dlg => openCard(JoinAgencyDialog, props);
