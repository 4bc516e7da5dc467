/** `npm test`: runs all tests including the browser journeys, and installs what they need. */
import { findChromium } from '../e2e/support/chromium';
import { hasMediaServer } from '../server/media/local';
import { install, installFonts, installMediaServer, run } from './packages';

if (!findChromium()) install('chromium-headless-shell', 'chromium');
if (!findChromium()) {
  console.error('The browser journeys need Chromium. Install it, or name its path in the setting CHROMIUM.');
  process.exit(1);
}
if (!hasMediaServer() && !installMediaServer()) {
  console.log('No media server could be installed: voices are tested from phone to phone alone.');
}
if (!installFonts()) console.log('Not all fonts could be installed: simulated phones measure texts with others.');
process.exitCode = run('npx', 'vitest', 'run', ...process.argv.slice(2)) ? 0 : 1;
