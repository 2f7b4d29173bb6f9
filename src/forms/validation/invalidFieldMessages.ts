/** What to say of a passenger whose form is invalid, by the first such field; "err_valid_info" for all others. */
export const keyTranslateValid: Readonly<Record<string, string>> = {
  surName: 'err_valid_surName',
  name: 'err_valid_name',
  birthday: 'err_valid_birthday',
  email: 'err_valid_email',
  phoneNumber1: 'err_valid_phoneNumber',
  followAdult: 'err_valid_followAdult',
};
