import { type ReactNode, useState } from 'react';
import { G, ke } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import { ButtonShell, du, NameField, SlotHeader, useThisPage } from '../../../ui';
import { BACKGROUND, GREY_550, VIOLET_TEXT } from '../../../ui/colours';
import type { ScreenProps } from '../../../ui/screen';

interface Params {
  accountInfoCtrl: AccountInfoCtrl;
  remarkName?: string;
  /** The calling page, for the statistics. */
  position?: string;
}

const MOST_CHARACTERS = 15;

async function save({ accountInfoCtrl: account, position }: Params, text: string, done: () => void): Promise<void> {
  const { accountId } = account.data;
  if (accountId === undefined) return;
  const remark = { accountId: Number(accountId), remarkName: text.trim() };
  if (!(await ke.succeeds((...answered) => G.accCtrl.setNicknameRemark(remark, ...answered)))) return;
  ke.MSG.show(G.LANG.edit_notes_success);
  account.setData({ remarkName: remark.remarkName });
  G.chatListMgr?.updateUserRemarkName({ ...remark, accountId });
  ke.send('CChat_page_Remark', accountId);
  G.biCommunity.event('remark', { position });
  done();
}

/** Sets a private name for another user, which nobody else sees. */
export default function RemarkPage({ route }: ScreenProps<Params>): ReactNode {
  const params = route.params;
  const [text, setText] = useState(params.remarkName ?? '');
  const { leave } = useThisPage();
  return (
    <View style={{ flex: 1, backgroundColor: '#FFF' }}>
      <SlotHeader
        center={G.LANG.set_notes}
        right={
          <ButtonShell hitSlop={du(28)} onPress={() => save(params, text, leave)}>
            <Text style={{ fontSize: du(28), color: VIOLET_TEXT, fontWeight: '600' }}>{G.LANG.party_btn_save}</Text>
          </ButtonShell>
        }
      />
      <NameField
        value={text}
        maxLength={MOST_CHARACTERS}
        onChangeText={setText}
        aria-label={G.LANG.set_notes}
        placeholder={params.accountInfoCtrl.data.nickname}
        style={FIELD}
      />
      <Text
        style={{ alignSelf: 'flex-end', marginRight: du(40), marginTop: du(12), fontSize: du(24), color: GREY_550 }}
      >
        {`${text.length}/${MOST_CHARACTERS}`}
      </Text>
    </View>
  );
}
const FIELD = {
  marginHorizontal: du(32),
  marginTop: du(32),
  paddingHorizontal: du(26),
  borderRadius: du(20),
  backgroundColor: BACKGROUND,
} as const;
