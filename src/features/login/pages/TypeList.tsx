import type { ReactNode } from 'react';
import { worded } from '../../../data/lang/wording';
import { G, type ke } from '../../../framework';
import type { LoginType } from '../../../framework/requests/account';
import { Image, Text, useData, View } from '../../../framework/rx';
import { ButtonShell, du } from '../../../ui';
import { GREY_550, PINK } from '../../../ui/colours';
import { row, underBadge } from '../../../ui/layout';

interface TypeListProps {
  operCtrl: ke.Emitter<{ loginTypeList: LoginType[] }>;
  onPress_CLoginType_Item: (type: LoginType) => void;
}

/** The other login methods that the server offers. */
export function TypeList({ operCtrl, onPress_CLoginType_Item }: TypeListProps): ReactNode {
  useData(operCtrl, ['loginTypeList']);
  const { loginTypeList: types } = operCtrl.data;
  if (!types?.length) return null;
  return (
    <>
      <View style={OR}>
        <View style={LINE} />
        <Text style={NAME}>{worded('其他登录方式')}</Text>
        <View style={LINE} />
      </View>
      <View style={LIST}>
        {types.map((item) => (
          <ButtonShell
            key={item.type}
            aria-label={nameOf(item)}
            style={ITEM}
            onPress={() => onPress_CLoginType_Item(item)}
          >
            <Image source={item.icon || 'login_kesu'} resizeMode="contain" style={ICON} />
            {item.isRecentlyLogin && (
              <View style={underBadge}>
                <View style={BADGE}>
                  <Text numberOfLines={1} style={BADGE_TEXT}>
                    {G.LANG.last_login}
                  </Text>
                </View>
              </View>
            )}
            <Text numberOfLines={1} style={NAME}>
              {nameOf(item)}
            </Text>
          </ButtonShell>
        ))}
      </View>
    </>
  );
}
const nameOf = ({ name }: LoginType): string => (name && name !== 'account' ? name : worded('账号'));

const LIST = { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', marginBottom: du(20) } as const;
const ITEM = { alignItems: 'center', gap: du(6), marginHorizontal: du(28), marginVertical: du(12) } as const;
const OR = { ...row, gap: du(24), marginBottom: du(8) } as const;
const LINE = { flex: 1, height: 1, backgroundColor: '#DAD7F0' } as const;
const NAME = { fontSize: du(24), color: GREY_550 } as const;
const ICON = { width: du(76), height: du(77) };
const BADGE = {
  position: 'absolute',
  left: du(46),
  top: du(-12),
  minWidth: du(96),
  paddingHorizontal: du(12),
  height: du(34),
  justifyContent: 'center',
  borderRadius: du(17),
  borderBottomLeftRadius: du(4),
  backgroundColor: PINK,
} as const;
const BADGE_TEXT = { fontSize: du(20), color: '#FFF' };
