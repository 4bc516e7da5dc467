import { build } from 'vite';

/** The journeys run against the production build of the browser app. */
export default async function setup(): Promise<void> {
  if (!process.env.KEEP_BUILD) await build({ logLevel: 'error' });
}
