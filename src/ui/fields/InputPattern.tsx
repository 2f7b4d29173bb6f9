import { useState } from 'react';
import { now } from '@/core/backends/clock';
import { expiryPattern, formatExpiry } from './cardExpiry';
import { InputCustom, type InputCustomProps } from './InputCustom';

type Props = Omit<InputCustomProps, 'regex' | 'format'>;

/** A card's expiry as "MM/YY", from this month on. */
export function InputPattern(props: Props) {
  const [pattern] = useState(() => expiryPattern(new Date(now())));
  return (
    <InputCustom
      keyboardType="number-pad"
      autoComplete="cc-exp"
      hint={props.placeholder}
      {...props}
      regex={pattern}
      format={formatExpiry}
    />
  );
}
