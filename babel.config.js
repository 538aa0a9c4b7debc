/**
 * In a browser each screen is a file of its own, fetched on the first visit. In the route tables of the
 * features this turns `import { Terms } from './screens/Terms'` into a component that fetches it, and leaves
 * other imports alone. The first two screens come with the app.
 */
const fetchScreens = ({ template, types }) => {
  const ROUTE_TABLE = /\/src\/(?!core\/).*routes\.ts$/;
  const SCREEN = /^\.\/(.*\/)?(screens\/\w+|AgentTabs)$/;
  const FIRST_SCREENS = ['./screens/Splash', './screens/SignInScreen'];
  const fetchedScreen = template.statement(
    'const NAME = fetchedScreen(() => import(FILE).then((file) => file.EXPORT));',
  );
  const importFetchedScreen = template.statement(
    "import { fetchedScreen } from '@/core/navigation/fetchedScreen';",
    { sourceType: 'module' },
  );
  return {
    visitor: {
      Program(program, { filename }) {
        if (!ROUTE_TABLE.test(filename.replaceAll('\\', '/'))) return;
        for (const line of program.get('body')) {
          if (!line.isImportDeclaration({ importKind: 'value' })) continue;
          const { source, specifiers } = line.node;
          if (!SCREEN.test(source.value) || FIRST_SCREENS.includes(source.value)) continue;
          line.replaceWithMultiple(
            specifiers.map(({ local, imported }) =>
              fetchedScreen({
                NAME: types.identifier(local.name),
                EXPORT: types.identifier(imported.name),
                FILE: types.stringLiteral(source.value),
              }),
            ),
          );
        }
        program.unshiftContainer('body', importFetchedScreen());
      },
    },
  };
};

module.exports = (api) => {
  const forTests = api.env('test');
  const forBrowser = api.caller((caller) => caller?.platform === 'web');
  return {
    presets: ['babel-preset-expo'],
    plugins: [
      // Metro turns the compiler on by itself (see `experiments` in app.config.ts); Jest has to be told.
      ...(forTests ? [['babel-plugin-react-compiler', {}]] : []),
      ...(forBrowser ? [fetchScreens] : []),
    ],
  };
};
