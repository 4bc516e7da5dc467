import { type ComponentProps, type ReactElement, type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import { useData, useHear, View } from '../../../framework/rx';
import type { PersonalInfoCtrl } from '../../../model';
import { createEmitter, du, useAnswer } from '../../../ui';
import { StickyPanel } from './StickyPanel';

type PanelProps = ComponentProps<typeof G.CloseFriends>;
type Relations = PanelProps['operCtrl'];

const WITH_SEATS = 1;

/** The relations of the profile's owner; reloaded when they change. */
export function useRelations({ accountInfoCtrl: account }: PersonalInfoCtrl): {
  relations: Relations;
  /** Shown until they are loaded. */
  pending?: ReactElement;
} {
  const [relations] = useState(() => createEmitter<Relations['data']>({ list: [], seatCount: {}, withFriendCtrl: {} }));
  const targetAccountId = Number(account.data.accountId);
  const { reload, pending } = useAnswer(
    () =>
      new Promise<void>((done, fail) => {
        const { intimacyRelationMgr: mgr } = G;
        const take = () => {
          // The manager replaces its list at the next request.
          const list = mgr.getCurAllIntimacyRelationInfo().map(({ data }) => ({ ...data }));
          relations.setData({ list, seatCount: mgr.getCurIntimacyRelationCount() });
          done();
        };
        mgr.refreshIntimacyRelationInfo({ targetAccountId, type: WITH_SEATS }, take, fail);
      }),
  );
  // The other user can also accept or end relations; the reader can rename the friends.
  useHear({
    CSecretFriends_request: reload,
    UPDATE_INIMACY_RELATION: reload,
    CChat_page_Remark: reload,
    WS_RECOONTED: reload,
  });
  return { relations, pending };
}

/** The tab with a user's relations. */
export function CloseFriends({ pending, ...props }: PanelProps & { pending?: ReactElement }): ReactNode {
  return (
    <StickyPanel>
      <View style={{ paddingTop: du(36) }}>{pending ?? <G.CloseFriends {...props} />}</View>
    </StickyPanel>
  );
}

/** Shown while the reader has no relation with the user. */
export function BecomeClose({ relations, person }: { relations: Relations; person: PersonalInfoCtrl }): ReactNode {
  useData(relations, ['list', 'withFriendCtrl']);
  const { list = [], withFriendCtrl } = relations.data;
  if (list.length && withFriendCtrl?.intimacyType) return null;
  return <G.BecomeCloseFriends personalInfoCtrl={person} />;
}
