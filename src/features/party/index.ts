import type { ScreenTable } from '../../ui/screen';

export { YesterdaysStar } from './list/Banner';
export { PartyHome } from './list/PartyHome';
export * from './published';

export const screens = {
  PartyIndex: { load: () => import('./list/PartyHall'), routeOptions: { gestureEnabled: false }, useShell: true },
  PartySearch: { load: () => import('./search/PartySearch') },
  PartyTopic: { load: () => import('./PartyTopic') },
} satisfies ScreenTable;
