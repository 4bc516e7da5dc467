import type { ReactNode } from 'react';
import type { RecordOf } from '../../../data/records';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { AnimationAdapter, Button, CSTYLE, du, itemPicture } from '../../../ui';
import { Card, type Notice, POPPER, RIBBON, TITLE } from './Card';

interface RewardsProps extends Notice {
  rewards?: readonly RecordOf<'IReward'>[];
  /** Whether the rewards are for a task; otherwise for a new level. */
  isTask?: boolean;
  name?: string;
}

const WIDTH = 568;
const TaskTop = (): ReactNode => (
  <Image source="task_receive_modal_top_gift" resizeMode="contain" style={{ width: du(411), height: du(260) }} />
);
const LevelTop = (): ReactNode => (
  <View style={{ width: du(WIDTH), height: du(300), alignItems: 'center', justifyContent: 'flex-end' }}>
    <Image source="upgrade_modal_top_gift" resizeMode="stretch" style={FILL} />
    <AnimationAdapter source={POPPER} style={[PARTY, { left: du(36) }]} />
    <AnimationAdapter source={POPPER} style={[PARTY, { right: du(36) }]} />
    <Text numberOfLines={2} style={[CSTYLE.WHITE, RIBBON, LEVEL_TITLE]}>
      {G.LANG.get_the_success}
    </Text>
  </View>
);

/** The rewards for a task or a new level. */
export function RewardsModal({ visible, onClose, rewards = [], isTask = true, name }: RewardsProps): ReactNode {
  return (
    <Card visible={visible} back={onClose} width={WIDTH} label={name ?? G.LANG.get_the_success}>
      <View style={{ alignItems: 'center', marginTop: du(-173) }}>{isTask ? <TaskTop /> : <LevelTop />}</View>
      <View style={{ alignItems: 'center', padding: du(48), paddingTop: du(28) }}>
        {isTask && <Text style={[CSTYLE.FS_36, ...TITLE]}>{name ?? G.LANG.get_the_success}</Text>}
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(16), marginTop: du(24) }}>
          <Image source="task_receive_modal_center_arrow_left" resizeMode="contain" style={ORNAMENT} />
          <Text style={[CSTYLE.FS_30, ...TITLE]}>{G.LANG.get_the_following_rewards}</Text>
          <Image source="task_receive_modal_center_arrow_right" resizeMode="contain" style={ORNAMENT} />
        </View>
        <View style={{ flexDirection: 'row', width: '100%', marginVertical: du(36) }}>
          {rewards.map(({ id, name: title, count }) => (
            <View key={id} style={{ flex: 1, alignItems: 'center', gap: du(12) }}>
              <Image source={itemPicture(id)} resizeMode="contain" style={{ width: du(112), height: du(112) }} />
              <Text style={[CSTYLE.FS_24, CSTYLE.C_222, { textAlign: 'center' }]}>{`${title} ×\u00A0${count}`}</Text>
            </View>
          ))}
        </View>
        <Button
          look="answer"
          title={name ? G.LANG.i_know : G.LANG.happy_to_accept}
          style={{ width: du(450), height: du(86) }}
          onPress={onClose}
        />
      </View>
    </Card>
  );
}
const ORNAMENT = { width: du(72), height: du(24) };
const FILL = { position: 'absolute', width: '100%', height: '100%' } as const;
const PARTY = { position: 'absolute', top: du(48), width: du(110), height: du(110) } as const;
const LEVEL_TITLE = {
  fontSize: du(38),
  maxWidth: du(420),
  marginBottom: du(30),
} as const;
