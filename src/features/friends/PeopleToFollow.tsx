import type { ReactNode } from 'react';
import { useHear } from '../../framework/rx';
import { relationAfter } from '../../model/account/follows';
import { isSame } from '../../model/ids';
import { getRecommendFocusOn } from '../../model/rest/services';
import { useAnswer } from '../../ui';
import { MaybeLikeBlock } from './MaybeLike';
import type { Person } from './people';

const ask = async (): Promise<readonly Person[]> =>
  ((await getRecommendFocusOn<Person[] | undefined>()) ?? []).map((person) => ({ ...person, followStatus: 0 }));

/** Suggests users to follow on pages that are still empty. */
export function PeopleToFollow(): ReactNode {
  const { data: people = [], change } = useAnswer(ask);
  useHear({
    FOLLOW_CHANGED: (follow) =>
      change(
        people.map((person) =>
          isSame(person.accountId, follow.accountId)
            ? { ...person, followStatus: relationAfter(person.followStatus, follow) }
            : person,
        ),
      ),
  });
  return <MaybeLikeBlock data={people} />;
}
