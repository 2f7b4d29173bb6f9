import { useState } from 'react';
import { FullWindowOverlay } from 'react-native-screens';
import type { AboveSheetsProps } from './AboveSheets.types';

/**
 * iOS drops a dialog without a word while a sheet is open or still sliding away. This one lies on the window
 * itself, in a layer made anew at each opening: a layer stays below the sheets that opened after it.
 */
export function AboveSheets({ isOpen, children }: AboveSheetsProps) {
  const [layer, setLayer] = useState({ isOpen, number: 0 });
  if (layer.isOpen !== isOpen) setLayer({ isOpen, number: layer.number + Number(isOpen) });

  // While it is empty, a screen reader must reach the page below. The browser typings don't know the property.
  const reach = { unstable_accessibilityContainerViewIsModal: isOpen } as object;
  return (
    <FullWindowOverlay key={layer.number} {...reach}>
      {children}
    </FullWindowOverlay>
  );
}
