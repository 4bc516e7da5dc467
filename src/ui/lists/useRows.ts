import type { RefObject } from 'react';
import { useHear } from '../../framework/rx';
import { type FollowChange, relationAfter } from '../../model/account/follows';
import { type Id, isSame } from '../../model/ids';
import type { PagedListHandle } from './PagedList';

type List<Row> = RefObject<PagedListHandle<Row> | null>;

/** Updates the rows of a list after an event, which may come from a page above it. */
export const updateRows =
  <Row, Told>(list: List<Row>, after: (row: Row, told: Told) => Row) =>
  (told: Told): void =>
    list.current?.change((rows) => rows.map((row) => after(row, told)));

/** The same, and loads what the event has changed besides, such as the heat of a circle with a new member. */
export const renewRows =
  <Row, Told>(list: List<Row>, after: (row: Row, told: Told) => Row) =>
  (told: Told): void => {
    updateRows(list, after)(told);
    list.current?.renew();
  };

/** Updates rows of users when somebody changes their name or face, or the current user follows, unfollows or renames them. */
export function useFollowedRows<Field extends string, Row extends { [field in Field]?: number }>(
  list: List<Row>,
  idOf: (row: Row) => Id | undefined,
  field: Field,
): void {
  useHear({
    FOLLOW_CHANGED: updateRows(list, (row: Row, change: FollowChange) =>
      isSame(idOf(row), change.accountId) ? { ...row, [field]: relationAfter(row[field], change) } : row,
    ),
    CChat_page_Remark: () => list.current?.renew(),
    PERSON_CHANGED({ accountId, nickname, headImage }) {
      const isShown = () => list.current?.getData().some((row) => isSame(idOf(row), accountId));
      if ((nickname || headImage) && isShown()) list.current?.renew();
    },
  });
}
