import { useEffect, useRef } from 'react';

/** Calls back when a value differs from the one before. The first value is no change. */
export function useChange<Value>(value: Value, onChange: (value: Value) => void): void {
  const previous = useRef(value);
  useEffect(() => {
    if (previous.current === value) return;
    previous.current = value;
    onChange(value);
  });
}
