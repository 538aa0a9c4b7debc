// Builds the app for the browser, and runs the journeys whose file names are given, or all.
import { installBrowser, installPackages, run } from './run.mjs';

installPackages();
installBrowser();
run('npm', ['run', 'build:web']);
run('npx', ['playwright', 'test', ...process.argv.slice(2)]);
