import { G } from '../../framework';
import { fiveDigits, itemPicture } from '../../ui';
import { artworkOf, frameOf, isAnimated } from './artwork';
import { _getExchangeData, _handleBalance, _handleExchangeData, handleRechargeData } from './money';
import * as reports from './reports';
import { type GiftSummary, isFrame } from './summary';

/** Pictures of gifts, the way to more money, and what is counted; for every place where gifts are given. */
export const GiftConfigOrBiUtil = {
  /** The small animation of a gift unless the whole one is wanted. */
  configItem(gift: GiftSummary, isWhole = false) {
    const isSmall = !isWhole && isAnimated(gift) && !isFrame(gift);
    return {
      usePng: !isAnimated(gift),
      pngSource: artworkOf(gift, 'png'),
      pagSource: artworkOf(gift, isSmall ? 'small' : 'pag'),
      moneyIcon: itemPicture(gift.tipPay?.id),
      moneyNum: gift.tipPay?.money,
    };
  },
  handleItemIdToFive: (id?: number | string) => (id === undefined ? undefined : fiveDigits(id)),
  handleIconPath: itemPicture,
  handleGiftPagFrame: frameOf,
  ...{ _getExchangeData, _handleExchangeData, _handleBalance, handleRechargeData },
  judgmentGiftVersion: (): boolean => G.VerCompatibilityUtil.checkPayEnable(),
  ...reports,
};
