import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, LinearGradient, Text, View } from '../../../framework/rx';
import type { GiftWallCtrl } from '../../../model/gifts/walls';
import { ButtonShell, du, Icon, useAnswer } from '../../../ui';
import { GREY_550 } from '../../../ui/colours';
import { spread } from '../../../ui/layout';
import { useReturn } from '../../../ui/pages/useReturn';
import { TITLE } from '../badges/facts';
import { givenPicture } from '../gifts/pictures';
import { frontGifts } from './frontGifts';

const RARE = 2;
/** More than are shown: a server may count costumes, too. */
const ASKED = 10;

interface Props {
  accountId?: number | string;
  /** The avatar for the gift wall. */
  userImg: string;
}

/** A preview of the gift wall, with room for it until it has loaded; hidden if it is empty. */
export function GiftRow({ accountId, userImg }: Props): ReactNode {
  const {
    data: gifts,
    hasFailed,
    reload,
  } = useAnswer(
    () =>
      new Promise<readonly GiftWallCtrl['data'][]>((take, fail) => {
        const { giftWallMgr } = G;
        const dataOf = (list: readonly GiftWallCtrl[]) => list.map(({ data }) => data);
        const front = () =>
          frontGifts(dataOf(giftWallMgr.getSortMbs()), dataOf(giftWallMgr.getSortMbs({ type: RARE })));
        giftWallMgr.receiveList({ userId: accountId, count: ASKED }, () => take(front()), fail);
      }),
  );
  useReturn(reload);
  if (gifts ? !gifts.length : hasFailed) return null;
  const open = (): void => {
    G.biCommunity.event('giftwall_click', { click_type: '礼物' });
    G.biCommunity.event('visit_giftwall', { giftwall_position: '个人主页' });
    G.moduleMgr.push('PresentsWall', { param: { useId: accountId, userImg } });
  };
  return (
    <ButtonShell aria-label={G.LANG.mine_giftwall} style={BOX} onPress={open}>
      <View style={spread}>
        <Text style={TITLE}>{G.LANG.mine_giftwall}</Text>
        <Icon source="common_next" size={du(28)} color={GREY_550} />
      </View>
      <LinearGradient colors={['#F5F3FF', '#FBF5FF']} angle={90} style={GIFTS}>
        {gifts?.map(({ id = '', itemType, count, name }) => (
          <View key={id} style={{ alignItems: 'center', width: du(137) }}>
            <Image
              source={givenPicture(id, itemType)}
              resizeMode="contain"
              tintColor={count ? undefined : SILHOUETTE}
              style={{ width: du(92), height: du(92) }}
            />
            <Text numberOfLines={1} style={NAME}>
              {count ? name : G.LANG.gift_wall_unlocked}
            </Text>
          </View>
        ))}
      </LinearGradient>
    </ButtonShell>
  );
}
/** Of a gift that the user hasn't received yet. */
const SILHOUETTE = '#CDC6EC';
const BOX = { gap: du(16), paddingHorizontal: du(32), paddingTop: du(12), paddingBottom: du(8) } as const;
const GIFTS = {
  flexDirection: 'row',
  minHeight: du(160),
  justifyContent: 'center',
  paddingVertical: du(18),
  borderRadius: du(32),
} as const;
const NAME = { marginTop: du(6), fontSize: du(20), lineHeight: du(26), color: GREY_550 };
