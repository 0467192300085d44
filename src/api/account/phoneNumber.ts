/**
 * The digits of a phone number as the back end takes them. Contacts and autofill write "+86 138-1234 5670", sometimes between
 * invisible marks.
 */
export const parsePhoneNumber = (text: string) =>
  text
    .normalize('NFKC')
    .replace(/[\s().\p{Dash_Punctuation}\p{Format}]/gu, '')
    .replace(/^(?:\+|00)?86(?=1\d{10}$)/, '')
