import { G } from '../../framework';

/** The payout account; undefined if none is bound. */
export function boundAccount(): string | undefined {
  const { isBind, account } = G.accCtrl.data.thirdPartyPlatforms?.[0] ?? {};
  return isBind === 1 ? String(account ?? '') : undefined;
}

/** An amount with its cents, which the server may leave out. */
export const withCents = (sum?: number | string | null): string => (Number(sum) || 0).toFixed(2);

/** Lets a long address break before its domain and not inside a word. */
export const breakable = (account: string): string => account.replace('@', '\u200B@');

const EMAIL_NAME = 7;
const TAILS = [
  [(length: number) => length > EMAIL_NAME, /\d{4}$/, '****'],
  [(length: number) => length < EMAIL_NAME, /\d{2}$/, '**'],
] as const;

/** Masks a payout account: "138****5678", "sunflower****@home.example". */
export function maskPayoutAccount(account?: string | number | null): string {
  const text = String(account ?? '');
  const at = text.indexOf('@');
  if (at >= 0) {
    const name = text.slice(0, at);
    const tail = TAILS.find(([fits]) => fits(name.length));
    if (tail) return name.replace(tail[1], tail[2]) + text.slice(at);
  }
  return text.replace(/(\d{3})\d{4}(\d{4})/, '$1****$2');
}
