import { G } from '../../framework';

export function install(): void {
  const { moduleMgr } = G;
  const idOf = ({ circleId, gambitId }: Record<string, unknown>): string => String(circleId ?? gambitId);
  const circle = { idOf, sample: () => ({ circleId: 1 }) };
  moduleMgr.register('CircleDetail', { load: () => import('./CircleDetail'), ...circle });
  moduleMgr.register('CircleInfo', { load: () => import('./CircleInfoPage'), ...circle });
  moduleMgr.register('TopicDetail', { load: () => import('./TopicDetail'), idOf, sample: () => ({ gambitId: 1 }) });
}
