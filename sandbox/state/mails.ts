export interface Mail {
  to: string;
  subject: string;
  text: string;
  /** The code or token in the mail, for tests. */
  code?: string;
  /** The page of this sandbox to which the mail leads. */
  link?: string;
  sentAt: string;
}

const mails: Mail[] = [];

export const sendMail = (mail: Omit<Mail, 'sentAt'>) =>
  mails.unshift({ ...mail, to: mail.to.toLowerCase(), sentAt: new Date().toISOString() });

/** The e-mails to an address, newest first. */
export const mailsTo = (address: string) => mails.filter((mail) => mail.to === address.trim().toLowerCase());
export const lastMails = (count: number) => mails.slice(0, count);
