const TIMEOUT_MS = 30_000;

/** A browser keeps what it has fetched once, and its views ask for the same address. */
export async function bringResource(remoteUrl: string): Promise<string | undefined> {
  const response = await fetch(remoteUrl, { priority: 'low', signal: AbortSignal.timeout(TIMEOUT_MS) });
  if (!response.ok) throw { originCode: response.status, msg: `"${remoteUrl}" did not come` };
  // What isn't read to its end is not kept.
  await response.arrayBuffer();
  return remoteUrl;
}
