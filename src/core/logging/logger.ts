/*
 * Passes log lines to a list of transports; the shared `logger` has the console as its only one. A
 * call to a level method becomes a `LogLine` that goes to the transports in turn, and each
 * transport decides for itself whether the level is high enough.
 */
import { readable } from './readable';

/**
 * The numbers give the order in which levels are compared with a minimum.
 */
export enum LogLevel {
  DEBUG = 10,
  INFO = 20,
  WARN = 30,
  ERROR = 40,
}

type LogLine = { level: LogLevel; message: unknown; context?: unknown };

export interface LogTransport {
  write(line: LogLine): void;
}

/** Writes to the platform's console, each line once with its level and what belongs to it. */
export class ConsoleLogTransport implements LogTransport {
  constructor(private readonly minimum: LogLevel = LogLevel.INFO) {}

  write({ level, message, context }: LogLine) {
    // With a minimum of INFO, a debug line (10 < 20) is dropped and an info line (20) passes.
    if (level < this.minimum) return;
    const line = [
      `[${LogLevel[level]}]`,
      readable(message),
      ...(context === undefined ? [] : [readable(context)]),
    ];
    if (level >= LogLevel.ERROR) console.error(...line);
    else if (level >= LogLevel.WARN) console.warn(...line);
    else console.log(...line);
  }
}

export class Logger {
  constructor(private readonly transports: LogTransport[] = [new ConsoleLogTransport()]) {}

  debug(message: unknown, context?: unknown) {
    this.write(LogLevel.DEBUG, message, context);
  }

  info(message: unknown, context?: unknown) {
    this.write(LogLevel.INFO, message, context);
  }

  warn(message: unknown, context?: unknown) {
    this.write(LogLevel.WARN, message, context);
  }

  error(message: unknown, context?: unknown) {
    this.write(LogLevel.ERROR, message, context);
  }

  private write(level: LogLevel, message: unknown, context?: unknown) {
    for (const transport of this.transports) {
      // Caught inside the loop, so that the transports after a failing one still get the line.
      try {
        transport.write({ level, message, context });
      } catch {
        // A line that cannot be written must not disturb what it tells about.
      }
    }
  }
}

export const logger = new Logger([new ConsoleLogTransport(LogLevel.INFO)]);

/**
 * Made to be handed to `catch`: the first call fixes the text, the second receives the failure.
 */
export const logFailure = (text: string) => (failure: Error) => logger.error(text, failure);
