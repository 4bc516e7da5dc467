export interface Report {
  [field: string]: unknown;
  uuId?: number | string;
  reportSource?: string;
  /** The reason's position in the report panel, from 0. */
  reportType: number;
  /** Paths of uploaded pictures. */
  pics: readonly string[];
  desc: string;
}
