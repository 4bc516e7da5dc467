import { DYNAMIC_MANIFEST, UI_MANIFEST } from '../../data/generated/pictures';
import { ke } from '../../framework';

type WithoutExtension<Key> = Key extends `${infer Name}.${string}` ? Name : Key;
export type PictureName = WithoutExtension<keyof (typeof UI_MANIFEST)['ui']>;

/** Names of the screens' pictures: `UI_K.list_no_data`. */
export const UI_K = {} as { [Name in PictureName]: Name };

export function initUiResManifest(_language?: string): void {
  ke.R.registerManifest(UI_MANIFEST);
  const names: Record<string, string> = UI_K;
  for (const key of Object.keys(UI_MANIFEST.ui)) {
    const dot = key.lastIndexOf('.');
    const name = dot < 0 ? key : key.slice(0, dot);
    names[name] = name;
    if (dot > 0) ke.R._resName2ExtName[name] = key.slice(dot);
  }
}
export function initDyResManifest(_language?: string): void {
  ke.R.registerManifest(DYNAMIC_MANIFEST);
}

export function registerPictures(): void {
  initUiResManifest(ke.lang);
  initDyResManifest(ke.lang);
}
