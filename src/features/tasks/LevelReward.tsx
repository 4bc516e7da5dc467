import type { ReactNode } from 'react';
import { G, ke } from '../../framework';
import { Image, ScrollView, Text, View } from '../../framework/rx';
import type { GradeCtrl } from '../../model/growth/grades';
import { Button, du, itemPicture } from '../../ui';
import { GREY_550, VIOLET_BACKGROUND } from '../../ui/colours';
import { centred } from '../../ui/layout';
import { modal } from '../../ui/panels/modal';
import { CARD, HEAD, HEADING } from './GrowthPage';
import { inviteRating } from './rating';
import { Status } from './status';

/** From this level on, users may be asked for a rating. */
const PROUD_OF = 4;

function claim({ data: { id: grade, rewards } }: GradeCtrl): void {
  const claimed = () => {
    G.biCommunity.event('lv_reward', { lv: grade });
    const onClose = () => Number(grade) > PROUD_OF && void inviteRating('等级中心');
    modal.show('taskRewards', { rewards, isTask: false, onClose });
  };
  // The user may have claimed it on another phone.
  const refresh = () => G.gradeMgr.receiveList({}, undefined, ke.quietly);
  ke.waitFor((...answered) => G.gradeCtrl.receive({ grade }, ...answered), claimed, refresh);
}

/** The reward of a level, which can be claimed once. */
export function LevelReward({ level }: { level: GradeCtrl }): ReactNode {
  const { id, status, rewards = [] } = level.data;
  const { get_gift, getted_gift, no_finish, grade_gift } = G.LANG;
  const titles = { [Status.open]: no_finish, [Status.done]: get_gift, [Status.claimed]: getted_gift };
  return (
    <View style={CARD}>
      <View style={[HEAD, { marginBottom: du(24) }]}>
        <Text style={HEADING}>{`Lv.${id} ${grade_gift}`}</Text>
        <Button
          title={titles[(status ?? Status.open) as Status]}
          disabled={status !== Status.done}
          style={{ height: du(60), minWidth: du(150) }}
          onPress={() => claim(level)}
        />
      </View>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={{ gap: du(24) }}>
        {rewards.map(({ id: item = '', name, count }) => (
          <View key={item} style={{ width: TILE.width }}>
            <View style={TILE}>
              <Image source={itemPicture(item)} style={{ width: du(92), height: du(92) }} />
            </View>
            <Text numberOfLines={2} style={NAME}>{`${name} x${count}`}</Text>
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

const TILE = {
  width: du(150),
  height: du(130),
  borderRadius: du(20),
  backgroundColor: VIOLET_BACKGROUND,
  ...centred,
} as const;
const NAME = { fontSize: du(22), lineHeight: du(32), color: GREY_550, marginTop: du(8), textAlign: 'center' } as const;
