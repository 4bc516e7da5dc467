import { type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import { type Drawer, Image, useHear, View } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import { createEmitter, du } from '../../../ui';
import { openDrawer } from '../../../ui/panels';
import { getIntimacyRelationInfoWith, type PairRecord } from '../pair/records';
import { DailyTasks } from './DailyTasks';
import { dragArea } from './gestures';
import { HeaderOptions, SpaceHeader } from './Header';
import { type SpaceProps, useLook } from './look';
import { Scenes } from './Scenes';
import { StatusCard } from './StatusCard';
import { loadProgress, type SpaceCtrl } from './state';
import { SPACE_HEIGHT, TaskPanel } from './TaskPanel';

/** Shows what the two users gain meanwhile, and closes when the other ends the relation. */
function useProgress(intimacyCtrl: SpaceCtrl, close: () => void): void {
  const otherId = intimacyCtrl.data.otherAccountInfoCtrl?.data.accountId ?? '';
  const show = async (relation: PairRecord) => intimacyCtrl.setData(await loadProgress(relation));
  useHear({
    FINISH_INTIMACY_TASK: () => void getIntimacyRelationInfoWith(otherId).then(show),
    // The notice that follows is lost without a connection.
    WS_RECOONTED: async () => {
      const relation = await getIntimacyRelationInfoWith(otherId);
      if (relation.intimacyType || !intimacyCtrl.data.isConfirm) void show(relation);
      else close();
    },
    UPDATE_INIMACY_RELATION: async ({ accountId } = {}) => {
      if (accountId === undefined || !isSame(accountId, otherId)) return;
      const relation = await getIntimacyRelationInfoWith(accountId);
      if (relation.intimacyType) void show(relation);
      else close();
    },
  });
}

function Space({ intimacyCtrl, drawer }: SpaceProps & { drawer: Drawer }): ReactNode {
  const [close] = useState(() => () => drawer.close());
  const [tasks] = useState(() => new TaskPanel());
  const [panResponder] = useState(() => dragArea(tasks));
  const [menu] = useState(() => createEmitter({ show: false }));
  // An invitation is shown in the conversation below.
  useHear({ LOGIN_EXPIRE: close, INTIMACY_INVITE_SUCCESS: close });
  useProgress(intimacyCtrl, close);
  const look = useLook(intimacyCtrl);
  return (
    <View role="dialog" aria-label={G.LANG.intimacy_space} style={[BOX, { backgroundColor: look.BG_SHIM_COLOR }]}>
      <Image source={look.DIALOG_BG} resizeMode="cover" style={GROUND} />
      <View style={{ flex: 1 }}>
        <View {...panResponder}>
          <SpaceHeader operCtrl={menu} intimacyCtrl={intimacyCtrl} onPressClose={close} />
          <StatusCard intimacyCtrl={intimacyCtrl} />
        </View>
        <Scenes intimacyCtrl={intimacyCtrl} tasks={tasks} panResponder={panResponder} />
      </View>
      <DailyTasks intimacyCtrl={intimacyCtrl} panel={tasks} close={close} />
      <HeaderOptions operCtrl={menu} intimacyCtrl={intimacyCtrl} close={close} />
    </View>
  );
}
const BOX = {
  height: SPACE_HEIGHT,
  borderTopLeftRadius: du(38),
  borderTopRightRadius: du(38),
  overflow: 'hidden',
} as const;
const GROUND = { position: 'absolute', top: 0, left: 0, width: du(750), height: du(1334) } as const;

/** The page of two users, with their level, scenes and daily tasks. */
export const SpaceDrawer = Object.assign(Space, {
  show: (props: SpaceProps): Drawer => openDrawer(Space, props, { isOnce: true }),
});
