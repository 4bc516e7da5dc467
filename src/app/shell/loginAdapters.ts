import { G, ke } from '../../framework';

const LAST_WITH_DOUBLES = 1_002_001;
const FIRST_TEST_BUILD = 9_000_000;
const LOGIN = 'login';

/** Some iOS hosts list login adapters twice, and include a one-click login that doesn't work. */
export function keepOneLoginAdapter(answer: { list: ke.BootedPlugin[] }): { list: ke.BootedPlugin[] } {
  const version = G.appInfo.appVersionNum ?? 0;
  const isFirstOfTestBuild =
    version >= FIRST_TEST_BUILD && answer.list.some((plugin) => plugin.name === LOGIN && plugin.version === '1.0.0');
  if (!ke.SYS.isIOS || (version > LAST_WITH_DOUBLES && !isFirstOfTestBuild)) return answer;
  const list = answer.list.map((plugin) => {
    if (plugin.name !== LOGIN) return plugin;
    const adapters = new Map<string, ke.BootedPlugin['adapters'][number]>();
    for (const adapter of plugin.adapters) {
      const { name = '', disabledList = [] } = adapter;
      if (adapters.has(name)) continue;
      const isOneClick = name.toLowerCase() === 'oneclick';
      adapters.set(name, isOneClick ? { ...adapter, disabledList: [...disabledList, LOGIN] } : adapter);
    }
    return { ...plugin, adapters: [...adapters.values()] };
  });
  return { ...answer, list };
}
