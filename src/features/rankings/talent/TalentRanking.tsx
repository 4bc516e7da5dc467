import { type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import { FlatList, Text, useData, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { createEmitter, du, EmptyRanking, getBottomSpace } from '../../../ui';
import { PODIUM } from '../widgets/rules';
import { Unranked, useRanking } from '../widgets/useRanking';
import { TalentGround, TalentHeader } from './Header';
import { placeOfTalents, stamp, type TalentOper, type TalentProps, typeOfTalents } from './lists';
import { TalentPodium } from './Podium';
import { OwnTalentRank, TalentRow } from './Rows';

interface PageProps {
  type?: number;
  circleId: Id;
  onPress_Desc?: () => void;
}
/** A circle's most active members: by influence, posts and replies. */
export function TalentRanking({ type, circleId, onPress_Desc }: PageProps): ReactNode {
  const [oper] = useState<TalentOper>(() => createEmitter(placeOfTalents(type)));
  return (
    <View style={['RankList-Contain', { backgroundColor: '#FFF' }]}>
      <TalentGround />
      <TalentHeader
        rankingOperCtrl={oper}
        onPress_NavigationIcon={onPress_Desc}
        onPress_TapBtn={(tapIndex) => oper.setData({ tapIndex })}
        onPress_TypeBtn={(typeIndex) => oper.setData({ typeIndex })}
      />
      <TalentList circleId={circleId} rankingOperCtrl={oper} />
    </View>
  );
}

export function TalentList({ circleId, rankingOperCtrl }: TalentProps & { circleId: Id }): ReactNode {
  useData(rankingOperCtrl);
  const type = typeOfTalents(rankingOperCtrl);
  const ranking = useRanking({ type, circleId });
  const { list, load } = ranking;
  const rows = list?.getItemCtrlList() ?? [];
  const own = list?.getSelfItemCtrl();
  return (
    <View style="RankListContain-Talent-Contain">
      <Text style={TIME}>
        {G.appInfo.isCN && list?.ms ? `${G.LANG.talent_update_time_desc}${stamp(Number(list.ms))}` : ''}
      </Text>
      <FlatList
        data={rows.slice(PODIUM)}
        keyExtractor={({ accountId }) => `${type} ${accountId}`}
        showsVerticalScrollIndicator={false}
        refreshing={!!list && ranking.phase === 'asked'}
        onRefresh={load}
        style="RankListContain-Talent-FlatList"
        contentContainerStyle={{ paddingBottom: du(200) + getBottomSpace() }}
        ListHeaderComponent={<TalentPodium rankingOperCtrl={rankingOperCtrl} data={rows} isKnown={ranking.isKnown} />}
        renderItem={({ item, index }) => <TalentRow rankingOperCtrl={rankingOperCtrl} data={item} index={index + 1} />}
        ListFooterComponent={
          rows.length <= PODIUM ? (
            <Unranked ranking={ranking}>
              <EmptyRanking text={rows.length ? G.LANG.leave_a_seat_vacant : undefined} />
            </Unranked>
          ) : undefined
        }
      />
      {own && <OwnTalentRank rankingOperCtrl={rankingOperCtrl} selfDataCtrl={own} />}
    </View>
  );
}
const TIME = {
  color: 'rgba(255,255,255,0.7)',
  fontSize: du(22),
  textAlign: 'center',
  height: du(52),
  lineHeight: du(52),
} as const;
