import type { ReactNode } from 'react';

/** Phones slide the whole card in. */
export const SlideIn = ({ children }: { children: ReactNode }): ReactNode => children;
