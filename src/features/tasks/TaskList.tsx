import { type ReactNode, useRef, useState } from 'react';
import { worded } from '../../data';
import { G, ke } from '../../framework';
import { Image, Text, useData, useHear, useListener, View } from '../../framework/rx';
import type { GroTaskCtrl, TaskCtrl } from '../../model/growth/tasks';
import { Button, du, type FetchPage, KeComps, PagedList, type PagedListHandle } from '../../ui';
import { GREY_550, GREY_900 } from '../../ui/colours';
import { row } from '../../ui/layout';
import { modal } from '../../ui/panels/modal';
import { startTask } from './jumps';
import { findNew } from './newTasks';
import { CHANGED, loadTasks, Status } from './status';

type Task = TaskCtrl | GroTaskCtrl;
/** All tasks arrive at once, so there is never a second page. */
const WHOLE_LIST = 9999;

const KINDS = {
  daily: { told: '每日', prefix: 'day' },
  growth: { told: '成长', prefix: 'grow' },
} as const;
export type Kind = keyof typeof KINDS;
export const tasksOf = (kind: Kind) => (kind === 'daily' ? G.taskMgr : G.groTaskMgr);

function claim({ data }: Task, kind: Kind): void {
  const { id: taskId, title, rewards } = data;
  const claims = kind === 'daily' ? G.taskCtrl : G.groTaskCtrl;
  const claimed = () => {
    loadTasks();
    modal.show('taskRewards', { rewards });
    const { told: task_type } = KINDS[kind];
    G.biCommunity.event('task_complete', { task_name: title, task_type, task_id: String(taskId) });
  };
  // The user may have claimed it on another phone.
  ke.waitFor((...answered) => claims.receive({ taskId }, ...answered), claimed, loadTasks);
}

/** The tasks with buttons to start them or to claim their reward. */
export function TaskList({ kind }: { kind: Kind }): ReactNode {
  const tasks = tasksOf(kind);
  const list = useRef<PagedListHandle<Task>>(null);
  const [fresh, setFresh] = useState<ReadonlySet<string>>(new Set());
  useListener(tasks, [CHANGED], () => list.current?.updateData(tasks.getSortMbs()));
  const reload = () => list.current?.refreshWithOutAnimate();
  useHear({ PUBLISH_SUCCESS: reload, PUBLISH_SUCCESS_EXPANDED: reload });
  const isKnown = useRef(tasks.getMbs().length > 0);
  const fetch: FetchPage<Task> = (_page, ok, fail) => {
    const show = () => {
      const all: Task[] = tasks.getSortMbs();
      const records = all.map(({ data }) => data);
      void findNew(KINDS[kind].prefix, records).then(setFresh);
      ok(all, WHOLE_LIST);
    };
    if (!isKnown.current) return tasks.receiveList({}, show, fail);
    // Cached tasks are shown at first, as the page is already loading them.
    isKnown.current = false;
    show();
  };
  return (
    <PagedList<Task>
      ref={list}
      firstShowSpinner={false}
      onFetch={fetch}
      renderItem={({ item }) => <TaskRow task={item} kind={kind} isNew={fresh.has(String(item.data.id))} />}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={{ paddingTop: du(16) }}
    />
  );
}

/** Lines end between the rewards, not between a name and its number. */
const unbroken = (rewards: string): string =>
  rewards.replaceAll(/\S+(?: \S+)* × \d+/g, (reward) => reward.replaceAll(' ', '\u00a0'));

function TaskRow({ task, kind, isNew }: { task: Task; kind: Kind; isNew: boolean }): ReactNode {
  // The user may finish it on another phone.
  useData(task, ['title', 'rewardInfo', 'icon', 'status', 'jumpTo']);
  const { title = '', rewardInfo, icon, status, jumpTo } = task.data;
  const { get_gift, getted_gift, go_finish } = G.LANG;
  return (
    <View style={ROW}>
      <KeComps.KeBadge type="text" text="NEW" visible={isNew}>
        <Image source={`dy/task/${icon}.png`} resizeMode="contain" style={{ width: du(94), height: du(94) }} />
      </KeComps.KeBadge>
      <View style={{ flex: 1 }}>
        <Text numberOfLines={3} style={TITLE}>
          {worded(title)}
        </Text>
        <Text numberOfLines={2} style={REWARD}>
          {unbroken(String(rewardInfo ?? ''))}
        </Text>
      </View>
      {status === Status.done ? (
        <Button title={get_gift} style={BUTTON} onPress={() => claim(task, kind)} />
      ) : (
        <Button
          look={status === Status.claimed ? 'done' : 'quiet'}
          title={status === Status.claimed ? getted_gift : go_finish}
          disabled={status === Status.claimed}
          style={BUTTON}
          onPress={() => startTask(jumpTo, title)}
        />
      )}
    </View>
  );
}

const ROW = {
  ...row,
  gap: du(20),
  marginHorizontal: du(32),
  marginBottom: du(16),
  padding: du(24),
  borderRadius: du(28),
  backgroundColor: '#FFF',
} as const;
const TITLE = { fontSize: du(30), lineHeight: du(42), fontWeight: '600', color: GREY_900 } as const;
const REWARD = { fontSize: du(22), lineHeight: du(32), color: GREY_550, marginTop: du(4) };
const BUTTON = { height: du(60), minWidth: du(146), paddingHorizontal: du(20) };
