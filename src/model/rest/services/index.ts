export { APIClient } from '../APIClient';
export { Api, getApi, getApiBase, getGameApi, getSdkApi } from '../endpoints';
export * from './circles';
export * from './friends';
export * from './logs';
export * from './messages';
export * from './plaza';
