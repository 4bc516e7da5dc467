import { type ComponentProps, type ReactElement, type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import { useData, useHear, View } from '../../../framework/rx';
import type { PersonalInfoCtrl } from '../../../model';
import { du, useAnswer } from '../../../ui';
import { StickyPanel } from './StickyPanel';

type PanelProps = ComponentProps<typeof G.CSecretFriends>;
type Relations = PanelProps['operCtrl'];

const WITH_SEATS = 1;

/** The relations of the person whose page is open; asked for again whenever they have changed. */
export function useRelations({ accountInfoCtrl: account }: PersonalInfoCtrl): {
  relations: Relations;
  /** Stands in their place until they are known. */
  pending?: ReactElement;
} {
  const [relations] = useState(() =>
    G.createEmitter<Relations['data']>({ list: [], seatCount: {}, withFriendCtrl: {} }),
  );
  const targetAccountId = Number(account.data.accountId);
  const { reload, pending } = useAnswer(
    () =>
      new Promise<void>((done, fail) => {
        const { intimacyRelationMgr: mgr } = G;
        const take = () => {
          // The manager forgets them with the next pair that is asked for.
          const list = mgr.getCurAllIntimacyRelationInfo().map(({ data }) => ({ ...data }));
          relations.setData({ list, seatCount: mgr.getCurIntimacyRelationCount() });
          done();
        };
        mgr.refreshIntimacyRelationInfo({ targetAccountId, type: WITH_SEATS }, take, fail);
      }),
  );
  // The other side accepts and ends relations, too.
  useHear({ CSecretFriends_request: reload, UPDATE_INIMACY_RELATION: reload });
  return { relations, pending };
}

/** The tab with a person's close friends. */
export function CloseFriends({ pending, ...props }: PanelProps & { pending?: ReactElement }): ReactNode {
  return (
    <StickyPanel>
      <View style={{ paddingTop: du(20) }}>{pending ?? <G.CSecretFriends {...props} />}</View>
    </StickyPanel>
  );
}

/** As long as the reader is nothing to the person. */
export function BecomeClose({ relations, person }: { relations: Relations; person: PersonalInfoCtrl }): ReactNode {
  useData(relations, ['list', 'withFriendCtrl']);
  const { list = [], withFriendCtrl } = relations.data;
  if (list.length && withFriendCtrl?.intimacyType) return null;
  return <G.CBtn_BeCloseFriends personalInfoCtrl={person} />;
}
