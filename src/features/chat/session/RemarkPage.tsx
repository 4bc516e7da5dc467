import { type ReactNode, useRef, useState } from 'react';
import type { TextInput as Input } from 'react-native';
import { G, ke } from '../../../framework';
import { Text, TextInput, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import { ButtonShell, du, Icon, SlotHeader, useThisPage } from '../../../ui';
import { BACKGROUND, GREY_550, GREY_900, VIOLET_TEXT } from '../../../ui/colours';
import { noRing } from '../../../ui/layout';
import type { ScreenProps } from '../../../ui/screen';

interface Params {
  accountInfoCtrl: AccountInfoCtrl;
  remarkName?: string;
  /** The calling page, for the statistics. */
  position?: string;
}

const MOST_CHARACTERS = 15;

function save({ accountInfoCtrl: account, position }: Params, text: string, done: () => void): void {
  const { accountId } = account.data;
  const remarkName = text.trim();
  if (accountId === undefined) return;
  G.accCtrl.setNicknameRemark({ accountId: Number(accountId), remarkName }, () => {
    ke.MSG.show(G.LANG.edit_notes_success);
    account.setData({ remarkName });
    G.CChatListMgr?.updateUserRemarkName({ accountId, remarkName });
    ke.send('CChat_page_Remark', accountId);
    G.biCommunity.event('remark', { position });
    done();
  });
}

/** Sets a private name for another user, which nobody else sees. */
export default function RemarkPage({ route }: ScreenProps<Params>): ReactNode {
  const params = route.params;
  const [text, setText] = useState(params.remarkName ?? '');
  const { leave } = useThisPage();
  const field = useRef<Input>(null);
  const clear = (): void => {
    setText('');
    field.current?.focus();
  };
  return (
    <View style={{ flex: 1, backgroundColor: '#FFF' }}>
      <SlotHeader
        center={G.LANG.set_notes}
        right={
          <ButtonShell onPress={() => save(params, text, leave)}>
            <Text style={{ fontSize: du(28), color: VIOLET_TEXT, fontWeight: '600' }}>{G.LANG.party_btn_save}</Text>
          </ButtonShell>
        }
      />
      <View style={FIELD}>
        <TextInput
          ref={field}
          autoFocus
          value={text}
          maxLength={MOST_CHARACTERS}
          onChangeText={setText}
          aria-label={G.LANG.set_notes}
          placeholder={params.accountInfoCtrl.data.nickname}
          placeholderTextColor="#8d92a1"
          style={[{ flex: 1, height: '100%', fontSize: du(30), color: GREY_900 }, noRing]}
        />
        {!!text && (
          <ButtonShell aria-label={G.LANG.common_btn_del} hitSlop={du(16)} onPress={clear}>
            <Icon source="common_search_delete" size={du(32)} />
          </ButtonShell>
        )}
      </View>
      <Text
        style={{ alignSelf: 'flex-end', marginRight: du(40), marginTop: du(12), fontSize: du(24), color: GREY_550 }}
      >
        {`${text.length}/${MOST_CHARACTERS}`}
      </Text>
    </View>
  );
}
const FIELD = {
  flexDirection: 'row',
  alignItems: 'center',
  height: du(88),
  marginHorizontal: du(32),
  marginTop: du(32),
  paddingHorizontal: du(26),
  borderRadius: du(20),
  backgroundColor: BACKGROUND,
} as const;
