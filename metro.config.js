const { getDefaultConfig } = require('expo/metro-config');
const { createHash } = require('node:crypto');
const { settingKeys, buildKeys, readSettings } = require('./app.settings');

const config = getDefaultConfig(__dirname);

// An imported screen is evaluated on its first visit, not at start-up.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// Settings are baked into a cached module, so each set of them has a cache of its own.
const settings = readSettings([...settingKeys, ...buildKeys]);
config.cacheVersion = createHash('sha1').update(JSON.stringify(settings)).digest('hex');

config.resolver.resolveRequest = (context, name, platform) => {
  // Its module for browsers expects a default export that Metro does not make.
  if (name === 'obscenity') return { type: 'sourceFile', filePath: require.resolve(name) };
  // `npm run bench` measures the app against a floor: our fonts, and our libraries around an empty screen.
  const isFloor = process.env.BENCH_FLOOR && name === '@/core/app/App';
  return context.resolveRequest(context, isFloor ? `${__dirname}/bench/FloorApp` : name, platform);
};

if (process.env.WORKERS) config.maxWorkers = Number(process.env.WORKERS);

module.exports = config;
