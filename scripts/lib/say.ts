/** Ends the command with a sentence instead of a stack trace. */
export function stop(message: string): never {
  console.error(`\n${message}\n`);
  process.exit(1);
}

/** The value behind `--name value` or `--name=value` on the command line. */
export function option(name: string, args = process.argv.slice(2)): string | undefined {
  const index = args.findIndex((arg) => arg === `--${name}` || arg.startsWith(`--${name}=`));
  if (index < 0) return undefined;
  const arg = args[index]!;
  return arg.includes('=') ? arg.slice(arg.indexOf('=') + 1) : args[index + 1];
}
