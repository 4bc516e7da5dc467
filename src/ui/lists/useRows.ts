import type { RefObject } from 'react';
import { ke } from '../../framework';
import { useListener } from '../../framework/rx';
import { FOLLOW_EVENTS, type FollowChange, relationAfter } from '../../model/account/follows';
import { type Id, isSame } from '../../model/ids';
import type { PagedListHandle } from './PagedList';

type List<Row> = RefObject<PagedListHandle<Row> | null>;

/** Keeps the rows of a list in step with what the app's bus tells of them: the user may do it on a page above. */
export function useRows<Row, Told>(list: List<Row>, events: readonly string[], after: (row: Row, told: Told) => Row) {
  useListener(ke.emitter, events, (told: Told) => {
    list.current?.change((rows) => rows.map((row) => after(row, told)));
  });
}

/** Hears whom the user follows, and whom no longer, wherever they press. */
export const useFollows = (hear: (change: FollowChange) => void): void => useListener(ke.emitter, FOLLOW_EVENTS, hear);

/** Keeps the rows of people in step with whom the user follows. */
export function useFollowedRows<Field extends string, Row extends { [field in Field]?: number }>(
  list: List<Row>,
  idOf: (row: Row) => Id | undefined,
  field: Field,
): void {
  useRows<Row, FollowChange>(list, FOLLOW_EVENTS, (row, change) =>
    isSame(idOf(row), change.accountId) ? { ...row, [field]: relationAfter(row[field], change) } : row,
  );
}
