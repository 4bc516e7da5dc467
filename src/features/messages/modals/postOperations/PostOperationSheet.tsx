import type { ReactNode } from 'react';
import { G, ke } from '../../../../framework';
import { Text, TouchableOpacity, View } from '../../../../framework/rx';
import { transformSize as du, SlidingPanel } from '../../../../ui';
import { HAZE, TEXT } from '../../../../ui/colours';
import { labelOf, perform, type Scene } from './operations';
import { type OperatedPost, type Operation, operationsOf, type Place, type Viewer } from './rights';

interface SheetProps extends Place, Pick<Scene, 'sharePress' | 'navigation' | 'isNav'> {
  visible?: boolean;
  close: () => void;
  postInfo?: OperatedPost;
  userInfo?: Viewer;
  change?: Scene['change'];
}

const ROW_HEIGHT = 50;
const GAP = 8;
const AFTER_CLOSE_MS = 500;

/** What the viewer may do with a post, as a sheet from below. */
export function PostOperationSheet(props: SheetProps): ReactNode {
  const { visible = false, close, postInfo: post, userInfo: viewer, change = () => {} } = props;
  if (!post || !viewer) return null;
  const operations = operationsOf(post, viewer, props);
  const choose = (operation: Operation): void => {
    // The sheet can still be touched on its way out.
    if (!visible) return;
    const run = () => perform(operation, { ...props, post, viewer, change });
    // Sharing takes the place of this sheet by itself.
    if (operation === 'share') return run();
    close();
    ke.setTimeout(run, AFTER_CLOSE_MS);
  };
  return (
    <SlidingPanel
      open={visible}
      close={close}
      type="vertical"
      height={(operations.length + 1) * ROW_HEIGHT + GAP}
      boxStyle={{ borderTopLeftRadius: 18, borderTopRightRadius: 18, overflow: 'hidden' }}
    >
      {operations.map((operation) => (
        <Row key={operation} title={labelOf(operation, post)} onPress={() => choose(operation)} />
      ))}
      <View style={{ width: '100%', height: GAP, backgroundColor: HAZE }} />
      <Row title={G.LANG.cancel} onPress={close} />
    </SlidingPanel>
  );
}

const Row = ({ title, onPress }: { title: string; onPress: () => void }): ReactNode => (
  <TouchableOpacity accessibilityRole="button" style={ROW} onPress={onPress}>
    <Text style={{ fontSize: du(30), color: TEXT }}>{title}</Text>
  </TouchableOpacity>
);
const ROW = {
  width: '100%',
  height: ROW_HEIGHT,
  alignItems: 'center',
  justifyContent: 'center',
  borderBottomWidth: 0.5,
  borderBottomColor: '#EFEFF5',
} as const;
