import { HOUR_MS } from '../../data/durations';
import { ageOf } from '../../data/locale/birthdays';
import { placeName } from '../../data/locale/cities';
import { G, ke } from '../../framework';
import { useData } from '../../framework/rx';
import type { AccountInfoCtrl } from '../../model';
import { ActionSheet } from '../../ui';
import { openReport } from '../../ui/community/report';

type Person = AccountInfoCtrl['data'];

/** The user's own name for the owner of a card, or their nickname. */
export function useNameOf(owner: AccountInfoCtrl): string {
  useData(G.dataInfoCtrl, ['remarkMap']);
  return G.tryGetNickName(owner.data) ?? '';
}

/** How recently a user was active. */
export function activityOf(lastLoginTime: unknown): string {
  if (!lastLoginTime) return '';
  const away = ke.DATE.now() - Number(lastLoginTime);
  if (away < 3 * HOUR_MS) return G.LANG.expand_just_active;
  return away < 24 * HOUR_MS ? G.LANG.expand_recently_active : '';
}

/** Without a birthday the user counts as an adult. */
export const ageOrAdult = (birthday?: string): number => ageOf(birthday) ?? 18;

/** The symbols for men and women on cards. */
export const sexMap: Readonly<Record<number, string>> = { 1: 'common_boy', 2: 'common_girl' };

const isWithin = (place = '', own = ''): boolean => !!own && place.includes(own);

/** The distance of a user or, if they are far away, how recently they were active. */
export function distanceOrActivity(person: Person, tellsActivity = false): string {
  const { ipCity, ipProvince = '' } = G.accCtrl.data;
  if (isWithin(person.ipCity, ipCity)) return G.LANG.expand_same_city;
  if (isWithin(person.ipProvince, ipProvince)) return placeName(ipProvince.replaceAll('省', ''));
  return tellsActivity ? activityOf(person.lastLoginTime) : '';
}

/** The actions for the owner of a card. */
export const cardMenu = {
  show({ userInfo: { accountId } }: { userInfo: Pick<Person, 'accountId'> }): void {
    const report = (): void => openReport({ uuId: accountId, reportType: '0', reportSource: 'wall' });
    ActionSheet.show({ actions: [{ title: G.LANG.report, onPress: report }] });
  },
};
