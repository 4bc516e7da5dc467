import type { ReactNode } from 'react';
import type { CircleColumn } from '../../../data/requests/circles';
import { G } from '../../../framework';
import { screen, Text, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { ButtonShell, CacheImage, du, Pages, useAnswer } from '../../../ui';
import { GREY_700 } from '../../../ui/colours';

const ON_A_PAGE = 5;
const LISTS = { 1: 'Notices', 2: 'HotActivity', 3: 'Raiders' } as const;
const LIST = 3;

function open({ id, name: title, type, style = 0, categoryId, postId, appView }: CircleColumn, circleId: Id): void {
  if (type === 1 && appView) G.moduleMgr.open('push', appView, { param: { circleId } });
  if (type === 2) G.moduleMgr.push('PostDetail', { param: { data: { id: postId } } });
  const list = type === LIST && LISTS[style as keyof typeof LISTS];
  if (list) G.moduleMgr.push(list, { param: { columnId: id, circleId, categoryId, type: LIST, title } });
  G.biCommunity.event('click_cus', { tab_name: title });
}

const Tag = ({ tag }: { tag?: number }): ReactNode => {
  const text = { 1: G.LANG.circle_guard_role, 2: G.LANG.circle_guard_role_rank }[tag ?? 0];
  if (!text) return null;
  return (
    <Text numberOfLines={1} style={TAG}>
      {text}
    </Text>
  );
};

/** The columns of a game's circle, five per page. */
export function CircleColumnGrid({ circleId }: { circleId: Id }): ReactNode {
  const { data: columns = [], reload } = useAnswer(() => G.APIClient.columnList({ circleId }));
  const visit = (column: CircleColumn): void => {
    open(column, circleId);
    // The visit may have removed a badge.
    reload();
  };
  const count = Math.ceil(columns.length / ON_A_PAGE);
  if (!count) return null;
  return (
    <View style={{ backgroundColor: '#FFF', paddingBottom: du(8) }}>
      <Pages
        pages={Array.from({ length: count }, (_, at) => columns.slice(at * ON_A_PAGE, (at + 1) * ON_A_PAGE))}
        renderPage={(page) => (
          <View style={ROW}>
            {page.map((column) => (
              <ButtonShell key={column.id} style={CELL} onPress={() => visit(column)}>
                <CacheImage source={{ uri: column.icon }} resizeMode="cover" style={ICON} />
                <Text numberOfLines={2} style={{ fontSize: du(23), color: GREY_700, textAlign: 'center' }}>
                  {column.name}
                </Text>
                <Tag tag={column.guardTag} />
              </ButtonShell>
            ))}
          </View>
        )}
      />
    </View>
  );
}
/** The badges extend above the icons. */
const ROW = { flexDirection: 'row', paddingHorizontal: du(20), paddingTop: du(16) } as const;
const CELL = { width: (screen.width - du(40)) / ON_A_PAGE, alignItems: 'center', gap: du(10) } as const;
const ICON = { width: du(80), height: du(80), borderRadius: du(24), overflow: 'hidden' } as const;
const TAG = {
  position: 'absolute',
  top: du(-4),
  left: '50%',
  maxWidth: du(110),
  paddingHorizontal: du(10),
  borderRadius: du(14),
  overflow: 'hidden',
  color: '#FFF',
  fontSize: du(17),
  lineHeight: du(28),
  backgroundColor: '#FF095A',
} as const;
