import { MsgStatus } from '../../../model/social/chatKinds';
import { isCouple } from '../pair/kinds';

type Look = 'cp' | 'universal';
export const lookOf = (kind: unknown): Look => (isCouple(kind) ? 'cp' : 'universal');

/** The state of an invitation. */
export type LetterState = 'waiting' | 'agreed' | 'refused' | 'expired' | 'unknown';
export function stateOf(status: unknown): LetterState {
  const { InviteWaitConfirm, InviteAgree, InviteRefuse, InviteExpired } = MsgStatus;
  const states: Readonly<Record<string, LetterState>> = {
    [InviteWaitConfirm]: 'waiting',
    [InviteAgree]: 'agreed',
    [InviteRefuse]: 'refused',
    [InviteExpired]: 'expired',
  };
  return states[String(status)] ?? 'unknown';
}

export const isOver = (state: LetterState): boolean => state === 'refused' || state === 'expired';

/** The picture of the envelope's seal. */
export const sealOf = (state: LetterState, kind: unknown): string =>
  ({
    waiting: `intimacy_${lookOf(kind)}_icon_un`,
    agreed: `intimacy_${lookOf(kind)}_icon_accept`,
    refused: 'intimacy_icon_reject',
    expired: 'intimacy_icon_fail',
    unknown: 'intimacy_icon_fail',
  })[state];
