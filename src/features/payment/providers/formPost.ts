import { convertIso2ToIso3CountryCode, countriesToIos2 } from '@/app/core/constants/countries';
import type { BankForm } from '@/app/core/records/payments';
import { valueAt } from '@/app/core/values';
import type { ExtraDataMappingRule } from '@/state/payment/gatewaySettings';

type Fields = BankForm['postParameters'];

/** Each bank names the code of a country that it wants by one of these fields. */
function findCountry(code: string): Record<string, string> | undefined {
  const alpha3 = code.length === 2 ? convertIso2ToIso3CountryCode(code) : code;
  const alpha2 = alpha3 && countriesToIos2[alpha3];
  return alpha2 ? { alpha2, alpha3 } : undefined;
}

/** Adds what the bank wants to know of the first passenger. What isn't known takes away what the form had. */
export function fillForm(
  postParameters: Fields,
  passenger: object | undefined,
  { commonFields = {}, specialFields = {} }: ExtraDataMappingRule = {},
): Fields {
  if (!passenger) return postParameters;
  const filled = { ...postParameters };
  for (const [field, source] of Object.entries(commonFields))
    filled[field] = valueAt<string>(passenger, source);
  const { country } = specialFields;
  const record = country && findCountry(valueAt<string>(passenger, country.src) ?? '');
  if (record) filled[country.dest] = record[country.destFormat ?? ''];
  return filled;
}

export const encodeForm = (fields: Fields) =>
  Object.entries(fields)
    .filter((field): field is [string, string] => field[1] !== undefined && field[1] !== null)
    .map((field) => field.map(encodeURIComponent).join('='))
    .join('&');
