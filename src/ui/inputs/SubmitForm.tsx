import type { ReactNode } from 'react';

interface SubmitFormProps {
  onSubmit: () => void;
  children: ReactNode;
}
/**
 * Around a field with a single line: Android's keyboards keep a word composed, for which browsers report the send key only
 * to its form.
 */
export const SubmitForm = ({ onSubmit, children }: SubmitFormProps): ReactNode => (
  <form
    style={{ display: 'contents' }}
    onSubmit={(event) => {
      event.preventDefault();
      onSubmit();
    }}
  >
    {children}
  </form>
);
