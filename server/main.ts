// `npm run server`: the local game server alone.
import { startServer } from './index';
import { endWithNpm, readOptions } from './options';
import { backUp, StoreProblem } from './store/Store';

const HELP = `npm run server -- [options]
  --port N       where it listens (SERVER_PORT, or 8788)
  --host NAME    for whom: 0.0.0.0 lets in other machines (127.0.0.1)
  --data FOLDER  what it keeps (.data)
  --copy FOLDER  copies that into a new folder and ends; the server may run meanwhile
  --debug        takes new accounts and the commands of the debug window`;

const { values } = readOptions(HELP, {
  port: { type: 'string', default: process.env['SERVER_PORT'] ?? '8788' },
  host: { type: 'string', default: '127.0.0.1' },
  data: { type: 'string', default: '.data' },
  copy: { type: 'string' },
  debug: { type: 'boolean', default: false },
});

async function run() {
  if (!values.copy) return startServer({ ...values, port: Number(values.port) });
  await backUp(values.data, values.copy);
  console.log(`What ${values.data} holds is now in ${values.copy}, too.`);
  process.exit(0);
}

const server = await run().catch((error: NodeJS.ErrnoException) => {
  if (error.code === 'EADDRINUSE') {
    console.error(
      `Port ${values.port} is taken: is the server running already? Stop it, or choose another with --port.`,
    );
  } else if (error instanceof StoreProblem) console.error(`${error.message}. Choose another folder with --data.`);
  else if (error.code === 'ERR_SOCKET_BAD_PORT') console.error(`${values.port} is no port: choose one up to 65535.`);
  else if (error.syscall) console.error(`That does not work: ${error.message}.`);
  else throw error;
  process.exit(1);
});
console.log(`The game server listens at ${values.host}:${server.port}${values.debug ? ', open for tests' : ''}`);

const { error } = console;
console.error = (...words: unknown[]) => error(new Date().toISOString(), ...words);

const stop = () => void server.stop().then(() => process.exit(0));
process.on('SIGINT', stop);
process.on('SIGTERM', stop);
// When `npm start` has started it: tell it so, and do not outlive it.
process.send?.('listening');
process.on('disconnect', stop);
endWithNpm(stop);
