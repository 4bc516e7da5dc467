import type { Params, ScreenTable } from '../../ui/screen';
import { rememberFeedRequests } from './square/requestedFeed';

export { join as joinCircle } from './joining';
export { PublishButton } from './PublishButton';
export * from './published';
export { fetchDiscover } from './square/preload';
export { Square } from './square/Square';

const idOf = ({ circleId, gambitId }: Params): string => String(circleId ?? gambitId);
const CIRCLE = { idOf, sample: () => ({ circleId: 1 }) };
const OF_GAME = { sample: () => ({ circleId: 6, circleInfo: { mainCompName: 'Castle of Riddles Ltd.' } }) };

export const screens = {
  CircleDetail: { ...CIRCLE, load: () => import('./CircleDetail') },
  CircleInfo: { ...CIRCLE, load: () => import('./CircleInfoPage') },
  TopicDetail: { load: () => import('./TopicDetail'), idOf, sample: () => ({ gambitId: 1 }) },

  CreateCircle: { load: () => import('./forms/CreateCircle') },
  CircleInstruction: { load: () => import('./forms/CircleInstruction') },
  CircleAuditRecords: { load: () => import('./forms/CircleAuditRecords') },
  CircleLangSelect: {
    load: () => import('./forms/CircleLangSelect'),
    sample: () => ({ lang: [{ key: 'en', name: 'English' }], sort: ['en'], callback() {} }),
  },
  CircleCatalogSelect: {
    load: () => import('./forms/CircleCatalogSelect'),
    sample: () => ({ catalogs: [{ catalogId: 1, name: 'Life' }], callback() {} }),
  },
  CircleAuditDetail: { load: () => import('./forms/CircleAuditDetail'), sample: () => ({ id: 1, type: 0 }) },
  EditCircle: { ...CIRCLE, load: () => import('./forms/EditCircle'), sample: () => ({ circleId: 2 }) },

  CircleFansPage: { ...OF_GAME, load: () => import('./CircleFansPage') },
  CircleOwnerDetail: { ...OF_GAME, load: () => import('./official/CircleOwnerDetail') },
  ExCodeInstruction: { ...OF_GAME, load: () => import('./official/RedeemCodeHelp') },
  CircleRole: { ...OF_GAME, load: () => import('./official/CircleRole') },
  Guard: { ...OF_GAME, load: () => import('./guard/Guard') },
  GuardRole: {
    load: () => import('./guard/GuardRole'),
    sample: () => ({ roleId: 9001, roleImage: 'custom/poster/750x1062/she9001.svg' }),
  },

  CircleCatelog: { load: () => import('./square/AllCircles') },
  CircleSearch: { load: () => import('./square/CircleSearch') },
  EditSpecialCircleList: { load: () => import('./square/EditSpecialCircleList') },
  Topic: { load: () => import('./topics/TopicSquare') },
  TopicSearch: { load: () => import('./topics/TopicSearch') },
  Position: {
    load: () => import('./topics/Position'),
    sample: () => ({ globalCityAdr: '', formattedAddress: 'Hangzhou' }),
  },
} satisfies ScreenTable;

export const install = rememberFeedRequests;
