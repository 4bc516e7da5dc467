import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Text, useData } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import { ButtonShell, du } from '../../../ui';
import { DIVIDER, GREY_900 } from '../../../ui/colours';
import { centred } from '../../../ui/layout';
import { banActions } from './superAdmin';

interface Props {
  accountInfoCtrl: AccountInfoCtrl;
  /** Closes the menu that contains the rows. */
  close: () => void;
}
/** The bans that administrators can impose on a user, as rows of a menu. */
export function BanRows({ accountInfoCtrl, close }: Props): ReactNode {
  useData(G.superAdminCtrl, ['isBanUser', 'isBanCommunity', 'isBanPvt']);
  return banActions(accountInfoCtrl).map(({ title, onPress }) => (
    <ButtonShell
      key={title}
      style={ROW}
      onPress={() => {
        close();
        onPress?.();
      }}
    >
      <Text style={{ fontSize: 15, color: GREY_900 }}>{title}</Text>
    </ButtonShell>
  ));
}
const ROW = {
  height: du(90),
  ...centred,
  borderTopWidth: 1,
  borderTopColor: DIVIDER,
} as const;
