export { type Country, countryCode } from './countries';
export * as LangAdapter from './LangAdapter';
export { LangUtils, supportLanguageNames } from './languageNames';
export { briefNumber, convertNum } from './numbers';
export {
  timeFormat,
  timeOfRecommended,
  timestampGetDay,
  timestampGetMonth,
  timestampGetYear,
  timeWithoutYear,
} from './times';
export { Ubb2Rn } from './Ubb2Rn';
