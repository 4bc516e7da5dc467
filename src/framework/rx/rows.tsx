import { type ReactNode, useMemo } from 'react';
import type { ListRenderItem, ListRenderItemInfo } from 'react-native';
import { LOG } from '../core';
import { Boundary } from './Boundary';

const log = LOG.create('lists');
const tell = (error: unknown): void => log.error('A row could not be drawn', error);

function Drawn<Row>({ draw, info }: { draw: ListRenderItem<Row>; info: ListRenderItemInfo<Row> }): ReactNode {
  return draw(info);
}

/** A row that fails to render is left out of its list; the others stay. */
export const useRowsApart = <Row,>(draw: ListRenderItem<Row> | null | undefined): ListRenderItem<Row> | undefined =>
  useMemo(
    () =>
      draw
        ? (info) => (
            <Boundary of={info.item} onFault={tell}>
              <Drawn draw={draw} info={info} />
            </Boundary>
          )
        : undefined,
    [draw],
  );
