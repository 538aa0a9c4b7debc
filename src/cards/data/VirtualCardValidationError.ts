import { isGiven, isRow } from '@/core/data/read';
import { messageText } from '@/core/errors/errorPipeline';
import type { HttpFailure } from '@/core/http/HttpFailure';

/** An application for a virtual card in which the server found mistakes. */
export class VirtualCardValidationError extends Error {
  readonly status = 422;
  /** The mistakes by field, or whatever the server sent in their place. */
  readonly validationErrors: unknown;
  readonly originalError: HttpFailure;

  constructor(failure: HttpFailure) {
    const body = failure.apiResponse;
    const { message, error, errors } = isRow(body) ? body : {};
    super(
      messageText(message) ?? messageText(error) ?? 'Validation failed. Please check all required fields.',
    );
    this.name = 'VirtualCardValidationError';
    this.validationErrors = isGiven(errors) ? errors : body;
    this.originalError = failure;
  }
}
