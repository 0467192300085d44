import { usePageState } from '~/navigation/LayersView'

/** Pictures in memory get a URL that is valid until the page closes. */
export function useObjectUrls(pictures: (string | Blob)[]) {
  return usePageState(() => {
    const urls = pictures.map((picture) => (typeof picture === 'string' ? picture : URL.createObjectURL(picture)))
    const made = urls.filter((url) => !pictures.includes(url))
    return { urls, dispose: () => made.forEach(URL.revokeObjectURL) }
  }).urls
}
