import { useNavigation } from '@react-navigation/native';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { FlatList as List } from 'react-native';
import type { ScreenProps } from '../../app/navigation/ModuleMgr';
import { G, ke } from '../../framework';
import { FlatList, Image, LinearGradient, ScrollView, Text, useEvents, View } from '../../framework/rx';
import type { GradeCtrl } from '../../model/growth/grades';
import { CBtnShell, transformSize as du, KeComps, NavHeader } from '../../ui';
import { GREY, GROUND, INK, MUTED } from '../../ui/colours';
import { Rules } from './Rules';
import { inviteRating } from './rating';

const DONE = 1;
const CLAIMED = 2;
const BALL = du(132);
const SCROLL_MS = 300;
const BEFORE = 2;
const PROUD_OF = 4;

interface Points {
  grade?: number;
  requiredIntegral?: number;
  alreadyIntegral?: number;
  thresholdIntegral?: number;
}

function claim({ data }: GradeCtrl): void {
  const { id: grade, rewards } = data;
  G.gradeCtrl.receive({ grade }, () => {
    G.biCommunity.event('lv_reward', { lv: grade });
    const onClose = () => Number(grade) > PROUD_OF && void inviteRating('等级中心');
    G.modal.show('taskRewards', { rewards, isTask: false, onClose });
  });
}

interface BallProps {
  level: GradeCtrl;
  isReached: boolean;
  isChosen: boolean;
  onPress: () => void;
}
const Ball = ({ level: { data }, isReached, isChosen, onPress }: BallProps): ReactNode => (
  <CBtnShell aria-label={`Lv.${data.id}`} aria-selected={isChosen} style={CELL} onPress={onPress}>
    <LinearGradient
      colors={isChosen ? ['#E9BCFD', '#A0ADFC'] : isReached ? ['#E0E3FD', '#F8E7FD'] : [GROUND, GROUND]}
      angle={105}
      style={CIRCLE}
    >
      <Text style={[BALL_TEXT, { color: isChosen ? '#FFF' : isReached ? '#A1A6FF' : GREY }]}>{`Lv.${data.id}`}</Text>
    </LinearGradient>
    {data.status === DONE && <View style={DOT} />}
  </CBtnShell>
);

function Reward({ level }: { level: GradeCtrl }): ReactNode {
  const { id, status, rewards = [] } = level.data;
  const { get_gift, getted_gift, no_finish, grade_gift } = G.LANG;
  const label = status === DONE ? get_gift : status === CLAIMED ? getted_gift : no_finish;
  return (
    <View style={CARD}>
      <View style={HEAD}>
        <Text style={HEADING}>{`Lv.${id} ${grade_gift}`}</Text>
        <KeComps.GradientBtn
          title={label}
          disabled={status !== DONE}
          style={{ height: du(60), minWidth: du(150) }}
          onPress={() => claim(level)}
        />
      </View>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={{ gap: du(24) }}>
        {rewards.map(({ id: item = '', name, count }) => (
          <View key={item} style={{ width: du(150), alignItems: 'center' }}>
            <View style={TILE}>
              <Image source={`dy/item/${ke.STR.fill(item, '00000')}.png`} style={{ width: du(80), height: du(80) }} />
            </View>
            <Text numberOfLines={2} style={SMALL}>{`${name} x${count}`}</Text>
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

/** The levels, how far the next one is, and what each brings. */
export default function GradeCenter({ route, navigation }: ScreenProps): ReactNode {
  const screen = useNavigation();
  const strip = useRef<List<GradeCtrl>>(null);
  const [points, setPoints] = useState<Points>({});
  const [chosen, choose] = useState<number>();
  useEvents(G.gradeMgr, ['ON_UPDATE_MB_MAP']);
  useEffect(() => {
    G.biCommunity.event('page_visit', { page_name: '等级中心', page_from: route.params?.from });
  }, [route.params?.from]);
  useEffect(() => {
    let timer: ke.Timer | undefined;
    const load = (): void => {
      G.APIClient.getUserInfo<Points>({ isShowCenter: 1 }).then(
        (info) => {
          setPoints(info);
          G.gradeMgr.receiveList({}, () => {
            const at = G.gradeMgr.getMbs().findIndex(({ data }) => Number(data.id) === (info.grade || 1));
            choose(Math.max(0, at));
            const offset = Math.max(0, at - BEFORE) * BALL;
            timer = ke.setTimeout(() => strip.current?.scrollToOffset({ offset }), SCROLL_MS);
          });
        },
        () => {},
      );
    };
    const leave = screen.addListener('focus', load);
    return () => {
      leave();
      ke.clearTimeout(timer);
    };
  }, [screen]);

  const levels = G.gradeMgr.getMbs();
  const { grade = 1, requiredIntegral = 0, alreadyIntegral = 0, thresholdIntegral = 0 } = points;
  const level = chosen === undefined ? undefined : levels[chosen];
  const share = thresholdIntegral ? Math.min(1, alreadyIntegral / thresholdIntegral) : 0;
  const { LANG } = G;
  return (
    <View style={{ flex: 1, backgroundColor: '#FFF' }}>
      <LinearGradient colors={['#DAD6FF', '#F6E9FF', '#FFF']} angle={180} style={BACKDROP} />
      <NavHeader
        navigation={navigation}
        center={LANG.grade_center}
        bgColor="transparent"
        right={<Rules page="level" />}
      />
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={{ paddingBottom: du(60) }}>
        <View style={TOP}>
          <Image source={level?.data.status === CLAIMED ? 'gift_open' : 'gift_close'} style={GIFT} />
          <View style={{ flex: 1 }}>
            <Text role="heading" style={LEVEL}>{`Lv.${grade}`}</Text>
            <Text style={SMALL}>{`${LANG.grade_need} ${requiredIntegral} ${LANG.grade_integral}`}</Text>
            <View style={TRACK}>
              <LinearGradient
                colors={['#A0ADFC', '#E9BCFD']}
                angle={105}
                style={{ height: '100%', width: `${share * 100}%` }}
              />
            </View>
            <Text style={[SMALL, { textAlign: 'right' }]}>{`${alreadyIntegral} / ${thresholdIntegral}`}</Text>
          </View>
        </View>
        <FlatList
          ref={strip}
          horizontal
          data={levels}
          extraData={[chosen, grade]}
          keyExtractor={({ data }) => String(data.id)}
          getItemLayout={(_data, index) => ({ length: BALL, offset: BALL * index, index })}
          renderItem={({ item, index }) => (
            <Ball
              level={item}
              isReached={Number(item.data.id) <= grade}
              isChosen={index === chosen}
              onPress={() => choose(index)}
            />
          )}
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={{ paddingHorizontal: du(20) }}
        />
        {level && <Reward level={level} />}
        <View style={[CARD, HEAD]}>
          <Image source="icon_task" style={{ width: du(88), height: du(88) }} />
          <Text style={[HEADING, { flex: 1, fontSize: du(28) }]}>{LANG.grade_task_tip}</Text>
          <KeComps.GradientBtn
            title={LANG.go_finish}
            style={{ height: du(60), minWidth: du(130) }}
            onPress={() => G.moduleMgr.navigate('TaskCenter', { param: { from: '等级中心点击任务' } })}
          />
        </View>
      </ScrollView>
    </View>
  );
}

const BACKDROP = { position: 'absolute', top: 0, left: 0, right: 0, height: du(620) } as const;
const TOP = { flexDirection: 'row', alignItems: 'center', gap: du(28), padding: du(32) } as const;
const GIFT = { width: du(160), height: du(160) };
const LEVEL = {
  fontSize: du(56),
  lineHeight: du(70),
  fontWeight: '800',
  fontStyle: 'italic',
  color: '#5B50C8',
} as const;
const SMALL = { fontSize: du(24), lineHeight: du(34), color: MUTED, marginTop: du(4) } as const;
const TRACK = {
  height: du(14),
  borderRadius: du(7),
  marginTop: du(12),
  backgroundColor: '#EBECED',
  overflow: 'hidden',
} as const;
const CELL = { width: BALL, height: du(120), alignItems: 'center', justifyContent: 'center' } as const;
const CIRCLE = {
  width: du(100),
  height: du(100),
  borderRadius: du(50),
  alignItems: 'center',
  justifyContent: 'center',
} as const;
const BALL_TEXT = { fontSize: du(26), fontWeight: '700' } as const;
const DOT = {
  position: 'absolute',
  top: du(10),
  right: du(16),
  width: du(14),
  height: du(14),
  borderRadius: du(7),
  backgroundColor: '#FF5051',
} as const;
const CARD = {
  margin: du(32),
  marginBottom: 0,
  padding: du(28),
  borderRadius: du(28),
  backgroundColor: '#FFF',
  boxShadow: '0 6px 20px rgba(127,118,226,0.14)',
} as const;
const HEAD = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: du(20),
  marginBottom: du(24),
} as const;
const HEADING = { fontSize: du(32), fontWeight: '700', color: INK } as const;
const TILE = {
  width: du(130),
  height: du(130),
  borderRadius: du(20),
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: GROUND,
} as const;
