import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';

/** Runs a command before the user's eyes; false when it fails or isn't there. */
export function run(command: string, ...args: string[]): boolean {
  return spawnSync(command, args, { stdio: 'inherit' }).status === 0;
}

/** Installs the first of these system packages that there is, where that goes without asking anybody. */
export function install(...names: string[]): boolean {
  if (process.platform !== 'linux' || process.getuid?.() !== 0) return false;
  console.log(`Installing ${names[0]} from the system packages`);
  run('apt-get', 'update', '-qq');
  return names.some((name) => run('apt-get', 'install', '-y', '-qq', name));
}

/** The package starts one of its own at once, open to everybody; nobody has asked for that. */
export function installMediaServer(): boolean {
  if (!install('janus')) return false;
  if (existsSync('/run/systemd/system')) run('systemctl', 'disable', '--now', 'janus');
  return true;
}
