/*
 * Hands on expo-crypto's generator as it is, without a fallback.
 */
import { randomUUID } from 'expo-crypto';
import type { RandomUuid } from './types';

export const randomUuid: RandomUuid = randomUUID;
