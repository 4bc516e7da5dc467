import { ReplacedCode } from './ReplacedCode';

/** Servers answer with "not found", or with the app's start page. */
async function isGone(address: string): Promise<boolean> {
  const answer = await fetch(address, { method: 'HEAD' }).catch(() => undefined);
  if (!answer) return false;
  return answer.status === 404 || (answer.ok && !answer.headers.get('content-type')?.includes('javascript'));
}

/** Browsers remember a failed import and retry it only under another address. */
export async function loadChunk<Piece>(load: () => Promise<Piece>): Promise<Piece> {
  try {
    return await load();
  } catch (error) {
    const [address] = /https?:\S+/.exec(String(error)) ?? [];
    if (!address) throw error;
    if (await isGone(address)) throw new ReplacedCode(address);
    return import(/* @vite-ignore */ `${address}?again=${Date.now()}`);
  }
}
