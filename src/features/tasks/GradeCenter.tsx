import { useFocusEffect } from '@react-navigation/native';
import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import type { FlatList as List } from 'react-native';
import type { UserInfo } from '../../data/requests/accounts';
import { G, ke } from '../../framework';
import { FlatList, Image, LinearGradient, ScrollView, Text, useEvents, View } from '../../framework/rx';
import type { GradeCtrl } from '../../model/growth/grades';
import { du, Failed, getBottomSpace, leaveToPage, NextStep, SkeletonRows } from '../../ui';
import { DARK_TRACK } from '../../ui/colours';
import { paleBelowHeader } from '../../ui/kit/PaleGround';
import { SoftEdge } from '../../ui/kit/SoftEdge';
import { VividCard } from '../../ui/kit/VividCard';
import { row } from '../../ui/layout';
import type { ScreenProps } from '../../ui/screen';
import { GrowthPage, HEADING } from './GrowthPage';
import { LEVEL_WIDTH, LevelBall } from './LevelBall';
import { LevelReward } from './LevelReward';
import { CHANGED, Status } from './status';

const SCROLL_MS = 300;
/** The number of levels visible before the selected one. */
const BEFORE = 2;

/** New users have no level yet, and see the first one. */
const gradeOf = ({ grade }: UserInfo): number => grade || 1;

/** The levels with their rewards, and the progress towards the next one. */
export default function GradeCenter({ route, navigation }: ScreenProps<{ from?: string }>): ReactNode {
  const [points, setPoints] = useState<UserInfo>();
  const [failure, setFailure] = useState<number | string>();
  const [chosen, choose] = useState(0);
  useEvents(G.gradeMgr, [CHANGED]);
  useEffect(() => {
    G.biCommunity.event('page_visit', { page_name: '等级中心', page_from: route.params.from });
  }, [route.params.from]);
  const load = useCallback((): void => {
    const fail = (error: unknown) => setFailure(leaveToPage(error));
    G.APIClient.getUserInfo({ isShowCenter: 1 }).then((info) => {
      const show = () => {
        const own = G.gradeMgr.getMbs().findIndex(({ data }) => Number(data.id) === gradeOf(info));
        choose(Math.max(0, own));
        setPoints(info);
      };
      G.gradeMgr.receiveList({}, show, fail);
    }, fail);
  }, []);
  useFocusEffect(load);

  const { LANG } = G;
  const levels = G.gradeMgr.getMbs();
  const level = levels[chosen];
  return (
    <GrowthPage page="level" navigation={navigation}>
      {!points && (failure === undefined ? <SkeletonRows isCard /> : <Failed code={failure} retry={load} />)}
      {points && (
        <View style={{ flex: 1 }}>
          <ScrollView
            showsVerticalScrollIndicator={false}
            contentContainerStyle={{ paddingTop: du(8), paddingBottom: du(60) + getBottomSpace() }}
          >
            <Summary points={points} isOpen={level?.data.status === Status.claimed} />
            <Levels levels={levels} points={points} chosen={chosen} onChoose={choose} />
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
          </ScrollView>
          <SoftEdge ground={paleBelowHeader()} />
        </View>
      )}
    </GrowthPage>
  );
}

function Summary({ points, isOpen }: { points: UserInfo; isOpen: boolean }): ReactNode {
  const { grade_need, grade_integral } = G.LANG;
  const { requiredIntegral = 0, alreadyIntegral = 0, thresholdIntegral = 0 } = points;
  return (
    <VividCard>
      <View style={[row, { gap: du(20) }]}>
        <View style={{ flex: 1 }}>
          <Text role="heading" style={LEVEL}>{`Lv.${gradeOf(points)}`}</Text>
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
  points: UserInfo;
  chosen: number;
  onChoose: (index: number) => void;
}
/** All levels in a row, scrolled to the user's own whenever the points have been loaded. */
function Levels({ levels, points, chosen, onChoose }: LevelsProps): ReactNode {
  const strip = useRef<List<GradeCtrl>>(null);
  const grade = gradeOf(points);
  useEffect(() => {
    const offset = Math.max(0, gradeOf(points) - 1 - BEFORE) * LEVEL_WIDTH;
    const timer = ke.setTimeout(() => strip.current?.scrollToOffset({ offset }), SCROLL_MS);
    return () => ke.clearTimeout(timer);
  }, [points]);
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
      contentContainerStyle={{ paddingHorizontal: du(16) }}
    />
  );
}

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
  backgroundColor: DARK_TRACK,
  overflow: 'hidden',
} as const;
