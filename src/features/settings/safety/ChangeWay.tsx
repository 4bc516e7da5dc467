import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { ButtonShell, du, Icon, PageHeader } from '../../../ui';
import { GREY_550, GREY_900 } from '../../../ui/colours';
import { PaleGround } from '../../../ui/kit/PaleGround';

const WAYS = [
  {
    icon: 'mine_security_password',
    title: 'modify_account_password',
    hint: 'forgot_account_password',
    from: 'changeAccPW',
  },
  {
    icon: 'mine_security_account',
    title: 'modify_account_name',
    hint: 'modify_account_name_hint',
    from: 'changeAcc',
  },
] as const;

/** Asks whether to change only the name, or the password too. */
const ChangeWay = (): ReactNode => (
  <View style={{ flex: 1 }}>
    <PaleGround />
    <PageHeader navTitle={G.LANG.modify_account} />
    <Text role="heading" style={QUESTION}>
      {G.LANG.you_think}
    </Text>
    {WAYS.map(({ icon, title, hint, from }) => (
      <ButtonShell key={from} style={CARD} onPress={() => G.moduleMgr.push('AccountEdit', { param: { from } })}>
        <Icon source={icon} size={du(88)} />
        <View style={{ flex: 1, gap: du(8) }}>
          <Text numberOfLines={2} style={{ fontSize: du(32), fontWeight: 'bold', color: GREY_900 }}>
            {G.LANG[title]}
          </Text>
          <Text style={{ fontSize: du(24), color: GREY_550 }}>{G.LANG[hint]}</Text>
        </View>
        <Icon source="common_next" size={du(28)} color="#C8C8D4" />
      </ButtonShell>
    ))}
  </View>
);
export default ChangeWay;

const QUESTION = { margin: du(48), fontSize: du(44), lineHeight: du(60), fontWeight: 'bold', color: GREY_900 } as const;
const CARD = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(28),
  minHeight: du(168),
  marginHorizontal: 16,
  marginBottom: du(32),
  paddingHorizontal: du(32),
  paddingVertical: du(24),
  borderRadius: du(24),
  backgroundColor: '#FFF',
} as const;
