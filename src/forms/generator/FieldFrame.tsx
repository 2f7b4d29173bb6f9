import type { ComponentType, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { percentOfWidth } from '@/core/theme/screen';
import { FieldErrorText } from '@/ui/fields/FieldErrorMessage';
import { validityBorder } from '@/ui/fields/fieldStyles';
import { AppText } from '@/ui/text/AppText';
import { FieldHeading } from './FieldHeading';
import {
  type BoundField,
  type FieldProps,
  isBlank,
  isMarkedWhole,
  isSelfLabelled,
  useFormField,
} from './formField';

export interface InputProps extends FieldProps {
  bound: BoundField;
}

interface Props extends InputProps {
  /** Below its label, wherever the definition puts that. */
  isBelow?: boolean;
  children: ReactNode;
}

/** An input with its label before or above it, and what is wrong below. */
export function FieldFrame({ field, form, bound, isBelow, children }: Props) {
  const isBoxed = field.validationBorderStyle === 'box';
  const isRow = field.labelPosition !== 'top' && !isBelow;
  return (
    <View>
      {!field.label && !isBelow && !isBlank(bound.value) && (
        <View style={[styles.caption, isBoxed && styles.boxedCaption]}>
          <AppText aria-hidden numberOfLines={1} style={[styles.captionText, isBoxed && styles.boxedText]}>
            {bound.shared.placeholder}
          </AppText>
        </View>
      )}
      <View
        style={[
          isRow && styles.row,
          isBoxed && styles.box,
          isMarkedWhole(field) && validityBorder(isBoxed ? 'validBorder' : 'line', !bound.error),
        ]}
      >
        {!isSelfLabelled(field) && !!field.label && (
          <View style={isBoxed && styles.inBox}>
            <FieldHeading field={field} required={bound.required} style={form.styles?.labelStyle} />
          </View>
        )}
        <View style={isRow ? styles.input : isBelow && isBoxed && styles.inBox}>{children}</View>
      </View>
      {/* An input with a line of its own says it there; screen readers always learn it from the input. */}
      {(isBelow || bound.shared.typeInput !== 'line') && <FieldErrorText error={bound.error} />}
    </View>
  );
}

/** A field of a form: an input that is bound to its value, in its frame. */
export const inFrame =
  (Input: ComponentType<InputProps>, isBelow = false) =>
  (props: FieldProps) => {
    const bound = useFormField(props);
    return (
      <FieldFrame {...props} bound={bound} isBelow={isBelow}>
        <Input {...props} bound={bound} />
      </FieldFrame>
    );
  };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', columnGap: percentOfWidth(2) },
  box: {
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.whiteColor,
  },
  // Puts the label in line with the inputs, which lie on the frame.
  inBox: { paddingLeft: percentOfWidth(3) - 1 },
  input: { flex: 1, minWidth: 0 },
  // Says what a field asked for once the placeholder is gone; between the lines, so that nothing moves. Only a text that
  // somebody has enlarged takes room.
  caption: {
    zIndex: 1,
    alignSelf: 'flex-start',
    maxWidth: '90%',
    marginTop: -6,
    marginBottom: -8,
    pointerEvents: 'none',
  },
  captionText: { lineHeight: 14, color: Colors.gray, fontSize: Dimensions.textSmall },
  // The caption lies on the frame, which it interrupts.
  boxedCaption: {
    marginLeft: Dimensions.paddingSmall,
    marginBottom: -6,
    paddingHorizontal: 4,
    backgroundColor: Colors.whiteColor,
  },
  boxedText: { lineHeight: 12 },
});
