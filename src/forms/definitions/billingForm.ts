/*
 * Describes the billing details asked for with a credit card, as rows of underlined fields with
 * their labels above them. Two fields in one object share a row.
 */
import { InputType } from '@/core/constants/inputType';
import type { FormDefinition } from '@/core/records/form';
import { addressText, type FieldMaker, fieldMaker, patterns, phoneText } from './fields';

const underlined = fieldMaker('line');

/**
 * The placeholder stays empty because the text goes into the label; ownSettings come last and can
 * override either.
 */
const field: FieldMaker = (inputType, label, ownSettings) =>
  underlined(inputType, '', { label, labelPosition: 'top', ...ownSettings });

const notBlank = { validationRegex: patterns.notBlank };

/**
 * The province finds its country under the key nationality, so the two must be renamed together.
 */
export const paymentCreditCardBillingDetails: FormDefinition = [
  {
    nationality: field(InputType.Country, 'nation'),
    province: field(InputType.Province, 'province_city', { countryDataKey: 'nationality' }),
  },
  { address: field(InputType.Text, 'address', addressText) },
  {
    city: field(InputType.Text, 'label_billing_city', notBlank),
    postalCode: field(InputType.Text, 'postal_code', notBlank),
  },
  { phoneNumber: field(InputType.Phone, 'mobile_number', phoneText('phoneNumberCode')) },
  {
    mobileNumber: field(InputType.Phone, 'mobile_number', {
      ...phoneText('mobileNumberCode'),
      enabled: false,
    }),
  },
];
