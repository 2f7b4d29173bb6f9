import { otherManners } from './manners/manners';
import { startSandbox } from './sandbox';

const { APP_DIR: appDir, APP_URL: appUrl, SIGN_IN_URL: signInUrl, MANNERS } = process.env;
/** How the airline answers: "other" for all other manners that go together, or single ones: `MANNERS='{"newKeys": true}'`. */
const manners = MANNERS === 'other' ? otherManners : MANNERS && JSON.parse(MANNERS);
const port = Number(process.env.PORT ?? 8080);

startSandbox({ port, appDir, appUrl, signInUrl, hasReadyBookings: true, manners }).then(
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
