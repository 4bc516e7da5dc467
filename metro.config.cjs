const { getDefaultConfig, mergeConfig } = require('@react-native/metro-config');

module.exports = mergeConfig(getDefaultConfig(__dirname), {
  resolver: { sourceExts: ['tsx', 'ts', 'jsx', 'js', 'json'] },
});
