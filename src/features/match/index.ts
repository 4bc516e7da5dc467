export { PreferenceDrawer } from './Preference';
export * from './published';
