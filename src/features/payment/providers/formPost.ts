import { convertIso2ToIso3CountryCode, countriesToIos2 } from '@/core/constants/countries';
import { valueAt } from '@/core/paths';
import type { BankForm } from '@/core/records/payments';
import type { ExtraDataMappingRule } from '@/state/payment/gateways/gatewaySettings';
import { countriesByNumber } from './countryNumbers';

type Fields = BankForm['postParameters'];

/** Banks name a country by one of these codes, and so do the airlines' records. */
function findCountry(code: string | number = ''): Record<string, string | undefined> | undefined {
  const said = String(code);
  const alpha2 = countriesToIos2[said] ?? countriesByNumber.get(said.padStart(3, '0')) ?? said;
  const alpha3 = convertIso2ToIso3CountryCode(alpha2);
  if (!alpha3) return undefined;
  const [numeric] = [...countriesByNumber].find(([, country]) => country === alpha2) ?? [];
  return { alpha2, alpha3, numeric };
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
  const record = country && findCountry(valueAt<string | number>(passenger, country.src));
  if (record) filled[country.dest] = record[country.destFormat ?? ''];
  return filled;
}

export const encodeForm = (fields: Fields) =>
  Object.entries(fields)
    .filter((field): field is [string, string] => field[1] !== undefined && field[1] !== null)
    .map((field) => field.map(encodeURIComponent).join('='))
    .join('&');
