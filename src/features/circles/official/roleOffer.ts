import { useCallback, useEffect, useState } from 'react';
import { type CircleInfo, OFFICIAL, type RoleOffer } from '../../../data/requests/circles';
import { G, ke } from '../../../framework';
import { useHear } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import { getExchangeCode, getRedeemCodeList, joinCircle } from '../../../model/rest/services';
import { Tools } from '../../../ui/dialogs/tools';
import { modal } from '../../../ui/panels/modal';

const ALL = 0;

/** The circle's offer for users who show their game character. */
export function useRoleOffer(circle: CircleInfo | undefined, onJoined: () => void) {
  const [offer, setOffer] = useState<RoleOffer>();
  const circleId = circle?.circleId;
  const isOfficial = circle?.type === OFFICIAL;
  const load = useCallback(() => {
    if (!circleId || !isOfficial) return;
    getRedeemCodeList(circleId, ALL).then(([offer]) => setOffer(offer), ke.quietly);
  }, [circleId, isOfficial]);
  useEffect(load, [load]);
  useHear({
    BIND_ROLE: ({ circleId: where, role }) => {
      if (isSame(where, circleId)) setOffer((known) => ({ ...known, attribute: role ?? undefined }));
    },
  });

  const showCode = async (): Promise<void> => {
    const { id = '', activityData } = offer ?? {};
    if (!circleId) return;
    const batch = activityData?.exchangeBatch ?? '';
    const reply = await getExchangeCode(circleId, batch, id).catch(() => undefined);
    if (reply?.exchangeCode) modal.show('exchangeCode', { circleId, code: reply.exchangeCode, onClose: load });
  };
  /** Only members can show a character, so other users join first. */
  const bind = async (from: string): Promise<void> => {
    if (!circle) return;
    G.biCommunity.event('bind_role', { bind_position: from, circle_id: circleId });
    if (circle.isLogin) return showCode();
    const joinFirst = async (): Promise<void> => {
      const hideLoading = ke.showOptionalLoading();
      const hasJoined = await joinCircle(circle.circleId).then(
        () => true,
        () => false,
      );
      if (hasJoined) {
        onJoined();
        await showCode();
      }
      hideLoading();
    };
    const { whether_bind_join: content, confirm: yesText, cancel: noText } = G.LANG;
    Tools.KeAlert({ content, yesText, noText, confirm: () => void joinFirst() });
  };
  return { role: offer?.attribute, look: offer?.activityData, isOpen: !!offer?.activityData && !offer.attribute, bind };
}
export type RoleOfferState = ReturnType<typeof useRoleOffer>;
