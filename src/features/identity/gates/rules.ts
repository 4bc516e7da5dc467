import { LIMITS } from '../../../data/config/limits';
import { SCENE } from '../../../data/config/scenes';

/** Values of the switches in the server's rules. */
export const SwitchValue = { OFF: 0, ON: 1, NOT_FORCE_ON: 2 } as const;

/** The data that the server requires before an action. */
export interface Demand {
  phone: boolean;
  identity: boolean;
}
/** What the account has verified. */
export interface Standing {
  phone: string;
  isVerified: boolean;
  /** Name and number are known, but the face has not been checked yet. */
  owesFaceCheck: boolean;
  isAdult: boolean;
}
export type Verdict = 'pass' | 'bindPhone' | 'checkFace' | 'verify' | 'tooYoung';

export interface SceneRule {
  /** 1 requires a phone number. */
  mechanismOne?: number;
  /** 1 requires a verified name. */
  mechanismTwo?: number;
}
interface PartyRule {
  createPartyRoomHasPhoneNum?: number;
  createPartyRoomHasRealName?: number;
}

export function demandOf(scene: number, party: PartyRule, rules: readonly (SceneRule | undefined)[] = []): Demand {
  if (scene === SCENE.openParty) {
    const { createPartyRoomHasPhoneNum = 0, createPartyRoomHasRealName = 0 } = party;
    return {
      phone: createPartyRoomHasPhoneNum === 1,
      identity: createPartyRoomHasPhoneNum !== 0 && createPartyRoomHasRealName === 1,
    };
  }
  const { mechanismOne, mechanismTwo } = rules[scene] ?? {};
  return { phone: mechanismOne === 1, identity: mechanismTwo === 1 };
}

const SHORTEST_PHONE = 2;

export function judge(scene: number, demand: Demand, standing: Standing): Verdict {
  const { isVerified } = standing;
  const hasPhone = standing.phone.length >= SHORTEST_PHONE;
  if (!demand.identity) return !demand.phone || isVerified || hasPhone ? 'pass' : 'bindPhone';
  if (demand.phone && !hasPhone) return 'bindPhone';
  if (standing.owesFaceCheck) return 'checkFace';
  if (!isVerified) return 'verify';
  return scene === SCENE.openParty && !standing.isAdult ? 'tooYoung' : 'pass';
}

/** Whether the owner is an adult, according to the birthday in the card's number. */
export function isAdultOn(day: Date, idNumber = ''): boolean {
  const [, year, month, date] = (/^.{6}(\d{4})(\d\d)(\d\d)/.exec(idNumber) ?? []).map(Number);
  if (!year || !month || !date) return false;
  const hasHadBirthday = (day.getMonth() + 1) * 100 + day.getDate() >= month * 100 + date;
  return day.getFullYear() - year - (hasHadBirthday ? 0 : 1) >= LIMITS.adult;
}

/** Names on identity cards consist of Chinese characters, and sometimes a dot between parts. */
export const checkNameIsFormat = (name?: string): boolean => /^[\u4E00-\u9FA5·.]+$/.test(name ?? '');
