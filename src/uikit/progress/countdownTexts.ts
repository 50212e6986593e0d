/** Splits seconds into the parts that are shown. Without hours, minutes go past 59. Without minutes, seconds do. */
export function secondToTime(seconds: number, minutes = false, hours = false) {
  const whole = Math.floor(seconds / 60);
  if (hours) return { hour: Math.floor(whole / 60), minute: whole % 60, second: seconds % 60 };
  return minutes ? { minute: whole, second: seconds % 60 } : { minute: 0, second: seconds };
}

/** The groups of digits between the colons. */
export function countdownTexts(seconds: number, showMinute = false, showHour = false): string[] {
  const { hour, minute, second } = secondToTime(seconds, showMinute, showHour);
  const padded = (value: number) => String(value).padStart(2, '0');
  if (hour !== undefined) return [hour, minute, second].map(padded);
  return showMinute ? [String(minute), padded(second)] : [String(second)];
}
