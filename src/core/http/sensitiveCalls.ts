/** Calls whose refusals may repeat what was typed: the numbers of passports and cards. */
const SENSITIVE = /\/v1\/(cards|verifications|kyc_user_details)\b/;

/** Whether the server's words about a call stay out of the log. */
export const isSensitiveCall = (url = '') => SENSITIVE.test(url);
