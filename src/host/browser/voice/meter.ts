const LONGEST = 32_768;
/** Anything quieter doesn't count as a voice. */
const FLOOR_DB = -50;
const TOP_DB = -10;
const LOUDEST = 100;

/** Measures the volume at a node; each reading covers the time since the last. */
export class Meter {
  readonly node: AnalyserNode;
  private readonly samples = new Float32Array(LONGEST);

  constructor(context: AudioContext) {
    this.node = new AnalyserNode(context, { fftSize: LONGEST });
  }
  /** From 0 (silence) to 100. */
  read(intervalMs: number): number {
    this.node.getFloatTimeDomainData(this.samples);
    const count = Math.min(LONGEST, Math.round((intervalMs / 1000) * this.node.context.sampleRate));
    const recent = this.samples.subarray(LONGEST - count);
    const power = recent.reduce((sum, sample) => sum + sample * sample, 0) / count;
    const level = (10 * Math.log10(power) - FLOOR_DB) / (TOP_DB - FLOOR_DB);
    return Math.round(LOUDEST * Math.min(1, Math.max(0, level)));
  }
}
