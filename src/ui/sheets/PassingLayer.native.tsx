/*
 * Draws the passing layer as a Modal whose backdrop is switched off.
 */
import { Modal } from './Modal';
import type { PassingLayerProps } from './PassingLayer.types';

export const PassingLayer = (props: PassingLayerProps) => <Modal {...props} hasBackdrop={false} />;
