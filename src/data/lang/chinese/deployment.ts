import type { Translation } from '..';

export const deployment: Translation<'deployment'> = {
  report_vardo: '谜语城堡',
  report_vardo_slogan: '一座城堡，十二位客人，一个秘密',
  copyright_information_1: '版权所有',
};
