import { G } from '../../framework';
import { keepWishes } from './square/wish';

export { CheerModalUtil, join as joinCircle } from './joining';
export { PublishButton as PublishEntryBtn } from './PublishButton';
export { fetchDiscover } from './square/firstSight';
export { Square } from './square/Square';

export function install(): void {
  keepWishes();
  const { moduleMgr } = G;
  const idOf = ({ circleId, gambitId }: Record<string, unknown>): string => String(circleId ?? gambitId);
  const circle = { idOf, sample: () => ({ circleId: 1 }) };
  moduleMgr.register('CircleDetail', { load: () => import('./CircleDetail'), ...circle });
  moduleMgr.register('CircleInfo', { load: () => import('./CircleInfoPage'), ...circle });
  moduleMgr.register('TopicDetail', { load: () => import('./TopicDetail'), idOf, sample: () => ({ gambitId: 1 }) });
  const forms = {
    CreateCircle: () => import('./forms/CreateCircle'),
    CircleInstruction: () => import('./forms/CircleInstruction'),
    CircleAuditRecords: () => import('./forms/CircleAuditRecords'),
  };
  for (const [name, load] of Object.entries(forms)) moduleMgr.register(name, { load });
  moduleMgr.register('CircleLangSelect', {
    load: () => import('./forms/CircleLangSelect'),
    sample: () => ({ lang: [{ key: 'en', name: 'English' }], sort: ['en'], callback() {} }),
  });
  moduleMgr.register('CircleCatalogSelect', {
    load: () => import('./forms/CircleCatalogSelect'),
    sample: () => ({ catalogs: [{ catalogId: 1, name: 'Life' }], callback() {} }),
  });
  moduleMgr.register('CircleAuditDetail', {
    load: () => import('./forms/CircleAuditDetail'),
    sample: () => ({ id: 1, type: 0 }),
  });
  moduleMgr.register('EditCircle', { load: () => import('./forms/EditCircle'), ...circle });

  const more = {
    CircleFansPage: () => import('./CircleFansPage'),
    CircleOwnerDetail: () => import('./official/CircleOwnerDetail'),
    ExCodeInstruction: () => import('./official/RedeemCodeHelp'),
    CircleRole: () => import('./official/CircleRole'),
    Guard: () => import('./guard/Guard'),
  };
  const game = () => ({ circleId: 6, circleInfo: { mainCompName: 'Castle of Riddles Ltd.' } });
  for (const [name, load] of Object.entries(more)) moduleMgr.register(name, { load, sample: game });
  moduleMgr.register('GuardRole', { load: () => import('./guard/GuardRole'), sample: () => ({ roleId: 9001 }) });

  const lists = {
    CircleCatelog: () => import('./square/AllCircles'),
    CircleSearch: () => import('./square/CircleSearch'),
    EditSpecialCircleList: () => import('./square/EditSpecialCircleList'),
    Topic: () => import('./topics/TopicSquare'),
    TopicSearch: () => import('./topics/TopicSearch'),
  };
  for (const [name, load] of Object.entries(lists)) moduleMgr.register(name, { load });
  moduleMgr.register('Position', {
    load: () => import('./topics/Position'),
    sample: () => ({ globalCityAdr: '', formattedAddress: 'Hangzhou' }),
  });
}
