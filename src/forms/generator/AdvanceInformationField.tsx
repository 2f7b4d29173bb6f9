/*
 * Draws a heading and, below it, the inputs nested in the field's definition. They get the control
 * and setters of the surrounding form, so their values and errors live there and are submitted
 * with it.
 */
import { View } from 'react-native';
import { App } from '@/core/airline/app';
import { FieldHeading, headingStyle } from './FieldHeading';
import type { FieldProps } from './formField';

/** What some countries want to know of travellers before they fly; asked on the routes that need it. */
export function AdvanceInformationField({ field, form }: FieldProps) {
  const { enabled, routeTypeIdentifiers } = App.featureBookingAdvancePassengerInformation;
  const { routeTypeIdentifier, control, getValues, setValue, setFocus, submitCount, departureDate } = form;
  // A form without a route type gets no section, nor does an airline without a list of them: the
  // optional call then gives undefined, which counts as not included.
  if (!enabled || !routeTypeIdentifier || !routeTypeIdentifiers?.includes(routeTypeIdentifier)) return null;
  return (
    <View>
      <FieldHeading field={field} required style={headingStyle(field.labelStyles ?? {})} />
      {form.drawInputs({
        formDefinition: field.inputs,
        control,
        getValues,
        setValue,
        setFocus,
        submitCount,
        departureDate,
        isPrimaryPax: false,
      })}
    </View>
  );
}
