/*
 * Shows the user's own place in the open list, with a button that leads to a way of climbing it.
 * The shared emitter tells which list is open, while the place itself comes from `G.rankingMgr`,
 * where PartyRanking's loading has put it.
 */
import type { ReactNode } from 'react';
import { LAST_RANK } from '../../../data/config/rankings';
import { SCENE } from '../../../data/config/scenes';
import { G, ke } from '../../../framework';
import { useData, useEvents } from '../../../framework/rx';
import { AD_PLACE } from '../../../model/shared/AdInfoMgr';
import { openPartyHall } from '../../../ui/community/openPartyHall';
import { returnToOwnParty } from '../../../ui/community/ownParty';
import { OwnRankBar } from '../widgets/OwnRankBar';
import { refreshed } from './List';
import { currentList, type PartyOper, pastList, positionText } from './lists';

/**
 * The index of the wealth tab in PARTY_TABS; it must follow if the tabs are reordered.
 */
const RICH = 1;

/** Returns to the user's own party, or opens the page that creates one. */
const openParty = (): void =>
  returnToOwnParty(() => {
    if (!G.CheckRealNameAuthentication(SCENE.openParty, '派对榜去开播')) return;
    G.moduleMgr.push('PartySetting', { param: { isOpenParty: true } });
  });
/** Wealth is earned by gifts in parties, so this opens the list of parties. */
function openHall(): void {
  // The wrapper keeps whatever arguments a callback receives away from `openPartyHall`.
  const open = () => openPartyHall();
  const query = { type: AD_PLACE.partyHall };
  ke.waitToSee<void>((...answered) => G.adInfoMgr.getList(query, ...answered), open, ke.regardless(open));
}

interface OwnRankProps {
  rankListOperCtrl: PartyOper;
  isHistory?: boolean;
}
export function OwnRank({ rankListOperCtrl: oper, isHistory = false }: OwnRankProps): ReactNode {
  useData(oper, ['tapIndex', 'typeIndex']);
  const { tapIndex = 0, typeIndex = 0 } = oper.data;
  const type = (isHistory ? pastList : currentList)(tapIndex, typeIndex);
  // A finished load changes neither index, so `useData` would miss it; this event redraws the bar
  // once the list has arrived.
  useEvents(oper, [refreshed(type)]);
  const own = G.rankingMgr.getLast({ type })?.getSelfItemCtrl();
  const me = own && G.rankingMgr.getAccountInfoCtrl(own.accountId);
  // Nothing is shown until both the list and the account are known. The return has to stay below
  // the hooks, whose number must not vary between draws.
  if (!me) return null;
  const isRich = tapIndex === RICH;
  return (
    <OwnRankBar
      rank={own.index}
      maxRank={LAST_RANK.parties}
      accountInfoCtrl={me}
      rankListOperCtrl={oper}
      avatarSize={80}
      btnType={tapIndex}
      btnTitle={isRich ? G.LANG.go_see : G.LANG.come_start_party_btn}
      bottomDesc={positionText(tapIndex, isHistory, own.value, own.ext)}
      onPress_Right={isRich ? openHall : openParty}
    />
  );
}
