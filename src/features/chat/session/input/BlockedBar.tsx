import type { ReactNode } from 'react';
import { G } from '../../../../framework';
import { Text, View } from '../../../../framework/rx';
import { ButtonShell, du, LABELS } from '../../../../ui';
import { GREY_550, VIOLET_TEXT } from '../../../../ui/colours';
import { centred } from '../../../../ui/layout';
import type { Conversation } from '../Conversation';
import { whole } from '../look';
import { toggleShield } from '../shield';

/** Reminds the user that they have blocked the other one, who can't answer. */
export const BlockedBar = ({ chat }: { chat: Conversation }): ReactNode => (
  <View style={BAR}>
    <Text style={{ fontSize: du(26), color: GREY_550 }}>{LABELS.youBlocked}</Text>
    <ButtonShell hitSlop={du(20)} onPress={() => toggleShield(chat, chat.user.accountId, chat.isAnonymous)}>
      <Text style={{ fontSize: du(26), fontWeight: '600', color: VIOLET_TEXT }}>{G.LANG.cancel_shield}</Text>
    </ButtonShell>
  </View>
);
const BAR = { ...centred, flexDirection: 'row', gap: du(16), height: whole(80) } as const;
