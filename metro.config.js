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

if (process.env.WORKERS) config.maxWorkers = Number(process.env.WORKERS);

module.exports = config;
