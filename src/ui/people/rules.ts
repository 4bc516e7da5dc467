import { G } from '../../framework';

/** Frames and rings are designed for an avatar of this size and are scaled for others. */
export const designHeadSize = 160;
export const designFrameSize = 300;
export const frameSize = (headSize: number): number => (designFrameSize * headSize) / designHeadSize;
export const headSizeIn = (frameSize: number): number => (designHeadSize * frameSize) / designFrameSize;

/** The width at which an avatar is requested. */
export const headWidth = (headSize: number): number => (headSize <= 100 ? 100 : headSize <= 200 ? 200 : 300);

/** The signs of verified accounts, by the type of the account. */
export const VERIFIED: Readonly<Record<number, string>> = { 1: 'v_purple', 3: 'v_yellow' };

export interface GameVip {
  groupId?: number | string;
  vipLevel?: number;
  name?: string;
}
export interface ItemBadge {
  configDataId?: number | string;
}

const PLACES = 2;
/** Of two games with the same level, this one comes second. */
const SECOND_EDITION = '翠湖宫宴2';

/** Chooses the badges beside a name: games first, the highest level leading, as many as there is room for. */
export function chosenBadges(vips: readonly GameVip[] = [], items: readonly ItemBadge[] = [], places = PLACES) {
  const ranked = [...vips].sort(
    (a, b) =>
      (b.vipLevel ?? 0) - (a.vipLevel ?? 0) || Number(a.name === SECOND_EDITION) - Number(b.name === SECOND_EDITION),
  );
  const shown = ranked.slice(0, places);
  return { vips: shown, items: items.slice(0, places - shown.length) };
}

/** From this distance on, no decimals are shown. */
const FAR_KM = 100;
/** A distance in metres, rounded up so that nobody seems nearer than they are. */
export function formatHeadDistance(metres: number): string {
  if (metres < 100) return '<100m';
  if (metres < 1000) return `${metres}m`;
  const km = metres / 1000;
  return km < FAR_KM ? `${Math.ceil(km * 10) / 10}km` : `${Math.ceil(km).toLocaleString('en')}km`;
}

/** The readable name of a star sign; records contain its key. */
export const starSignName = (sign?: string): string | undefined =>
  sign && (G.LANG[sign as keyof typeof G.LANG] ?? sign);
