export type { Door } from './door';
export { G } from './G';
export * as ke from './ke';
