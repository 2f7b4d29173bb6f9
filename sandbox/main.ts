import { startSandbox } from './sandbox';

const port = Number(process.env.PORT ?? 8080);

startSandbox({ port, appDir: process.env.APP_DIR }).then(
  ({ url }) => console.log(`The sandbox answers on ${url}`),
  (error: NodeJS.ErrnoException) => {
    console.error(
      error.code === 'EADDRINUSE'
        ? `Port ${port} is in use: stop the other program or choose another port with PORT=8081.`
        : `The sandbox could not start: ${error.message}`,
    );
    process.exit(1);
  },
);
