import type { Page } from 'playwright-core';

declare global {
  /** Analyses everything that the page plays. */
  var ear: AnalyserNode | undefined;
}

/** Runs in a page before its own scripts, so that the test can find out what it plays. */
export function recordSounds(): void {
  const { connect } = AudioNode.prototype as { connect(this: AudioNode, ...to: unknown[]): AudioNode };
  AudioNode.prototype.connect = function (this: AudioNode, ...to: unknown[]) {
    if (to[0] === this.context.destination) {
      globalThis.ear ??= new AnalyserNode(this.context, { fftSize: 32_768 });
      connect.call(this, globalThis.ear);
    }
    return connect.apply(this, to);
  } as typeof AudioNode.prototype.connect;
}

/** Whether any sound was played within the last half second. */
export const hears = (page: Page): Promise<boolean> =>
  page.evaluate(() => {
    const samples = new Float32Array(32_768);
    // A suspended context would return old data.
    if (globalThis.ear?.context.state === 'running') globalThis.ear.getFloatTimeDomainData(samples);
    return samples.slice(-24_000).some((sample) => Math.abs(sample) > 0.01);
  });
