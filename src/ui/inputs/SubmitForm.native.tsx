import type { ReactNode } from 'react';

/** Phones report the send key to the field. */
export const SubmitForm = ({ children }: { onSubmit: () => void; children: ReactNode }): ReactNode => children;
