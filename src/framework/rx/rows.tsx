import { type ReactNode, useMemo } from 'react';
import type { ListRenderItem, ListRenderItemInfo } from 'react-native';
import { LOG } from '../core';
import { Boundary } from './Boundary';

const log = LOG.create('lists');
const tell = (error: unknown): void => log.error('A row could not be drawn', error);

interface Apart {
  /** What the row shows: a change triggers another attempt. */
  of: unknown;
  children: ReactNode;
}
/** A row that fails to render is left out of its list; the others stay. */
export const RowApart = ({ of, children }: Apart): ReactNode => (
  <Boundary of={of} onFault={tell}>
    {children}
  </Boundary>
);

function Drawn<Row>({ draw, info }: { draw: ListRenderItem<Row>; info: ListRenderItemInfo<Row> }): ReactNode {
  return draw(info);
}

/** The same for all rows of a list. */
export const useRowsApart = <Row,>(draw: ListRenderItem<Row> | null | undefined): ListRenderItem<Row> | undefined =>
  useMemo(
    () =>
      draw
        ? (info) => (
            <RowApart of={info.item}>
              <Drawn draw={draw} info={info} />
            </RowApart>
          )
        : undefined,
    [draw],
  );
