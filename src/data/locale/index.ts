export { type Country, countryCode } from './countries';
export * as LangAdapter from './LangAdapter';
export { LangUtils, supportLanguageNames } from './languageNames';
export { briefNumber, convertNum } from './numbers';
export {
  timeFormat,
  timeFormat_personalPage,
  timeFormat_tuijian,
  timestampGetDay,
  timestampGetMonth,
  timestampGetYear,
} from './times';
export { Ubb2Rn } from './Ubb2Rn';
