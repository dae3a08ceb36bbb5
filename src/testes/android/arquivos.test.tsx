test.each([
  ['/data/user/10/br.com.zelto/files/', '/storage/emulated/10/Download'],
  ['/data/data/br.com.zelto/files/', '/storage/emulated/0/Download'],
])('an app at home in %s finds the downloads of its profile', (pasta, downloads) => {
  jest.resetModules();
  jest.doMock('expo-file-system', () => ({ Paths: { document: { uri: `file://${pasta}` } } }));
  expect(jest.requireActual('@/platform/arquivos.ts').pastaDownloads).toBe(downloads);
});
