import { noAnswer } from '@/core/data/read';
import { reported } from '@/core/errors/reported';
import type { HttpResponse } from '@/core/http/HttpFailure';

const OK = 200;

/** The body of an answer to one of the older calls; any other answer than a 200 is a failure, logged as `text`. */
export const answerOf = <Body>(text: string, request: () => Promise<HttpResponse<Body>>): Promise<Body> =>
  reported(text, async () => {
    const { status, data } = await request();
    if (status !== OK) throw noAnswer();
    return data;
  });
