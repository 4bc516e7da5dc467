import type { Country } from '../../../data/locale/countries';
import { G } from '../../../framework';

export interface NamedCountry {
  country: Country;
  /** Of its English name, where a new letter begins. */
  letter: string;
  text: string;
}

/** Places in the list: several places in it share the region code of America. */
const CHINA = 46;
const AMERICA = 6;

/** What else people type for a country, by the name that it has here. */
const OTHER_NAMES: Readonly<Record<string, string>> = {
  America: 'United States of America, USA',
  Korea: 'South Korea',
  'United Arab Emirates': 'UAE',
  'United Kingdom': 'Great Britain, UK',
};

const englishName = ({ key, name }: Country): string => G.countryCode.countries.en[key]?.name ?? name;

/** The countries whose names hold the text, or all with the user's own on top. */
export function findCountries(all: readonly Country[], text: string): Country[] {
  const offered = all.filter(({ areaCode }) => areaCode);
  const wanted = text.trim().toLowerCase();
  if (wanted) {
    return offered.filter((country) => {
      const name = englishName(country);
      return [country.name, name, OTHER_NAMES[name] ?? ''].join('|').toLowerCase().includes(wanted);
    });
  }
  const ownKey = G.appInfo.countryCode === 'CN' ? CHINA : AMERICA;
  const own = offered.find(({ key }) => key === ownKey);
  return own ? [own, ...offered] : offered;
}

export function rowsOf(countries: readonly Country[]): NamedCountry[] {
  const isEnglish = G.sdkCfg.appConfigData.rnLang === 'en';
  let last = '';
  return countries.map((country, at) => {
    // The one on top stands again in its place below.
    const isOwn = !at && countries.lastIndexOf(country) > 0;
    const name = englishName(country);
    const letter = name.charAt(0);
    const isNew = !isOwn && letter !== last;
    if (!isOwn) last = letter;
    return { country, letter: isNew ? letter : '', text: isEnglish ? name : `${name} (${country.name})` };
  });
}
