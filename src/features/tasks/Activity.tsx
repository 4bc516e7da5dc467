import { type ReactNode, useEffect, useState } from 'react';
import { SECOND_MS } from '../../data/durations';
import { G, ke } from '../../framework';
import { Image, Text, useEvents, View } from '../../framework/rx';
import { UserInfoService } from '../../model/account/userInfoService';
import { leftOfDay } from '../../model/growth/day';
import type { ActBoxDlyCtrl } from '../../model/growth/tasks';
import { AnimationAdapter, ButtonShell, du, KeComps } from '../../ui';
import { GREY_550, GREY_800, SOFT_GRADIENT } from '../../ui/colours';
import { centred, disc, row } from '../../ui/layout';
import { modal } from '../../ui/panels/modal';
import { CARD, HEADING } from './GrowthPage';
import { inviteRating } from './rating';
import { CHANGED, loadTasks, Status } from './status';

const GREAT_BOX = 70;

/** The time until the server's day ends, and unclaimed rewards with it; in China only that they do. */
export function TimeLeft(): ReactNode {
  const [left, setLeft] = useState('');
  useEffect(() => {
    let isHere = true;
    let timer: ke.Timer | undefined;
    const count = (): void => {
      if (!isHere) return;
      timer = ke.setInterval(() => setLeft(G.formatSecond(Math.max(0, leftOfDay()) / SECOND_MS)), SECOND_MS);
    };
    G.dataInfoCtrl.getSysTime(count, ke.quietly);
    return () => {
      isHere = false;
      ke.clearInterval(timer);
    };
  }, []);
  if (!left) return null;
  const { activity_reset, activity_claim } = G.LANG;
  return (
    <Text style={RESET}>{G.appInfo.isCN ? activity_claim : ke.STR.placeholder(activity_reset, { time: left })}</Text>
  );
}

/** Today's points, and the reward boxes that they open. */
export function Activity(): ReactNode {
  useEvents(G.actBoxDlyMgr, [CHANGED]);
  const boxes = G.actBoxDlyMgr.getMbs();
  const points = boxes[0]?.data.actNumber ?? 0;
  return (
    <View style={[CARD, { marginTop: du(16), marginBottom: du(32) }]}>
      <Text style={HEADING}>
        {`${G.LANG.activity_today} `}
        <Text style={REACHED}>{points}</Text>
      </Text>
      <View style={{ flexDirection: 'row', marginTop: du(20) }}>
        {boxes.map((box, position) => (
          <Box
            key={String(box.data.id)}
            box={box}
            position={position}
            before={Number(boxes[position - 1]?.data.id ?? 0)}
            isLast={position === boxes.length - 1}
          />
        ))}
      </View>
    </View>
  );
}

function press({ data }: ActBoxDlyCtrl, position: number): void {
  const { id: taskId, status, rewards, name } = data;
  if (status === Status.open) return void modal.show('taskRewards', { rewards, name });
  if (status !== Status.done) return;
  const claimed = () => {
    loadTasks();
    G.biCommunity.event('task_reward', { reward_class: position + 1 });
    const onClose = () => Number(rewards?.[0]?.count) === GREAT_BOX && void inviteRating('70活跃度宝箱');
    modal.show('taskRewards', { rewards, onClose });
    UserInfoService.updateUserInfo();
  };
  // The user may have claimed it on another phone.
  ke.waitFor((...answered) => G.actBoxDlyCtrl.receive({ taskId }, ...answered), claimed, loadTasks);
}

/** The progress line from the previous box to this one, and the start of the next; together they form one line. */
function Progress({
  needed,
  before,
  points,
  isLast,
}: {
  needed: number;
  before: number;
  points: number;
  isLast: boolean;
}) {
  const isReached = points >= needed;
  const share = isReached ? 1 : Math.max(0, points - before) / needed;
  return (
    <View style={{ ...row, marginTop: du(12), alignSelf: 'stretch' }}>
      <View style={[TRACK, !before && LEFT_END]}>
        <View style={{ height: '100%', width: `${share * 100}%`, backgroundColor: SKY }} />
      </View>
      <View style={[RING, isReached && { borderColor: SKY }]}>
        <Text style={{ fontSize: du(22), fontWeight: '700', color: GREY_800 }}>{needed}</Text>
      </View>
      <View style={[TRACK, isReached && { backgroundColor: SKY }, isLast && RIGHT_END]} />
    </View>
  );
}

interface BoxProps {
  box: ActBoxDlyCtrl;
  position: number;
  /** The points needed for the previous box. */
  before: number;
  isLast: boolean;
}
function Box({ box, position, before, isLast }: BoxProps): ReactNode {
  const { id, name, status, icon, iconLock, iconUnlock, actNumber = 0 } = box.data;
  // A box that can be opened is animated.
  const [[moving] = []] = (iconLock ?? []) as [string?][];
  const isClaimed = status === Status.claimed;
  return (
    <ButtonShell aria-label={name} style={{ flex: 1, alignItems: 'center' }} onPress={() => press(box, position)}>
      <KeComps.KeBadge visible={status === Status.done}>
        {status === Status.done && moving ? (
          <AnimationAdapter source={`dy/lb/${moving}.pag`} repeatCount={-1} style={PICTURE} />
        ) : (
          <Image
            source={`dy/lb/${isClaimed ? iconUnlock : icon}.png`}
            resizeMode="contain"
            style={[PICTURE, isClaimed && { opacity: 0.45 }]}
          />
        )}
      </KeComps.KeBadge>
      <Progress needed={Number(id)} points={actNumber} before={before} isLast={isLast} />
    </ButtonShell>
  );
}

const RESET = { fontSize: du(24), color: GREY_550, textAlign: 'center', marginVertical: du(12) } as const;
const PICTURE = { width: du(84), height: du(84) };
const SKY = SOFT_GRADIENT[0];
const TRACK = { flex: 1, height: du(8), backgroundColor: '#EBECED', overflow: 'hidden' } as const;
const LEFT_END = { borderTopLeftRadius: du(4), borderBottomLeftRadius: du(4) };
const RIGHT_END = { borderTopRightRadius: du(4), borderBottomRightRadius: du(4) };
const RING = { ...disc(56), ...centred, borderWidth: 2, borderColor: '#EBECED', backgroundColor: '#FFF' } as const;
const REACHED = { color: '#6E82F9' };
