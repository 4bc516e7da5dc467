export type { Styles } from './basis';
export * from './income';
export * from './notices';
export * from './records';
export * from './withdrawal';
