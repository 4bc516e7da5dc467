import { type Banner, openBanner } from '../../ui';

/** A post, a web page or a game; other destinations exist only for banners. */
const TARGETS: readonly unknown[] = [2, 3, 5];

/** Opens the event of a circle or topic. */
export function openActivity(activity: Banner): void {
  const { type } = activity;
  if (TARGETS.includes(type)) openBanner({ ...activity, showType: type });
}
