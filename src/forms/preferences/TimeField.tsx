/*
 * Lets a time be chosen on two wheels in a sheet and stores it as text. Turning a wheel changes
 * local state only; the confirm button writes it to the form.
 */
import { range } from 'es-toolkit';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { WheelPicker } from '@/ui/fields/WheelPicker';
import { BootSheet } from '@/ui/sheets/BootSheet';
import { FieldTrigger } from '../generator/ChoicesSheet';
import { inFrame } from '../generator/FieldFrame';

const MINUTE_STEP = 5;

/**
 * Without the padding, 7 and 5 would be written as "7:5", which timeOf can't read back and would
 * replace with the present time.
 */
const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Hours and minutes of "07:05", else those of now. */
function timeOf(text: unknown): [hour: number, minute: number] {
  // Text that doesn't match, empty text included, leaves both parts undefined, so hour and minute
  // both come from the clock.
  const [, hour, minute] = /^(\d\d):(\d\d)$/.exec(String(text ?? '')) ?? [];
  const now = new Date();
  const minutes = Number(minute ?? now.getMinutes());
  // Rounds down to a value the minute wheel has: 43 - 43 % 5 gives 40. A stored "07:43" therefore
  // opens at 07:40.
  return [Number(hour ?? now.getHours()), minutes - (minutes % MINUTE_STEP)];
}

const wheel = (label: string, selected: number, values: readonly number[]) => ({
  label: translate(label),
  selected,
  options: values.map((value) => ({ value, label: twoDigits(value) })),
});

/** A time of day. */
export const TimeField = inFrame((props) => {
  const { bound } = props;
  const [turned, setTurned] = useState(() => timeOf(bound.value));
  const [hour, minute] = turned;

  return (
    <BootSheet
      title={bound.shared.placeholder}
      titleBtn={translate('confirm')}
      onPressButton={() => bound.write(turned.map(twoDigits).join(':'))}
      renderBase={(open) => (
        <FieldTrigger
          bound={bound}
          icon="time"
          isShort
          texts={bound.value ? [bound.value] : []}
          onPress={() => {
            // Starts again from the stored value, which drops turns that were never confirmed and
            // gives an empty field the time of this opening.
            setTurned(timeOf(bound.value));
            open();
          }}
        />
      )}
      renderContent={() => (
        <WheelPicker
          wheels={[
            wheel('label_hour', hour, range(24)),
            wheel('label_minute', minute, range(0, 60, MINUTE_STEP)),
          ]}
          onTurn={(turnedWheel, value) => setTurned(turnedWheel ? [hour, value] : [value, minute])}
          style={styles.wheels}
        />
      )}
    />
  );
});

const styles = StyleSheet.create({ wheels: { width: '100%', padding: Dimensions.paddingDefault } });
