/*
 * Keeps at most one tooltip for a form and places it beside its field. showToolTip measures the
 * field against the container and stores the result, an effect takes it away after a while, and
 * PlacedToolTip turns the measurements into a position. measureForm has to be called with the
 * form's size before a tooltip is shown, as the size starts at zero and is taken over at that
 * moment.
 */
import { type RefObject, useEffect, useRef, useState } from 'react';
import { type Control, get, useFormState } from 'react-hook-form';
import type { View } from 'react-native';
import { format } from '@/app/core/text';
import { percentOfWidth } from '@/app/core/theme/screen';
import { translate } from '@/app/core/translation';
import { FormToolTip } from './FormToolTip';
import type { DrawnForm } from './formField';

const SHOWN_MS = 6000;
const GAP = 6;

interface Shown {
  name: string;
  message: string;
  position: 'top' | 'bottom';
  left: number;
  top: number;
  height: number;
  form: { width: number; height: number };
}

/** The help bubble of the field that has the focus. Each field's is shown for six seconds in all. */
export function useToolTip(container: RefObject<View | null>, control: Control) {
  const [shown, setShown] = useState<Shown>();
  const size = useRef({ width: 0, height: 0 });
  const timeLeft = useRef(new Map<string, number>());

  const name = shown?.name;
  // Depends on the name alone, so a new message for the same field doesn't restart the clock. A
  // tooltip hidden after 2000 ms has 4000 left for its next showing; one that ran out starts again
  // with 6000.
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

  const showToolTip: DrawnForm['showToolTip'] = (field, toolTip, anchor) => {
    const form = container.current;
    if (!toolTip?.text || !form) return;
    const message = format(translate(toolTip.text), '\n');
    const position = toolTip.position === 'top' ? 'top' : 'bottom';
    anchor.current?.measureLayout(form, (left, top, _, height) =>
      setShown({ name: field, message, position, left, top, height, form: size.current }),
    );
  };
  // Hides only the named field's tooltip, so a late blur of the old field can't remove the one
  // just shown for the new field.
  const hideToolTip = (field: string) => setShown((now) => (now?.name === field ? undefined : now));

  return {
    showToolTip,
    hideToolTip,
    measureForm: (form: Shown['form']) => {
      size.current = form;
    },
    toolTip: shown && <PlacedToolTip {...shown} control={control} />,
  };
}

interface PlacedProps extends Shown {
  control: Control;
}

function PlacedToolTip({ name, message, position, left, top, height, form, control }: PlacedProps) {
  const { errors } = useFormState({ control, name });
  // What is wrong matters more than the hint that would cover it.
  if (get(errors, name)) return null;
  const isOnTheRight = left > form.width / 2;
  // In a form 600 high, a field at top 200 with height 50 gets bottom 406 for a tooltip above it,
  // or top 256 for one below: a gap of 6 either way.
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
