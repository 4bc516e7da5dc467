import type { LaunchProperties } from '../../host/contract';

export const isDevelopmentBuild = (): boolean => typeof __DEV__ !== 'undefined' && __DEV__;
export const isSimulator = ({ isSimulator: mark }: LaunchProperties): boolean => !!mark && mark !== '0';
