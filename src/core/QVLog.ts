/*
 * Loggers of fixed levels hand their lines to one shared `output` if the set level reaches theirs,
 * and that prints them while logging is on.
 */
import { Global } from './Global'

/** The levelled debug log. It prints only while it and the self-debug switch are both on. */
export class QVLog {
  static _LogLevel = 4
  static _LogFlag = false

  static get LogFlag(): boolean {
    return Global.SELF_DEBUG && QVLog._LogFlag
  }

  static setLevel(level: number): void {
    QVLog._LogLevel = level
  }

  static output(message: unknown, ...values: unknown[]): void {
    if (QVLog.LogFlag) console.log(message, ...values)
  }

  static readonly e = leveled(0, 'QV_LOG ERROR:')
  static readonly w = leveled(1, 'QV_LOG WARRING:')
  static readonly v = leveled(2, 'QV_LOG VIEW:')
  static readonly net = leveled(2, 'QV_LOG NETWORK:')
  static readonly i = leveled(3, 'QV_LOG INFO:')
}

/**
 * As a hoisted function declaration it can already be called by the static fields above. With the
 * level set to 1, `e` and `w` pass and the others stay silent.
 */
function leveled(level: number, prefix: string) {
  return (...values: unknown[]) => {
    if (QVLog._LogLevel >= level) QVLog.output(prefix, values)
  }
}
