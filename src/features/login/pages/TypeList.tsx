import type { ReactNode } from 'react';
import { G, type ke } from '../../../framework';
import { Image, Text, useData, View } from '../../../framework/rx';
import { ButtonShell, transformSize as du } from '../../../ui';
import { PINK } from '../../../ui/colours';
import type { LoginType } from '../account/requests';

interface TypeListProps {
  operCtrl: ke.Emitter<{ loginTypeList: LoginType[] }>;
  onPress_CLoginType_Item: (type: LoginType) => void;
}

/** The other ways to log in, as the server offers them. */
export function TypeList({ operCtrl, onPress_CLoginType_Item }: TypeListProps): ReactNode {
  useData(operCtrl, ['loginTypeList']);
  const { loginTypeList: types } = operCtrl.data;
  if (!types?.length) return null;
  return (
    <View style={LIST}>
      {types.map((item) => (
        <ButtonShell
          key={item.type}
          aria-label={item.name ?? 'account'}
          style={ITEM}
          onPress={() => onPress_CLoginType_Item(item)}
        >
          <Image source={item.icon || 'login_kesu'} resizeMode="contain" style={ICON} />
          {item.isRecentlyLogin && (
            <View style={BADGE}>
              <Text numberOfLines={1} style={BADGE_TEXT}>
                {G.LANG.last_login}
              </Text>
            </View>
          )}
        </ButtonShell>
      ))}
    </View>
  );
}

const LIST = { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', marginBottom: du(20) } as const;
const ITEM = { marginHorizontal: du(28), marginVertical: du(12) };
const ICON = { width: du(76), height: du(77) };
const BADGE = {
  position: 'absolute',
  left: du(46),
  top: du(-22),
  minWidth: du(96),
  paddingHorizontal: du(12),
  height: du(34),
  justifyContent: 'center',
  borderRadius: du(17),
  borderBottomLeftRadius: du(4),
  backgroundColor: PINK,
} as const;
const BADGE_TEXT = { fontSize: du(20), color: '#FFF' };
