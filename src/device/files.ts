/**
 * The app's own files. They outlast the app, unless the browser doesn't let it write files: then they last as long as the page.
 */
interface Files {
  read(name: string): Promise<File | undefined>
  write(name: string, content: Blob | string): Promise<void>
  remove(name: string): Promise<void>
}

async function locate(name: string, create = false) {
  const path = name.split('/')
  const last = path.pop() as string
  let folder = await navigator.storage.getDirectory()
  for (const part of path) folder = await folder.getDirectoryHandle(part, { create })
  return { folder, last, file: () => folder.getFileHandle(last, { create }) }
}

const undefinedIfMissing = (error: unknown) => {
  if (error instanceof DOMException && error.name === 'NotFoundError') return undefined
  throw error
}

const storedFiles: Files = {
  read: (name) =>
    locate(name)
      .then(({ file }) => file())
      .then((file) => file.getFile())
      .catch(undefinedIfMissing),
  async write(name, content) {
    const writer = await (await (await locate(name, true)).file()).createWritable()
    await writer.write(content)
    await writer.close()
  },
  remove: (name) =>
    locate(name)
      .then(({ folder, last }) => folder.removeEntry(last, { recursive: true }))
      .catch(undefinedIfMissing),
}

function filesInMemory(): Files {
  const files = new Map<string, File>()
  return {
    read: async (name) => files.get(name),
    write: async (name, content) => void files.set(name, new File([content], name)),
    async remove(name) {
      for (const key of files.keys()) if (key === name || key.startsWith(`${name}/`)) files.delete(key)
    },
  }
}

/** Whether the browser lets a page write files. Some only let it read them. */
const canStore = 'createWritable' in (globalThis.FileSystemFileHandle?.prototype ?? {})

export const files = canStore ? storedFiles : filesInMemory()
