import { ke } from '../../framework';

type Answer = (error: unknown, result?: unknown) => void;
const { API } = ke.AC;

const ask =
  (api: string, params: Record<string, unknown> = {}) =>
  (done: Answer): void =>
    ke.AC.sdk.run(api, params, done);
const askWith =
  (api: string) =>
  (params: Record<string, unknown>, done: Answer): void =>
    ke.AC.sdk.run(api, params, done);

/** The user's location and places nearby. */
export const LocationNative = {
  checkLocationAdapterHas: (): boolean => ke.AB.mgr.getPlugin('map').isAdapterHas('amap', 'location'),
  startLocation: ask(API.location),
  stopLocation: ask(API.stopLocation),
  jumpLocation: ask(API.jumpLocation),
  checkPermission: ask(API.checkPermission, { name: 'location' }),
  requestPermission: ask(API.requestPermission, { name: 'location' }),
  searchAround: askWith(API.search),
  distance: askWith(API.distance),
  queryLocation: askWith(API.queryLocation),
  /** The user's exact location is never passed on. */
  getUserLocation: (done: Answer): void => done('Get_Data_err', null),
};
