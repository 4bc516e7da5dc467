import type { ComponentProps, ReactNode } from 'react';
import { G } from '../../framework';

/** The chat's gallery of pictures, for pages that don't belong to the chat. */
export const PhotoViewer = (props: ComponentProps<typeof G.ImageViewer>): ReactNode => <G.ImageViewer {...props} />;
