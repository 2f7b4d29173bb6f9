/*
 * Derives the props of a layer from `Modal`, without `hasBackdrop`.
 */
import type { ComponentProps } from 'react';
import type { Modal } from './Modal';

export type PassingLayerProps = Omit<ComponentProps<typeof Modal>, 'hasBackdrop'>;
