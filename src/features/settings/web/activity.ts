import { G, ke } from '../../../framework';
import type { WebPage } from '../../../ui/webPage';

interface Task {
  name?: string;
  [field: string]: unknown;
}
interface Report {
  event?: string;
  params?: object;
}

/** Lets an event's page open screens of the app and report to the statistics. */
export function doActivity(page: WebPage | null): void {
  page?.sdk.msgBridge.onRequest(ke.RTH.RUN.doTask, (_name, { data }) => {
    const task = (data ?? {}) as Task;
    if (task.name) G.toPage(task.name, task);
  });
  page?.sdk.msgBridge.onRequest(ke.RTH.RUN.report, (_name, { data }) => {
    const { event, params } = (data ?? {}) as Report;
    if (event) G.biCommunity.event(event, { ...params });
  });
}
