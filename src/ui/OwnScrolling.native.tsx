/*
 * Adds nothing around its children: a `Fragment` renders them as they are.
 */
import { Fragment } from 'react';

export const OwnScrolling = Fragment;
