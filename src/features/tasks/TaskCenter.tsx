import { useNavigation } from '@react-navigation/native';
import { type ReactNode, useEffect, useState } from 'react';
import type { ScreenProps } from '../../app/navigation/ModuleMgr';
import { G, ke } from '../../framework';
import { FlatList, Image, LinearGradient, Text, useEvents, View } from '../../framework/rx';
import type { ActBoxDlyCtrl, GroTaskCtrl, TaskCtrl } from '../../model/growth/tasks';
import { CBtnShell, CTab, transformSize as du, KeComps, NavHeader, Pag } from '../../ui';
import { FAINT, INK, PALE } from '../../ui/colours';
import { startTask } from './jumps';
import { findNew } from './newTasks';
import { Rules } from './Rules';
import { inviteRating } from './rating';

enum Status {
  open = 0,
  done = 1,
  claimed = 2,
}
const SECOND_MS = 1000;
const GREAT_BOX = 70;
const CHANGED = 'ON_UPDATE_MB_MAP';

type Task = TaskCtrl | GroTaskCtrl;

/** How long until the day of the server ends. */
function TimeLeft(): ReactNode {
  const [left, setLeft] = useState('');
  useEffect(() => {
    let isHere = true;
    let timer: ke.Timer | undefined;
    G.dataInfoCtrl.getSysTime(() => {
      if (!isHere) return;
      const { sysNowtime, dlyUpateTime } = G.dataInfoCtrl.data;
      const end = Date.now() + Number(dlyUpateTime) - Number(sysNowtime);
      timer = ke.setInterval(() => setLeft(G.formatSecond(Math.max(0, end - Date.now()) / SECOND_MS)), SECOND_MS);
    });
    return () => {
      isHere = false;
      ke.clearInterval(timer);
    };
  }, []);
  if (G.appInfo.isCN || !left) return null;
  return <Text style={RESET}>{ke.STR.placeholder(G.LANG.activity_reset, { time: left })}</Text>;
}

function pressBox({ data }: ActBoxDlyCtrl, position: number): void {
  const { id: taskId, status, rewards, name } = data;
  if (status === Status.open) return void G.modal.show('taskRewards', { rewards, name });
  if (status !== Status.done) return;
  G.actBoxDlyCtrl.receive({ taskId }, () => {
    G.biCommunity.event('task_reward', { reward_class: position + 1 });
    const onClose = () => Number(rewards?.[0]?.count) === GREAT_BOX && void inviteRating('70活跃度宝箱');
    G.modal.show('taskRewards', { rewards, onClose });
    G.UserInfoService.updateUserInfo();
  });
}

function Box({ box, position }: { box: ActBoxDlyCtrl; position: number }): ReactNode {
  const { id, name, status, icon, iconLock, iconUnlock, actNumber = 0 } = box.data;
  // A box that can be opened moves.
  const [[moving] = []] = (iconLock ?? []) as [string?][];
  const isReached = actNumber >= Number(id);
  return (
    <CBtnShell aria-label={`${name} ${id}`} style={BOX} onPress={() => pressBox(box, position)}>
      {status === Status.done && moving ? (
        <Pag source={`dy/lb/${moving}.pag`} repeatCount={-1} style={BOX_PICTURE} />
      ) : (
        <Image
          source={`dy/lb/${status === Status.claimed ? iconUnlock : icon}.png`}
          resizeMode="contain"
          style={[BOX_PICTURE, status === Status.claimed && { opacity: 0.45 }]}
        />
      )}
      {status === Status.done && <View style={DOT} />}
      <Text style={[POINTS, isReached && REACHED]}>{id}</Text>
    </CBtnShell>
  );
}

/** The points of the day, and the boxes that they open. */
function Activity(): ReactNode {
  useEvents(G.actBoxDlyMgr, [CHANGED]);
  const boxes = G.actBoxDlyMgr.getMbs();
  const points = boxes[0]?.data.actNumber ?? 0;
  const last = Number(boxes.at(-1)?.data.id ?? 1);
  return (
    <View style={CARD}>
      <Text style={HEADING}>
        {`${G.LANG.activity_today} `}
        <Text style={{ color: '#6E82F9' }}>{points}</Text>
      </Text>
      <View style={BOXES}>
        {boxes.map((box, position) => (
          <Box key={String(box.data.id)} box={box} position={position} />
        ))}
      </View>
      <View style={TRACK}>
        <LinearGradient
          colors={['#A0ADFC', '#E9BCFD']}
          angle={90}
          style={{ height: '100%', borderRadius: du(6), width: `${Math.min(1, points / last) * 100}%` }}
        />
      </View>
    </View>
  );
}

interface Kind {
  key: 'daily' | 'growth';
  title: string;
  told: string;
}
const listOf = ({ key }: Kind) => (key === 'daily' ? G.taskMgr : G.groTaskMgr);

function claim({ data }: Task, { key, told }: Kind): void {
  const { id: taskId, title, rewards } = data;
  const claims = key === 'daily' ? G.taskCtrl : G.groTaskCtrl;
  claims.receive({ taskId }, () => {
    G.modal.show('taskRewards', { rewards });
    G.biCommunity.event('task_complete', { task_name: title, task_type: told, task_id: String(taskId) });
  });
}

function TaskRow({ task, kind, isNew }: { task: Task; kind: Kind; isNew?: boolean }): ReactNode {
  const { title, rewardInfo, icon, status, jumpTo } = task.data;
  const { get_gift, getted_gift, go_finish } = G.LANG;
  const isDone = status === Status.done;
  const label = isDone ? get_gift : status === Status.claimed ? getted_gift : go_finish;
  const press = () => (isDone ? claim(task, kind) : startTask(jumpTo, title));
  return (
    <View style={ROW}>
      <View>
        <Image source={`dy/task/${icon}.png`} resizeMode="contain" style={ICON} />
        {isNew && <Text style={NEW}>NEW</Text>}
      </View>
      <View style={{ flex: 1 }}>
        <Text numberOfLines={3} style={TITLE}>
          {title}
        </Text>
        <Text numberOfLines={2} style={REWARD}>
          {String(rewardInfo ?? '')}
        </Text>
      </View>
      {isDone ? (
        <KeComps.GradientBtn title={label} style={BUTTON} onPress={press} />
      ) : (
        <CBtnShell
          aria-label={label}
          disabled={status === Status.claimed}
          style={[BUTTON, QUIET, status === Status.claimed && { borderColor: '#DDD' }]}
          onPress={press}
        >
          <Text style={[BUTTON_TEXT, status === Status.claimed && { color: '#BBB' }]}>{label}</Text>
        </CBtnShell>
      )}
    </View>
  );
}

function TaskList({ kind }: { kind: Kind }): ReactNode {
  useEvents(listOf(kind), [CHANGED]);
  const [fresh, setFresh] = useState<ReadonlySet<unknown>>(new Set());
  const { key } = kind;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the kind is made anew whenever the page is drawn.
  useEffect(() => {
    const mark = () => {
      const tasks = listOf(kind).getSortMbs();
      void findNew(
        key === 'daily' ? 'day' : 'grow',
        tasks.map(({ data }) => data),
      ).then(setFresh);
    };
    const reload = () => listOf(kind).receiveList({}, mark, () => {});
    mark();
    const posts = ke.listener('PUBLISH_SUCCESS', reload);
    ke.keOn('PUBLISH_SUCCESS_EXPANDED', reload);
    return () => {
      posts.remove();
      ke.keOff('PUBLISH_SUCCESS_EXPANDED', reload);
    };
  }, [key]);
  return (
    <FlatList<Task>
      data={listOf(kind).getSortMbs()}
      keyExtractor={({ data }) => String(data.id)}
      renderItem={({ item }) => <TaskRow task={item} kind={kind} isNew={fresh.has(item.data.id)} />}
      ListEmptyComponent={<Text style={RESET}>{G.LANG.list_empty}</Text>}
      contentContainerStyle={{ paddingBottom: du(60) }}
      showsVerticalScrollIndicator={false}
    />
  );
}

/** What one can do today and altogether, and what it brings. */
export default function TaskCenter({ route, navigation }: ScreenProps): ReactNode {
  const screen = useNavigation();
  useEffect(() => {
    G.biCommunity.event('page_visit', { page_name: '任务中心', page_from: route.params?.from });
    G.actBoxDlyMgr.getRefMbs();
  }, [route.params?.from]);
  useEffect(
    () =>
      screen.addListener('focus', () => {
        G.taskMgr.receiveList({}, undefined, () => {});
        G.groTaskMgr.receiveList({}, undefined, () => {});
      }),
    [screen],
  );
  useEvents(G.taskMgr, [CHANGED]);
  useEvents(G.groTaskMgr, [CHANGED]);
  const marked = (title: string, tasks: readonly Task[]): string =>
    tasks.some(({ data }) => data.status === Status.done) ? `${title} •` : title;
  const kinds: Kind[] = [
    { key: 'daily', title: marked(G.LANG.everyday_task, G.taskMgr.getMbs()), told: '每日' },
    { key: 'growth', title: marked(G.LANG.growth_task, G.groTaskMgr.getMbs()), told: '成长' },
  ];
  return (
    <View style={{ flex: 1, backgroundColor: '#FFF' }}>
      <LinearGradient colors={['#DAD6FF', '#F6E9FF', '#FFF']} angle={180} style={GROUND} />
      <NavHeader
        navigation={navigation}
        center={G.LANG.task_center}
        bgColor="transparent"
        right={<Rules page="task" />}
      />
      <TimeLeft />
      <Activity />
      <CTab lazy routes={kinds} tabBarStyle={CLEAR} renderScene={({ route: kind }) => <TaskList kind={kind} />} />
    </View>
  );
}

const GROUND = { position: 'absolute', top: 0, left: 0, right: 0, height: du(560) } as const;
const CLEAR = { backgroundColor: 'transparent' };
const RESET = { fontSize: du(24), color: FAINT, textAlign: 'center', marginVertical: du(12) } as const;
const CARD = {
  margin: du(32),
  marginTop: du(16),
  padding: du(28),
  borderRadius: du(28),
  backgroundColor: '#FFF',
  boxShadow: '0 6px 20px rgba(127,118,226,0.14)',
} as const;
const HEADING = { fontSize: du(32), fontWeight: '700', color: INK } as const;
const BOXES = { flexDirection: 'row', marginTop: du(20) } as const;
const BOX = { flex: 1, alignItems: 'center' } as const;
const BOX_PICTURE = { width: du(84), height: du(84) };
const DOT = {
  position: 'absolute',
  top: 0,
  right: du(8),
  width: du(14),
  height: du(14),
  borderRadius: du(7),
  backgroundColor: '#FF5051',
} as const;
const POINTS = { fontSize: du(24), fontWeight: '700', color: PALE, marginTop: du(8) } as const;
const REACHED = { color: '#6E82F9' };
const TRACK = {
  height: du(12),
  borderRadius: du(6),
  marginTop: du(12),
  backgroundColor: '#EBECED',
  overflow: 'hidden',
} as const;
const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(24),
  paddingHorizontal: du(32),
  paddingVertical: du(24),
} as const;
const ICON = { width: du(94), height: du(94) };
const TITLE = { fontSize: du(30), lineHeight: du(42), fontWeight: '600', color: INK } as const;
const REWARD = { fontSize: du(24), lineHeight: du(34), color: FAINT, marginTop: du(4) };
const BUTTON = { height: du(60), minWidth: du(130), borderRadius: du(30) };
const QUIET = {
  alignItems: 'center',
  justifyContent: 'center',
  paddingHorizontal: du(20),
  borderWidth: 1,
  borderColor: '#9B98FD',
} as const;
const BUTTON_TEXT = { fontSize: du(26), color: '#8783F4', fontWeight: '600' } as const;
const NEW = {
  position: 'absolute',
  top: du(-10),
  right: du(-14),
  paddingHorizontal: du(8),
  lineHeight: du(26),
  borderRadius: du(13),
  overflow: 'hidden',
  color: '#FFF',
  fontSize: du(16),
  fontWeight: '700',
  backgroundColor: '#FF5F5F',
} as const;
