import type { ReactNode } from 'react';
import { useHear } from '../../framework/rx';
import { getRecommendFocusOn } from '../../model/rest/services';
import { useAnswer } from '../../ui';
import { MaybeLikeBlock } from './MaybeLike';
import { afterFollowing, type Person } from './people';

async function ask(): Promise<{ people: readonly Person[] }> {
  const people = await getRecommendFocusOn();
  return { people: people.map((person) => ({ ...person, followStatus: 0 })) };
}

/** Suggests users to follow on pages that are still empty. */
export function PeopleToFollow(): ReactNode {
  const { data, change } = useAnswer(ask);
  useHear({
    FOLLOW_CHANGED: (follow) =>
      change(({ people }) => ({ people: people.map((person) => afterFollowing(person, follow)) })),
  });
  return <MaybeLikeBlock data={data?.people ?? []} />;
}
