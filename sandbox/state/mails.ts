export interface Mail {
  to: string;
  subject: string;
  text: string;
  /** The code or token that the mail carries, for whoever reads it by program. */
  code?: string;
  /** A page of this sandbox that the mail leads to. */
  link?: string;
  sentAt: string;
}

const mails: Mail[] = [];

export const sendMail = (mail: Omit<Mail, 'sentAt'>) =>
  mails.unshift({ ...mail, to: mail.to.toLowerCase(), sentAt: new Date().toISOString() });

/** Newest first. */
export const mailsTo = (address: string) => mails.filter((mail) => mail.to === address.trim().toLowerCase());
export const lastMails = (count: number) => mails.slice(0, count);
