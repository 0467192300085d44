/** Puts a file where the phone keeps them: in a browser that is among the downloads. */
export function saveFile(file: File) {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(file)
  link.download = file.name
  link.click()
  setTimeout(URL.revokeObjectURL, 60_000, link.href)
}
