import { useFocusEffect } from '@react-navigation/native';
import { type ReactNode, useEffect } from 'react';
import { G } from '../../framework';
import { useEvents, useListener } from '../../framework/rx';
import { HalfTabs } from '../../ui/headers/HalfTabs';
import type { ScreenProps } from '../../ui/screen';
import { Activity, TimeLeft } from './Activity';
import { GrowthPage } from './GrowthPage';
import { CHANGED, loadTasks, Status } from './status';
import { type Kind, TaskList, tasksOf } from './TaskList';

/** Adds a red dot to the tab if it contains an unclaimed reward. */
function tabOf(key: Kind, title: string) {
  const tasks: readonly { data: { status?: number } }[] = tasksOf(key).getMbs();
  return { key, title, hasNews: tasks.some(({ data }) => data.status === Status.done) };
}

/** The daily and the permanent tasks with their rewards. */
export default function TaskCenter({ route, navigation }: ScreenProps<{ from?: string }>): ReactNode {
  useEffect(() => {
    G.biCommunity.event('page_visit', { page_name: '任务中心', page_from: route.params.from });
  }, [route.params.from]);
  useFocusEffect(loadTasks);
  // A task can be completed while the page is open, such as a stay in a party; its points count at once.
  useListener(G.dataInfoCtrl, ['redNum'], loadTasks);
  useEvents(G.taskMgr, [CHANGED]);
  useEvents(G.groTaskMgr, [CHANGED]);
  return (
    <GrowthPage page="task" navigation={navigation}>
      <TimeLeft />
      <Activity />
      <HalfTabs
        routes={[tabOf('daily', G.LANG.everyday_task), tabOf('growth', G.LANG.growth_task)]}
        renderPage={(key) => <TaskList kind={key} />}
      />
    </GrowthPage>
  );
}
