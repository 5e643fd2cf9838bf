import { AlertErrorType, windows } from '../../core/windows'

const readingTime = 2000

/** Answers a tap on something that the game doesn't have yet. */
export function comingSoon(): void {
  windows.showNetErrorTips(AlertErrorType.other, '即将开放，敬请期待', readingTime)
}
