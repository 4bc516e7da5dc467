import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { Text, useData, useWayOut, View } from '../../../framework/rx';
import { debounce } from '../../../model/debounce';
import { ButtonShell, du, Icon, LABELS } from '../../../ui';
import { GREY_700 } from '../../../ui/colours';
import { centred, spread } from '../../../ui/layout';
import { getIntimacyRelationInfoFromCache } from '../pair/records';
import { RelationshipDialog } from '../RelationshipDialog';
import { DissolveDialog } from './Dissolve';
import type { SpaceProps } from './look';

const { INTIMACY_DISCONNECT_SUCCESS } = CFG_ID.c_msgCode;
const CHAT_MS = 1000;
const BURST_MS = 500;
const TITLES = {
  1: 'close_friend_space_3',
  2: 'close_friend_space_2',
  3: 'close_friend_space_1',
  4: 'close_friend_space',
} as const;

/** Data about the relation, for the statistics. */
export function relationFacts(accountId: number | string) {
  const { intimacyType, relationId, intimacyId } = getIntimacyRelationInfoFromCache(accountId);
  return { relation_type: intimacyType, relation_id: relationId, intimacy_id: intimacyId };
}

function dissolve(accountId: number | string, close: () => void): void {
  const ended = () => {
    ke.MSG.show(INTIMACY_DISCONNECT_SUCCESS);
    G.biCommunity.event('lifted_relation', relationFacts(accountId));
    close();
    ke.send('UPDATE_INIMACY_RELATION', { accountId });
    ke.setTimeout(() => {
      ke.send('ONFRESH_SEND_CHAT_MSG');
      ke.send('UPDATE_INTIMACY_GUIDE_TYPE');
    }, CHAT_MS);
  };
  ke.waitFor(
    (...answered) => G.intimacyRelationMgr.deleteIntimacyRelation({ targetAccountId: accountId }, ...answered),
    ended,
  );
}

interface OptionsProps extends SpaceProps {
  operCtrl: ke.Emitter<{ show: boolean }>;
}
export function HeaderOptions({ operCtrl, intimacyCtrl, close }: OptionsProps & { close: () => void }): ReactNode {
  useData(operCtrl, ['show']);
  const { otherAccountInfoCtrl: other, isConfirm } = intimacyCtrl.data;
  const [askToDissolve] = useState(() =>
    debounce(() => {
      DissolveDialog.show({ onConfirm: () => dissolve(other?.data.accountId ?? '', close) });
    }, BURST_MS),
  );
  const hide = () => operCtrl.setData({ show: false });
  useWayOut(hide, !!operCtrl.data.show);
  if (!operCtrl.data.show) return null;
  const options = [
    { title: G.LANG.intimacy_how_play, choose: () => void RelationshipDialog.show() },
    ...(isConfirm ? [{ title: G.LANG.intimacy_disconnect, choose: askToDissolve }] : []),
  ];
  return (
    <>
      <Pressable aria-hidden tabIndex={-1} style={StyleSheet.absoluteFill} onPress={hide} />
      <View role="menu" style={MENU}>
        <View style={POINTER} />
        {options.map(({ title, choose }) => (
          <ButtonShell
            key={title}
            role="menuitem"
            hitSlop={du(8)}
            style={OPTION}
            onPress={() => {
              hide();
              choose();
            }}
          >
            <Text style={{ fontSize: du(28), color: GREY_700 }}>{title}</Text>
          </ButtonShell>
        ))}
      </View>
    </>
  );
}

export function SpaceHeader({
  intimacyCtrl,
  operCtrl,
  onPressClose,
}: OptionsProps & { onPressClose: () => void }): ReactNode {
  const { isConfirm, intimacyType } = intimacyCtrl.data;
  const title = isConfirm && TITLES[intimacyType as keyof typeof TITLES];
  return (
    <View style={HEADER}>
      <ButtonShell aria-label={LABELS.close} style={ICON} onPress={onPressClose}>
        <Icon source="common_close" size={du(40)} color="#FFF" />
      </ButtonShell>
      <Text role="heading" style={{ fontSize: du(36), fontWeight: '700', color: '#FFF' }}>
        {G.LANG[title || 'intimacy_close_relation']}
      </Text>
      <ButtonShell aria-label={G.LANG.more} style={ICON} onPress={() => operCtrl.setData({ show: true })}>
        <Icon source="common_more" size={du(44)} color="#FFF" />
      </ButtonShell>
    </View>
  );
}

const HEADER = {
  height: du(112),
  ...spread,
} as const;
const ICON = { width: du(112), height: du(112), ...centred } as const;
const MENU = {
  position: 'absolute',
  top: du(96),
  right: du(20),
  paddingVertical: du(10),
  borderRadius: du(24),
  backgroundColor: '#FFF',
  boxShadow: '0 8px 28px rgba(60,40,90,0.2)',
} as const;
/** Points at the button that has opened the menu. */
const POINTER = {
  position: 'absolute',
  top: -du(13),
  right: du(22),
  width: 0,
  height: 0,
  borderLeftWidth: du(14),
  borderRightWidth: du(14),
  borderBottomWidth: du(14),
  borderLeftColor: 'transparent',
  borderRightColor: 'transparent',
  borderBottomColor: '#FFF',
} as const;
const OPTION = { height: du(80), paddingHorizontal: du(36), justifyContent: 'center' } as const;
