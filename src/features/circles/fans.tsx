import type { ReactNode } from 'react';
import { CFG_ID } from '../../data/messages';
import type { Fan } from '../../data/requests/circles';
import { G, ke } from '../../framework';
import { Text, View } from '../../framework/rx';
import type { Id } from '../../model/ids';
import { oneAtATime } from '../../model/oneAtATime';
import { removeFan } from '../../model/rest/services';
import { ActionSheet, Button, ButtonShell, CacheImage, du, openUser } from '../../ui';
import { GREY_550, GREY_900 } from '../../ui/colours';
import { disc, row } from '../../ui/layout';

interface PersonProps extends Fan {
  onRemove?: () => void;
}
/** A member of a circle, whom the owner can remove. */
export const Person = ({ accountId, nickname, signature, icon, onRemove }: PersonProps): ReactNode => (
  <View style={ROW}>
    <View style={{ flex: 1 }}>
      <ButtonShell aria-label={nickname} style={MAIN} onPress={() => openUser({ accountId })}>
        <CacheImage source={{ uri: icon }} resizeMode="cover" style={disc(96)} />
        <View style={{ flex: 1 }}>
          <Text numberOfLines={1} style={NAME}>
            {nickname}
          </Text>
          {!!signature && (
            <Text numberOfLines={1} style={{ fontSize: du(24), lineHeight: du(34), color: GREY_550 }}>
              {signature}
            </Text>
          )}
        </View>
      </ButtonShell>
    </View>
    {onRemove && <Button look="outlined" title={G.LANG.remove} style={{ height: du(58) }} onPress={onRemove} />}
  </View>
);

interface Removal {
  circleId: Id;
  name?: string;
  fan: Fan;
  fans?: readonly Fan[];
  onGone: () => void;
  /** Called if the member had already left. */
  onLate: () => void;
}
const { CIRCLE_USER_NOT_FOLLOW } = CFG_ID.c_msgCode;

const once = oneAtATime();
export function askToRemove({ circleId, name, fan, fans, onGone, onLate }: Removal): void {
  const { confirm_remove_title, confirm_remove_fans_content, removed_fans, api_error_code_309 } = G.LANG;
  const remove = (): void => {
    const fanAccountIds = fans?.map(({ accountId }) => accountId);
    const { accountId } = fan;
    once(`${circleId} ${accountId}`, () => removeFan({ circleId, accountId, fanAccountIds }).then(() => true)).then(
      (isDone) => {
        if (!isDone) return;
        G.biCommunity.event('remove_fan', { circle_name: name });
        onGone();
        ke.MSG.show(removed_fans);
      },
      (error: { status?: number }) => {
        if (error.status !== CIRCLE_USER_NOT_FOLLOW) return;
        ke.quietly(error);
        onLate();
        ke.MSG.show(api_error_code_309);
      },
    );
  };
  ActionSheet.show({
    title: ke.STR.placeholder(confirm_remove_fans_content, { name: fan.nickname }),
    actions: [{ title: confirm_remove_title, isDestructive: true, onPress: remove }],
  });
}

const ROW = { ...row, gap: du(20), minHeight: du(136) } as const;
const MAIN = { ...row, gap: du(20) } as const;
const NAME = { fontSize: du(30), lineHeight: du(40), fontWeight: '600', color: GREY_900 } as const;
