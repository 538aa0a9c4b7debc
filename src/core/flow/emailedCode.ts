import { useState } from 'react';
import { serverNow } from '@/core/data/serverTime';
import { useSecondsUntil } from './countdown';

const LENGTH = 6;
/** A server may not tell how long its codes live. */
const LIFETIME_S = 300;

export const isValidOtp = (text: string) => /^[0-9]{6}$/.test(text);

export const otpDigits = (text: string) => text.replace(/[^0-9]/g, '').slice(0, LENGTH);

/** Moments by the servers' clock, in milliseconds since the epoch. */
interface Life {
  /** When the code expires; missing where nobody knows it, say for a code of an earlier visit. */
  end?: number;
  /** From when on another code may be asked for. */
  next?: number;
}

const DEAD: Life = { end: 0 };

/**
 * The code that a server mails, from the request for it to its end. `step` holds props of `OtpStep`, which takes
 * it. `usualS` is the life of a code, in seconds, where the server does not tell it; null where that is unknown.
 * `nextAfterS` is the time after which the server sends another one.
 */
export const useEmailedCode = (usualS: number | null = LIFETIME_S, nextAfterS = 0) => {
  const [code, setCode] = useState('');
  const [life, setLife] = useState<Life>();
  const countdown = useSecondsUntil(life?.end ?? null);
  const nextIn = useSecondsUntil(life?.next ?? null);
  const isDead = life?.end !== undefined && countdown === 0;

  const clear = () => {
    setLife(undefined);
    setCode('');
  };

  return {
    /** Whether a code was mailed for what is on the screen, be it dead by now. */
    isSent: life !== undefined,
    /** Whether the whole of a living code has been typed. */
    canConfirm: life !== undefined && !isDead && isValidOtp(code),
    /** Seconds until another code may be asked for. */
    nextIn,
    /**
     * To be called before a request for a code; the function that it returns, when the server has sent one. The
     * e-mail may be faster than the server's answer: what was typed meanwhile stays.
     */
    ask: () => {
      const before = code;
      return (lifetimeS?: number) => {
        const seconds = lifetimeS || usualS;
        const now = serverNow();
        setCode((typed) => (typed === before ? '' : typed));
        setLife({ end: seconds ? now + seconds * 1000 : undefined, next: now + nextAfterS * 1000 });
      };
    },
    /** For a code that was mailed on an earlier visit: nobody knows here when it dies. */
    expect: () => setLife({}),
    /** For a code that the server takes no more: only a new one helps. */
    end: () => setLife(DEAD),
    /** Drops the code: what it was to confirm is over, or wanted no more. */
    clear,
    step: {
      code,
      onChangeCode: (text: string) => setCode(otpDigits(text)),
      countdown: life?.end === undefined ? undefined : countdown,
      expired: isDead,
    },
  };
};
