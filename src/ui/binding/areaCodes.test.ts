import { expect, it } from 'vitest';
import { countryCode } from '../../data/locale/countries';
import { fillG } from '../../framework/testing';
import { findCountries } from './areaCodes';

it.each([
  ['CN', '', 'China'],
  // Alaska has the same code as the USA and comes before it.
  ['FR', '', 'America'],
  ['CN', 'united k', 'United Kingdom'],
  ['CN', 'united st', 'America'],
  ['CN', '+62', 'Indonesia'],
  ['CN', '62', 'Indonesia'],
])('suggests to a phone from %s with the search "%s" first %s', (region, text, first) => {
  fillG({ appInfo: { countryCode: region }, sdkCfg: { appConfigData: { rnLang: 'en' } }, countryCode });
  expect(findCountries(countryCode.getCL(), text)[0]?.name).toBe(first);
});
