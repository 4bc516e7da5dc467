import { type Country, countriesIn } from '../../data/locale/countries';
import { folded, holds } from '../../data/locale/finding';
import { G } from '../../framework';

export interface NamedCountry {
  country: Country;
  /** The first letter of the English name, if a new letter starts here. */
  letter: string;
  text: string;
}

/** Positions in the list, as several entries share the code of the USA. */
const CHINA = 46;
const AMERICA = 6;

/** Other names by which people search for a country. */
const OTHER_NAMES: Readonly<Record<string, string>> = {
  America: 'United States of America, USA',
  Korea: 'South Korea',
  'United Arab Emirates': 'UAE',
  'United Kingdom': 'Great Britain, UK',
};

const englishName = ({ key, name }: Country): string => countriesIn('en')[key]?.name ?? name;

/** The countries whose names contain the text or whose code starts with it, or all with the user's own at the top. */
export function findCountries(all: readonly Country[], text: string): Country[] {
  const offered = all.filter(({ areaCode }) => areaCode);
  const wanted = folded(text);
  if (wanted) {
    const code = `+${wanted.replace('+', '')}`;
    return offered.filter((country) => {
      const name = englishName(country);
      const names = [country.name, name, OTHER_NAMES[name] ?? ''].join('|');
      return holds(names, wanted) || country.areaCode?.startsWith(code);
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
    // The entry at the top is repeated at its normal position.
    const isOwn = !at && countries.lastIndexOf(country) > 0;
    const name = englishName(country);
    const letter = name.charAt(0);
    const isNew = !isOwn && letter !== last;
    if (!isOwn) last = letter;
    return { country, letter: isNew ? letter : '', text: isEnglish ? name : `${name} (${country.name})` };
  });
}
