/*
 * Binds a date picker to a form field. Its limits come from the field's calendar restrictions, the
 * departure date and the form's customProcessorData.
 */
import { translate } from '@/core/texts/translation';
import { DatePickerCustom } from '@/ui/fields/DatePickerCustom';
import { dateLimits } from './dateLimits';
import { inFrame } from './FieldFrame';

export const DateField = inFrame(({ field, form, bound }) => {
  // Taken out of the shared props because it serves as the picker's titleOpen.
  const { placeholder, ...shared } = bound.shared;

  // The picker is told that it is required only if the field has no label; otherwise the heading
  // that FieldFrame draws carries the mark.
  return (
    <DatePickerCustom
      {...shared}
      ref={bound.ref}
      {...dateLimits(field.calendarRestrictions, form.departureDate, form.customProcessorData)}
      initDate={bound.value}
      onConfirm={bound.write}
      error={bound.error}
      // Every day can be chosen; one that doesn't fit is refused with a reason.
      outOfRangeDatesDisabled={false}
      dateInvalidError={translate(field.errorMessage || 'validation_dob_invalid')}
      required={bound.required && !field.label}
      titleOpen={placeholder}
      titleConfirm={translate('confirm')}
      inputStyle={bound.inputStyle}
      styleTxtDate={form.styles?.textStyle}
      placeholderStyle={form.styles?.placeholderStyle}
    />
  );
});
