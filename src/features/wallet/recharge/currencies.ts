import { G } from '../../../framework';

interface Currency {
  name: string;
  /** The symbol before a price. */
  tag: string;
  /** The suffix of the price field in a package: `cost_usd`. */
  code: string;
}
const currency = (name: string, tag: string, code: string): Currency => ({ name, tag, code });

/** The currency by the area of the app's build. */
const AreaCurrencyTable: Readonly<Record<string, Currency>> = {
  us: currency('美国', '$', 'usd'),
  ph: currency('菲律宾', '₱', 'php'),
  in: currency('印度', '₹', 'inr'),
  my: currency('马来西亚', 'RM', 'myr'),
  id: currency('印度尼西亚', 'Rp', 'idr'),
  sg: currency('新加坡', 'S$', 'sgd'),
  au: currency('澳大利亚', 'A$', 'aud'),
  uk: currency('英国', '￡', 'gbp'),
  gb: currency('英国', '￡', 'gbp'),
  de: currency('德国', '€', 'eur'),
  ca: currency('加拿大', 'C$', 'cad'),
  br: currency('巴西', 'R$', 'brl'),
  kr: currency('韩国', '₩', 'krw'),
  th: currency('泰国', '฿', 'thb'),
  ru: currency('俄罗斯', '₽', 'rub'),
  kz: currency('哈萨克斯坦', '₸', 'kzt'),
  hk: currency('香港', '$', 'hkd'),
  cn: currency('中国', '¥', 'cny'),
  tw: currency('台湾', '$', 'twd'),
};
const { us: DOLLAR, cn: YUAN } = AreaCurrencyTable as Record<'us' | 'cn', Currency>;

/** The server may name the area by the user's country; otherwise it is that of the build. */
const ownArea = (): Currency =>
  AreaCurrencyTable[String(G.sdk?.getInitData()?.area || G.appInfo.area).toLowerCase()] ?? DOLLAR;

/** The currency for buying diamonds; yuan only in the build for China. */
export function currencyOfDiamonds(): Currency {
  if (G.appInfo.isCN) return YUAN;
  const own = ownArea();
  return own === YUAN ? DOLLAR : own;
}
/** The price of a package in a currency. */
export const priceIn = (code: string, offer: object = {}): number => Number(Reflect.get(offer, `cost_${code}`) ?? 0);

/** A price as people write it: 4.90, 15,000. */
export const formatPrice = (price: number): string =>
  price.toLocaleString('en-US', { minimumFractionDigits: Number.isInteger(price) ? 0 : 2 });

/** The currency of the first purchase bonus depends only on the area. */
export const currencyOfPack = (): Currency => (G.appInfo.isCN ? YUAN : ownArea());
