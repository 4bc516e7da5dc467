import { G } from '../../framework';
import { packageFor } from '../../model/wallet/recharge';
import { fiveDigits, itemPicture } from '../../ui';
import { reportRechargeOpened } from '../../ui/community/diamonds';
import { artworkOf, frameOf, isAnimated } from './artwork';
import { byType, currentOffers, findExchange } from './money';
import { reportCloseness, reportGiftRechargeBI, reportGiftRewardOrSendBI, reportVoiceChatGiftBI } from './reports';
import { type GiftSummary, isFrame } from './summary';

/** Functions for all pages where gifts are given: pictures, recharging, and statistics. */
export const giftTools = {
  /** The small animation of a gift by default. */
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
  _getExchangeData: currentOffers,
  _handleExchangeData: byType,
  _handleBalance: findExchange,
  handleRechargeData: packageFor,
  judgmentGiftVersion: (): boolean => G.VerCompatibilityUtil.checkPayEnable(),
  reportVoiceChatGiftBI,
  reportGiftRechargeBI,
  reportGiftRewardOrSendBI,
  reportCloseness,
  reportRechargepanel_Pull: reportRechargeOpened,
};
