import { useNavigation } from '@react-navigation/native';
import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import type { FlatList as List } from 'react-native';
import { worded } from '../../data/lang/wording';
import { G, ke } from '../../framework';
import { FlatList, Image, LinearGradient, ScrollView, Text, useEvents, View } from '../../framework/rx';
import type { GradeCtrl } from '../../model/growth/grades';
import { ButtonShell, du, Failed, itemPicture, NextStep, SkeletonRows } from '../../ui';
import { DIVIDER, GREY_550, GREY_900 } from '../../ui/colours';
import { VividCard } from '../../ui/kit/VividCard';
import { row } from '../../ui/layout';
import type { ScreenProps } from '../../ui/screen';
import { CARD, GrowthPage, HEADING } from './GrowthPage';
import { LEVEL_WIDTH, LevelBall } from './LevelBall';
import { LevelReward } from './LevelReward';
import { CHANGED, Status } from './status';

const SCROLL_MS = 300;
/** The number of levels visible before the selected one. */
const BEFORE = 2;

/** The progress towards the next level. */
interface Points {
  grade?: number;
  requiredIntegral?: number;
  alreadyIntegral?: number;
  thresholdIntegral?: number;
}

/** The levels with their rewards, and the progress towards the next one. */
export default function GradeCenter({ route, navigation }: ScreenProps<{ from?: string }>): ReactNode {
  const screen = useNavigation();
  const [points, setPoints] = useState<Points>();
  const [failure, setFailure] = useState<number | string>();
  const [chosen, choose] = useState(0);
  useEvents(G.gradeMgr, [CHANGED]);
  useEffect(() => {
    G.biCommunity.event('page_visit', { page_name: '等级中心', page_from: route.params.from });
  }, [route.params.from]);
  const load = useCallback((): void => {
    const fail = (error: { code?: number | string }) => {
      ke.quietly(error);
      setFailure(error.code ?? ke.NO_ANSWER);
    };
    G.APIClient.getUserInfo<Points>({ isShowCenter: 1 }).then((info) => {
      const show = () => {
        choose(
          Math.max(
            0,
            G.gradeMgr.getMbs().findIndex(({ data }) => Number(data.id) === (info.grade || 1)),
          ),
        );
        setPoints(info);
      };
      G.gradeMgr.receiveList({}, show, fail);
    }, fail);
  }, []);
  useEffect(() => screen.addListener('focus', load), [screen, load]);

  const { LANG } = G;
  const levels = G.gradeMgr.getMbs();
  const level = levels[chosen];
  return (
    <GrowthPage page="level" navigation={navigation}>
      {!points && (failure === undefined ? <SkeletonRows isCard /> : <Failed code={failure} retry={load} />)}
      {points && (
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={{ paddingBottom: du(60) }}>
          <Summary points={points} isOpen={level?.data.status === Status.claimed} />
          <Levels levels={levels} grade={points.grade || 1} chosen={chosen} onChoose={choose} />
          {level && <LevelReward level={level} />}
          <Text role="heading" style={[HEADING, SECTION]}>
            {LANG.get_integral}
          </Text>
          <View style={{ margin: du(32), marginTop: du(24) }}>
            <NextStep
              picture="icon_task"
              text={LANG.grade_task_tip}
              onPress={() => G.moduleMgr.navigate('TaskCenter', { param: { from: '等级中心点击任务' } })}
            />
          </View>
          <ComingLevels levels={levels} grade={points.grade || 1} onChoose={choose} />
        </ScrollView>
      )}
    </GrowthPage>
  );
}

function Summary({ points, isOpen }: { points: Points; isOpen: boolean }): ReactNode {
  const { grade_need, grade_integral } = G.LANG;
  const { requiredIntegral = 0, alreadyIntegral = 0, thresholdIntegral = 0 } = points;
  return (
    <VividCard>
      <View style={[row, { gap: du(20) }]}>
        <View style={{ flex: 1 }}>
          <Text role="heading" style={LEVEL}>{`Lv.${points.grade || 1}`}</Text>
          {requiredIntegral > 0 && <Text style={NEED}>{`${grade_need} ${requiredIntegral} ${grade_integral}`}</Text>}
        </View>
        <Image
          source={isOpen ? 'gift_open' : 'gift_close'}
          resizeMode="contain"
          style={{ width: du(150), height: du(150) }}
        />
      </View>
      <View style={[row, { gap: du(20), marginTop: du(20) }]}>
        <Progress share={thresholdIntegral && alreadyIntegral / thresholdIntegral} />
        <Text style={FIGURES}>{`${alreadyIntegral} / ${thresholdIntegral}`}</Text>
      </View>
    </VividCard>
  );
}

/** A progress bar; `share` goes from 0 to 1. Its beginning is always visible. */
const Progress = ({ share }: { share: number }): ReactNode => (
  <View style={TRACK}>
    <LinearGradient
      colors={['#FFE9A8', '#FFC24B']}
      angle={90}
      style={{ height: '100%', minWidth: TRACK.height, borderRadius: du(8), width: `${Math.min(1, share) * 100}%` }}
    />
  </View>
);

interface LevelsProps {
  levels: GradeCtrl[];
  grade: number;
  chosen: number;
  onChoose: (index: number) => void;
}
/** All levels in a row, scrolled to the user's own. */
function Levels({ levels, grade, chosen, onChoose }: LevelsProps): ReactNode {
  const strip = useRef<List<GradeCtrl>>(null);
  useEffect(() => {
    const offset = Math.max(0, grade - 1 - BEFORE) * LEVEL_WIDTH;
    const timer = ke.setTimeout(() => strip.current?.scrollToOffset({ offset }), SCROLL_MS);
    return () => ke.clearTimeout(timer);
  }, [grade]);
  return (
    <FlatList
      ref={strip}
      horizontal
      data={levels}
      extraData={[chosen, grade]}
      keyExtractor={({ data }) => String(data.id)}
      getItemLayout={(_data, index) => ({ length: LEVEL_WIDTH, offset: LEVEL_WIDTH * index, index })}
      renderItem={({ item, index }) => (
        <LevelBall
          level={item}
          grade={grade}
          isChosen={index === chosen}
          isLast={index === levels.length - 1}
          onPress={() => onChoose(index)}
        />
      )}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={{ paddingHorizontal: du(20) }}
    />
  );
}

const COMING = 3;
/** The rewards of the next levels, as a reason to go on. */
function ComingLevels({ levels, grade, onChoose }: Omit<LevelsProps, 'chosen'>): ReactNode {
  const coming = levels.filter(({ data }) => Number(data.id) > grade).slice(0, COMING);
  if (!coming.length) return null;
  return (
    <>
      <Text role="heading" style={[HEADING, { marginHorizontal: du(32) }]}>
        {worded('接下来的奖励')}
      </Text>
      <View style={[CARD, { marginTop: du(24), paddingVertical: du(8) }]}>
        {coming.map((level, at) => (
          <ButtonShell
            key={level.data.id}
            style={[COMING_ROW, at > 0 && { borderTopWidth: 1 }]}
            onPress={() => onChoose(levels.indexOf(level))}
          >
            <Text style={COMING_LEVEL}>{`Lv.${level.data.id}`}</Text>
            <Text style={[SMALL, { flex: 1, marginTop: 0 }]}>
              {level.data.rewards?.map(({ name, count }) => `${name} x${count}`).join('\n')}
            </Text>
            {level.data.rewards?.map(({ id = '' }) => (
              <Image key={id} source={itemPicture(id)} style={{ width: du(48), height: du(48) }} />
            ))}
          </ButtonShell>
        ))}
      </View>
    </>
  );
}

const COMING_ROW = {
  ...row,
  gap: du(20),
  minHeight: du(92),
  paddingVertical: du(12),
  borderTopColor: DIVIDER,
} as const;
const COMING_LEVEL = { width: du(90), fontSize: du(28), fontWeight: '700', color: GREY_900 } as const;
const SECTION = { marginHorizontal: du(32), marginTop: du(40) };
const LEVEL = {
  fontSize: du(76),
  lineHeight: du(90),
  fontWeight: '800',
  fontStyle: 'italic',
  color: '#FFF',
} as const;
const NEED = { fontSize: du(26), lineHeight: du(36), color: '#FFF' } as const;
const FIGURES = { fontSize: du(26), fontWeight: '600', color: '#FFF' } as const;
const TRACK = {
  flex: 1,
  height: du(16),
  borderRadius: du(8),
  backgroundColor: 'rgba(255,255,255,0.28)',
  overflow: 'hidden',
} as const;
const SMALL = { fontSize: du(24), lineHeight: du(34), color: GREY_550, marginTop: du(4) } as const;
