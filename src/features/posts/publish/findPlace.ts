/*
 * Asks the server where the user is and turns the answer into a `Place` whose name suits the app's
 * region and language. Without a city there is no place.
 */
import { G } from '../../../framework';
import { getTranslateAsync } from '../../../ui/texts/translation';
import type { Place } from './request';

/** In these countries the city alone is shown. */
const AT_HOME = ['中国', 'China'];
const NEAR = ['中国香港', '中国澳门', '中国大陆'];

/** The user's approximate location, derived from their IP address. */
export async function findPlace(): Promise<Place | undefined> {
  const found = await G.APIClient.getUserLocation({});
  if (!found?.cityName) return undefined;
  const { cityName: city, countryName: country = '', regionName: province, latitude, longitude } = found;
  const name = (G.appInfo.isCN ? AT_HOME : NEAR).includes(country) ? city : `${country}·${city}`;
  const isChinese = G.sdkCfg.appConfigData.rnLang === 'zh';
  const shown = isChinese ? name : await getTranslateAsync(name, '发布动态获取地理位置');
  // With `isAbroad` set, `addressOf` in request.ts returns the name as it stands and doesn't put
  // the city before it again.
  return {
    isAbroad: true,
    address: city,
    city,
    country,
    district: city,
    province,
    latitude,
    longitude,
    name: shown || name,
  };
}
