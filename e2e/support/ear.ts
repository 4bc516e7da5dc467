import type { Page } from 'playwright-core';

declare global {
  /** Listens to whatever the page plays. */
  var ear: AnalyserNode | undefined;
}

/** From here on it can be told what a phone plays; before its first sound. */
export const giveEar = (page: Page): Promise<void> =>
  page.evaluate(() => {
    const { connect } = AudioNode.prototype as { connect(this: AudioNode, ...to: unknown[]): AudioNode };
    AudioNode.prototype.connect = function (this: AudioNode, ...to: unknown[]) {
      if (to[0] === this.context.destination) {
        globalThis.ear ??= new AnalyserNode(this.context, { fftSize: 32_768 });
        connect.call(this, globalThis.ear);
      }
      return connect.apply(this, to);
    } as typeof AudioNode.prototype.connect;
  });

/** Whether anything sounded within the last half second. */
export const hears = (page: Page): Promise<boolean> =>
  page.evaluate(() => {
    const samples = new Float32Array(32_768);
    globalThis.ear?.getFloatTimeDomainData(samples);
    return samples.slice(-24_000).some((sample) => Math.abs(sample) > 0.01);
  });
