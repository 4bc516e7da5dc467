/** `npm test`: every test, the browser journeys included; finds or installs the browser that they need. */
import { spawnSync } from 'node:child_process';
import { findChromium } from '../e2e/support/chromium';

function run(command: string, ...args: string[]): boolean {
  return spawnSync(command, args, { stdio: 'inherit' }).status === 0;
}

if (!findChromium() && process.platform === 'linux' && process.getuid?.() === 0) {
  console.log('The browser journeys need Chromium: installing it from the system packages.');
  run('apt-get', 'update', '-qq');
  const install = (name: string): boolean => run('apt-get', 'install', '-y', '-qq', name);
  install('chromium-headless-shell') || install('chromium');
}
if (!findChromium()) {
  console.error('The browser journeys need Chromium. Install it, or name its path in the setting CHROMIUM.');
  process.exit(1);
}
process.exitCode = run('npx', 'vitest', 'run', ...process.argv.slice(2)) ? 0 : 1;
