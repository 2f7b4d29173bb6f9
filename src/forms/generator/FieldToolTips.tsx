import { type Ref, type RefObject, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type Control, get, useFormState } from 'react-hook-form';
import type { View } from 'react-native';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { percentOfWidth } from '@/core/theme/screen';
import { FormToolTip } from './FormToolTip';
import type { DrawnForm } from './formField';

const SHOWN_MS = 6000;
const GAP = 6;

export type ToolTipHandle = Pick<DrawnForm, 'showToolTip' | 'hideToolTip'>;

interface Props {
  ref: Ref<ToolTipHandle>;
  /** The form that the bubbles lie on. */
  container: RefObject<View | null>;
  control: Control;
}

interface Shown {
  name: string;
  message: string;
  position: 'top' | 'bottom';
  anchor: RefObject<View | null>;
}

/**
 * The help bubble of the field that has the focus. Each field's is shown for six seconds in all. The form only calls
 * for it: with the state in the form, every field would be drawn anew when a bubble comes or goes.
 */
export function FieldToolTips({ ref, container, control }: Props) {
  const [shown, setShown] = useState<Shown>();
  const timeLeft = useRef(new Map<string, number>());

  const name = shown?.name;
  useEffect(() => {
    if (!name) return undefined;
    const left = timeLeft.current.get(name) ?? SHOWN_MS;
    const since = Date.now();
    const timer = setTimeout(() => setShown(undefined), left);
    return () => {
      clearTimeout(timer);
      const rest = left - (Date.now() - since);
      timeLeft.current.set(name, rest > 0 ? rest : SHOWN_MS);
    };
  }, [name]);

  useImperativeHandle(ref, () => ({
    showToolTip(field, toolTip, anchor) {
      if (!toolTip?.text) return;
      const message = format(translate(toolTip.text), '\n');
      setShown({ name: field, message, position: toolTip.position === 'top' ? 'top' : 'bottom', anchor });
    },
    hideToolTip: (field) => setShown((now) => (now?.name === field ? undefined : now)),
  }));

  return shown && <PlacedToolTip key={name} {...shown} container={container} control={control} />;
}

interface Place {
  form: { width: number; height: number };
  left: number;
  top: number;
  height: number;
}

function PlacedToolTip({ name, message, position, anchor, container, control }: Shown & Omit<Props, 'ref'>) {
  const [place, setPlace] = useState<Place>();
  const { errors } = useFormState({ control, name });

  useEffect(() => {
    const form = container.current;
    form?.measure((_x, _y, width, formHeight) =>
      anchor.current?.measureLayout(form, (left, top, _width, height) =>
        setPlace({ form: { width, height: formHeight }, left, top, height }),
      ),
    );
  }, [container, anchor]);

  // A field with an error shows no hint, which would cover the error.
  if (!place || get(errors, name)) return null;
  const { form, left, top, height } = place;
  const isOnTheRight = left > form.width / 2;
  const down = position === 'top' ? { bottom: form.height - top + GAP } : { top: top + height + GAP };
  return (
    <FormToolTip
      message={message}
      position={position}
      place={isOnTheRight ? { right: 0, ...down } : { left: 0, ...down }}
      arrowPlace={isOnTheRight ? { right: percentOfWidth(12) } : { left: percentOfWidth(5) }}
    />
  );
}
