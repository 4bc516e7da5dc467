/*
 * Chinese names and notices of the operator, under the same keys as the English `deployment`;
 * `chineseTexts` merges them with the others.
 */
import type { Translation } from '..';

export const deployment: Translation<'deployment'> = {
  game_dpn: '云上花园',
  game_tqrlb: '纸灯笼',
  game_chgy2: '致月亮的信2',
  game_dpn_1: '云上花园',
  game_tqrlb_1: '纸灯笼',
  report_vardo: '谜语城堡',
  report_vardo_slogan: '一座城堡，十二位客人，一个秘密',
  zirvol: '晴果',
  zirvol_2: '晴果',
  copyright_information: 'Copyright © 晴果',
  copyright_information_1: '版权所有',
  business_license_2: '当前晴果仅供试用，没有运营公司。',
  business_license_3: '正式运营者会在此页公示其证照。',
};
