import { usePageState } from '~/navigation/LayersView'

/** Pictures in memory get a URL that is valid until the page closes. */
export function useObjectUrls(pictures: (string | Blob)[]) {
  return usePageState(() => {
    const addresses = pictures.map((picture) => (typeof picture === 'string' ? picture : URL.createObjectURL(picture)))
    const made = addresses.filter((address) => !pictures.includes(address))
    return { addresses, dispose: () => made.forEach(URL.revokeObjectURL) }
  }).addresses
}
