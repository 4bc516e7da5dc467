import { transformSize as du, registerStyles } from '../../../ui';

/** Named styles of the account rows: whoever shows such a row says by name how its value looks. */
export function accountRowSheet(): void {
  registerStyles({
    CUserAccSafe_Item_Title: { flexShrink: 1, maxWidth: '60%', fontSize: du(30), color: '#333' },
    CUserAccSafe_Item_Content: {
      flex: 1,
      marginLeft: du(24),
      marginRight: du(16),
      fontSize: du(28),
      textAlign: 'right',
      color: '#999',
    },
    CUserAccSafe_Item_Content__Red: { color: '#f54646' },
    CUserAccSafe_Item_Content__Blue: { color: '#7087ff' },
  });
}
