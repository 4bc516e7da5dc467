import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../framework';
import { Image, Text, useEvents, View } from '../../framework/rx';
import type { ActBoxDlyCtrl } from '../../model/growth/tasks';
import { AnimationAdapter, CBtnShell, transformSize as du, KeComps } from '../../ui';
import { FAINT, PALE } from '../../ui/colours';
import { CARD, HEADING, Progress } from './GrowthPage';
import { inviteRating } from './rating';
import { CHANGED, Status } from './status';

const SECOND_MS = 1000;
const GREAT_BOX = 70;

/** How long until the day of the server ends. */
export function TimeLeft(): ReactNode {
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

/** The points of the day, and the boxes that they open. */
export function Activity(): ReactNode {
  useEvents(G.actBoxDlyMgr, [CHANGED]);
  useEffect(() => void G.actBoxDlyMgr.getRefMbs(), []);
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
          <Box key={String(box.data.id)} box={box} position={position} />
        ))}
      </View>
      <Progress share={points / Number(boxes.at(-1)?.data.id ?? 1)} />
    </View>
  );
}

function press({ data }: ActBoxDlyCtrl, position: number): void {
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
  const isClaimed = status === Status.claimed;
  return (
    <CBtnShell
      aria-label={`${name} ${id}`}
      style={{ flex: 1, alignItems: 'center' }}
      onPress={() => press(box, position)}
    >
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
      <Text style={[POINTS, actNumber >= Number(id) && REACHED]}>{id}</Text>
    </CBtnShell>
  );
}

const RESET = { fontSize: du(24), color: FAINT, textAlign: 'center', marginVertical: du(12) } as const;
const PICTURE = { width: du(84), height: du(84) };
const POINTS = { fontSize: du(24), fontWeight: '700', color: PALE, marginTop: du(8) } as const;
const REACHED = { color: '#6E82F9' };
