import type { ComponentProps, ReactNode } from 'react';
import { G } from '../../framework';

/** The chat's picture gallery, for other features. */
export const PhotoViewer = (props: ComponentProps<typeof G.Gallery>): ReactNode => <G.Gallery {...props} />;
