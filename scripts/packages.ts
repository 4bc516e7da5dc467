import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { GlobalFonts } from '@napi-rs/canvas';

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

const FONTS = {
  Roboto: 'fonts-roboto',
  Inter: 'fonts-inter',
  'Noto Sans CJK JP': 'fonts-noto-cjk',
  'Noto Color Emoji': 'fonts-noto-color-emoji',
};
/** Installs those with which simulated phones measure and draw texts. */
export function installFonts(): boolean {
  const missing = Object.entries(FONTS).filter(([name]) => !GlobalFonts.has(name));
  return missing.map(([, name]) => install(name)).every(Boolean);
}
