import { G, ke } from '../../framework';
import type { AccountInfoCtrl } from '../../model';

type Person = AccountInfoCtrl['data'];
const HOUR_MS = 3_600_000;

/** How lately somebody was here. */
export function expandedGetStatus(lastLoginTime: unknown): string {
  if (!lastLoginTime) return '';
  const away = ke.DATE.now() - Number(lastLoginTime);
  if (away < 3 * HOUR_MS) return G.LANG.expand_just_active;
  return away < 24 * HOUR_MS ? G.LANG.expand_recently_active : '';
}

const isWithin = (place = '', own = ''): boolean => !!own && place.includes(own);

/** How near somebody is or, if they are far, how lately they were here. */
export function expandedGetLocation(person: Person, tellsActivity = false): string {
  const { ipCity, ipProvince = '' } = G.accCtrl.data;
  if (isWithin(person.ipCity, ipCity)) return G.LANG.expand_same_city;
  if (isWithin(person.ipProvince, ipProvince)) return ipProvince.replaceAll('省', '');
  return tellsActivity ? expandedGetStatus(person.lastLoginTime) : '';
}
