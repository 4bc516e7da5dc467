import { type ReactNode, useState } from 'react';
import type { OwnRole } from '../../../data/requests/circles';
import { G, ke } from '../../../framework';
import { Image, ScrollView, Text, View } from '../../../framework/rx';
import { type Id, isSame } from '../../../model/ids';
import { getUserBindRoleInfo, setShowRoleInfo, unBindRoleInfo } from '../../../model/rest/services';
import {
  ButtonShell,
  du,
  getBottomSpace,
  Icon,
  NavHeader,
  Nothing,
  Page,
  SkeletonRows,
  useAnswer,
  useSending,
  useThisPage,
} from '../../../ui';
import { GREY_400, GREY_550, GREY_900, LILAC_BACKGROUND, VIOLET_TEXT } from '../../../ui/colours';
import { Tools } from '../../../ui/dialogs/tools';
import { row } from '../../../ui/layout';
import { GameRank } from '../../../ui/people/medals';
import type { ScreenProps } from '../../../ui/screen';

const ONE_PRESS_MS = 1500;

interface Params {
  circleId: Id;
  roleId?: Id;
  groupId?: Id;
}
/** Selects the game character that the user shows in this circle. */
export default function CircleRole({ route }: ScreenProps<Params>): ReactNode {
  const { circleId, roleId, groupId } = route.params;
  const { data: roles = [], pending } = useAnswer(() => getUserBindRoleInfo(circleId), {
    skeleton: <SkeletonRows isCard />,
  });
  const isEmpty = !pending && !roles.length;
  const [chosen, choose] = useState(roleId);
  const show = (role: OwnRole): void => {
    G.biCommunity.event('toggle_role', { circle_id: circleId });
    setShowRoleInfo({ ...role, circleId }).then(
      () => {
        ke.send('BIND_ROLE', { role, circleId });
        choose(role.roleId);
      },
      () => {},
    );
  };
  const { leave } = useThisPage();
  const { isSending, send } = useSending();
  const askToUnbind = (): void => {
    const { whether_unbind: title, unbind_not_reward: content, confirm: yesText, cancel: noText } = G.LANG;
    const unbind = (): void => {
      const request = unBindRoleInfo(circleId).then(
        () => {
          G.biCommunity.event('unbind_success', { circle_id: circleId });
          ke.send('BIND_ROLE', { circleId, role: null });
          leave();
        },
        () => {},
      );
      send(request);
    };
    Tools.KeAlert({ title, content, yesText, noText, confirm: unbind });
  };
  return (
    <Page style={{ backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader navigation={G.moduleMgr} center={G.LANG.account_role} />
      {pending}
      {isEmpty && <Nothing />}
      {roles.length > 0 && (
        <ScrollView contentContainerStyle={LIST}>
          <View style={CARD}>
            {roles.map((role) => {
              const isOn = isSame(role.roleId, chosen);
              return (
                <ButtonShell
                  key={role.roleId}
                  role="radio"
                  aria-checked={isOn}
                  duration={ONE_PRESS_MS}
                  activeOpacity={1}
                  style={ROW}
                  onPress={() => show(role)}
                >
                  <Text numberOfLines={1} style={{ fontSize: du(30), color: GREY_900 }}>
                    {role.roleName}
                  </Text>
                  {!!role.vip && role.vip !== 'null' && <GameRank groupId={groupId} rank={role.vip} />}
                  <View style={{ flex: 1 }} />
                  <Image
                    source={isOn ? 'img_icon_choose' : 'img_icon_unchoose'}
                    style={{ width: du(40), height: du(40) }}
                  />
                </ButtonShell>
              );
            })}
          </View>
          <ButtonShell disabled={isSending} style={[CARD, ROW]} onPress={askToUnbind}>
            <Image source="unbind_role" style={{ width: du(40), height: du(40) }} />
            <Text style={{ fontSize: du(28), color: GREY_550 }}>{G.LANG.what_not_my_account}</Text>
            <Text style={{ flex: 1, fontSize: du(28), color: VIOLET_TEXT, textAlign: 'right' }}>{G.LANG.unbind}</Text>
            <Icon source="common_next" size={du(26)} color={GREY_400} />
          </ButtonShell>
        </ScrollView>
      )}
    </Page>
  );
}
const LIST = { gap: du(24), padding: du(28), paddingBottom: du(28) + getBottomSpace() };
const CARD = { borderRadius: du(28), backgroundColor: '#FFF', paddingHorizontal: du(28) } as const;
const ROW = { ...row, gap: du(16), minHeight: du(108) } as const;
