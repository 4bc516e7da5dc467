const TIMEOUT_MS = 30_000;

/** Loads the file into the browser's cache, from where views get it by the same address. */
export async function downloadResource(remoteUrl: string): Promise<string | undefined> {
  const response = await fetch(remoteUrl, { priority: 'low', signal: AbortSignal.timeout(TIMEOUT_MS) });
  if (!response.ok) throw { originCode: response.status, msg: `"${remoteUrl}" did not come` };
  // Browsers cache a response only after it was read completely.
  await response.arrayBuffer();
  return remoteUrl;
}
