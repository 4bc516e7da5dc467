export interface Report {
  [field: string]: unknown;
  uuId?: number | string;
  reportSource?: string;
  /** From 0, in the order of the panel. */
  reportType: number;
  /** Paths of uploads. */
  pics: readonly string[];
  desc: string;
}
