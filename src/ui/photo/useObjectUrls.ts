import { usePageState } from '~/navigation/LayersView'

/** Gives pictures in the app's memory an address, under which the page can show them until it closes. */
export function useObjectUrls(pictures: (string | Blob)[]) {
  return usePageState(() => {
    const addresses = pictures.map((picture) => (typeof picture === 'string' ? picture : URL.createObjectURL(picture)))
    const made = addresses.filter((address) => !pictures.includes(address))
    return { addresses, dispose: () => made.forEach(URL.revokeObjectURL) }
  }).addresses
}
