/*
 * Passes the command-line arguments to the benchmark, then ends the process.
 */
import { measureGroups } from '../tests/bench/groups';

await measureGroups(process.argv.slice(2));
process.exit(0);
