import type { Page } from 'playwright-core';

declare global {
  /** Listens to whatever the page mixes. */
  var ear: AnalyserNode | undefined;
}

/** Runs in a page, before its own scripts: from then on it can be told what the phone plays. */
export function giveEar(): void {
  const { connect } = AudioNode.prototype as { connect(this: AudioNode, ...to: unknown[]): AudioNode };
  AudioNode.prototype.connect = function (this: AudioNode, ...to: unknown[]) {
    if (to[0] === this.context.destination) {
      globalThis.ear ??= new AnalyserNode(this.context, { fftSize: 32_768 });
      connect.call(this, globalThis.ear);
    }
    return connect.apply(this, to);
  } as typeof AudioNode.prototype.connect;
}

/** Whether anything sounded within the last half second. */
export const hears = (page: Page): Promise<boolean> =>
  page.evaluate(() => {
    const samples = new Float32Array(32_768);
    // One that rests keeps what it heard last.
    if (globalThis.ear?.context.state === 'running') globalThis.ear.getFloatTimeDomainData(samples);
    return samples.slice(-24_000).some((sample) => Math.abs(sample) > 0.01);
  });
