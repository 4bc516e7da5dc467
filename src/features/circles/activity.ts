import { type Banner, openBanner } from '../../ui';

/** A post, a page or a game's own page; the other targets are those of banners alone. */
const TARGETS: readonly unknown[] = [2, 3, 5];

/** Opens what goes on in a circle or around a topic. */
export function openActivity(activity: Banner): void {
  const { type } = activity;
  if (TARGETS.includes(type)) openBanner({ ...activity, showType: type });
}
