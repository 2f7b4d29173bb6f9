const YES = /\b(ok|done|success(ful(ly)?)?|saved|updated|completed|accepted|received)\b|thành công|^đã /i;
const NO = /\b(no|not|cannot|unable|fail\w*|invalid|must|only|once)\b|n['’]t\b|không|chưa|thất bại/i;

/** "Request completed", "Profile updated successfully": words in place of a record that refuse nothing. */
export const saysYes = (words: string) => YES.test(words) && !NO.test(words);
