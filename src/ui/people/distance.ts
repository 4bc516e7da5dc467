import { HOUR_MS } from '../../data/durations';
import { placeName } from '../../data/locale/cities';
import { G, ke } from '../../framework';
import type { AccountInfoCtrl } from '../../model';

/** How recently a user was active. */
export function activityOf(lastLoginTime: unknown): string {
  if (!lastLoginTime) return '';
  const away = ke.DATE.now() - Number(lastLoginTime);
  if (away < 3 * HOUR_MS) return G.LANG.expand_just_active;
  return away < 24 * HOUR_MS ? G.LANG.expand_recently_active : '';
}

const isWithin = (place = '', own = ''): boolean => !!own && place.includes(own);

/** The distance of a user or, if they are far away, how recently they were active. */
export function distanceOrActivity(person: AccountInfoCtrl['data'], tellsActivity = false): string {
  const { ipCity, ipProvince = '' } = G.accCtrl.data;
  if (isWithin(person.ipCity, ipCity)) return G.LANG.expand_same_city;
  if (isWithin(person.ipProvince, ipProvince)) return placeName(ipProvince.replaceAll('省', ''));
  return tellsActivity ? activityOf(person.lastLoginTime) : '';
}
