export { G } from './G';
export * as ke from './ke';
