import { usePageState } from '~/navigation/LayersView'

/** Addresses under which the page shows pictures held in memory, until it is gone. */
export function usePictureAddresses(pictures: (string | Blob)[]) {
  return usePageState(() => {
    const addresses = pictures.map((picture) => (typeof picture === 'string' ? picture : URL.createObjectURL(picture)))
    const made = addresses.filter((address) => !pictures.includes(address))
    return { addresses, dispose: () => made.forEach(URL.revokeObjectURL) }
  }).addresses
}
