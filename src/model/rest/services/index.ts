/**
 * The requests of pages to the community server, a file for each topic. A new one is one line in its file:
 * `export const getGuests = posting(ROOM_PAGES.guests)`, which takes its types from the row.
 */
export { APIClient } from '../APIClient';
export { Api, getApi, getApiBase, getGameApi, getSdkApi } from '../endpoints';
export * from './circles';
export * from './friends';
export * from './logs';
export * from './messages';
export * from './plaza';
export * from './posts';
export * from './published';
export * from './rooms';
