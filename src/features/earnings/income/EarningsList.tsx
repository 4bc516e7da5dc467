import type { ReactElement, ReactNode } from 'react';
import { ITEM_TYPE } from '../../../data/config/items';
import { inFigures } from '../../../data/locale/times';
import type { RecordOf } from '../../../data/records';
import { G, ke } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { giftPicture, openUser } from '../../../ui';
import { shortenText } from '../../../ui/texts/shorten';
import { Ledger } from '../Ledger';
import { earningsStyles as S } from '../sheets';
import type { Earner } from '../withdrawal/openRecords';

type Earning = RecordOf<'IEarningDetail'>;

const LONGEST_NAME = 7;
const GAP = '\u2002';
/** A non-breaking space. */
const UNBROKEN = '\u00A0';

const PLACES: Readonly<Record<string, 'party' | 'trend' | 'private_chat'>> = {
  voice_room: 'party',
  tipToPost: 'trend',
  chat: 'private_chat',
};

/** Gifts that are missing in this app's table are left out. */
const giftOf = (itemId: number | string = '') =>
  ke.D.get<{ name: string; icon?: string; itemType?: number }>(G.CFG_NAME.c_item, itemId);

function visit(accountId: number | string): void {
  G.biCommunity.event('visitor_user', { visitor_user_type: '收益明细' });
  openUser({ accountId });
}

/** Received gifts by day, with their value. */
export const EarningsList = ({ isPerformers, orgId, onRefresh }: Earner & { onRefresh: () => void }): ReactNode => (
  <View style={S.panel}>
    <View style={S.title}>
      <Text role="heading" style={S.titleText}>
        {G.LANG.withdrawal_details}
      </Text>
      {!!isPerformers && <Text style={S.titleNote}>{G.LANG.cannot_withdraw_cash}</Text>}
    </View>
    <Ledger<Earning>
      load={(page, ok, fail) =>
        G.withdrawalsCtrl.userEarningDetailList(
          { ...page, orgId },
          () => ok(G.withdrawalsCtrl.data.earningDetailList),
          fail,
        )
      }
      headingOf={({ itemId, time }) => (giftOf(itemId) ? inFigures(time, 'YYYY-MM-DD') : undefined)}
      renderRow={(item) => <EarningRow item={item} isPerformers={isPerformers} />}
      look={S}
      onRefresh={onRefresh}
    />
  </View>
);

/** One gift. */
function EarningRow({ item, isPerformers }: { item: Earning; isPerformers?: number }): ReactElement | null {
  const { itemId, isHide, nickName = '', numOf, accountId, time, dataSource, dmd, price } = item;
  const gift = giftOf(itemId);
  if (!gift) return null;
  const { LANG } = G;
  const picture = giftPicture(gift.icon ?? itemId, gift.itemType === ITEM_TYPE.avatarFrame);
  const place = PLACES[String(dataSource)];
  const worth = `${LANG.total_value} ${dmd ?? ''} ${ke.STR.plural(LANG.diamond_text, dmd)}`;
  const note = [inFigures(time, 'HH:mm:ss'), place && LANG[place], worth];
  return (
    <View style={S.row}>
      <View style={S.gift}>
        <Image source={picture} resizeMode="contain" style={S.giftPicture} />
      </View>
      <View style={S.rowTexts}>
        <Text style={S.rowText}>
          {LANG.received_gifts}
          <Text style={S.rowName} onPress={isHide || !accountId ? undefined : () => visit(accountId)}>
            {shortenText(isHide ? LANG.star_mystery_man : nickName, LONGEST_NAME)}
          </Text>
          {`${LANG.received_gifts_2}${gift.name} x${numOf}`}
        </Text>
        <Text style={S.rowNote}>{note.flatMap((part) => part?.replaceAll(' ', UNBROKEN) || []).join(GAP)}</Text>
      </View>
      <View style={S.price}>
        <Text style={S.priceText}>{`+${price || dmd}`}</Text>
        <Image source={isPerformers ? 'dy/item/00004.png' : 'withdraw_cowry'} style={S.priceIcon} />
      </View>
    </View>
  );
}
