import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';

/** Runs a command with visible output; false if it fails or doesn't exist. */
export function run(command: string, ...args: string[]): boolean {
  return spawnSync(command, args, { stdio: 'inherit' }).status === 0;
}

/** Installs the first available of these system packages, if that is possible without a prompt. */
export function install(...names: string[]): boolean {
  if (process.platform !== 'linux' || process.getuid?.() !== 0) return false;
  console.log(`Installing ${names[0]} from the system packages`);
  run('apt-get', 'update', '-qq');
  return names.some((name) => run('apt-get', 'install', '-y', '-qq', name));
}

/** The package starts a publicly accessible server automatically, which must be stopped. */
export function installMediaServer(): boolean {
  if (!install('janus')) return false;
  if (existsSync('/run/systemd/system')) run('systemctl', 'disable', '--now', 'janus');
  return true;
}
