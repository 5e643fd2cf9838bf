/** The game's typefaces: a Chinese one, and a round one for digits and Latin letters, which are hard to read in the first. */
export const typefaceFiles = {
  latin: 'node_modules/@expo-google-fonts/baloo-2/700Bold/Baloo2_700Bold.ttf',
  chinese: 'node_modules/@expo-google-fonts/zcool-kuaile/400Regular/ZCOOLKuaiLe_400Regular.ttf',
}

/** For the drawing library. */
export const font = { loadSystemFonts: false, fontFiles: [typefaceFiles.chinese], defaultFontFamily: 'ZCOOL KuaiLe' }
