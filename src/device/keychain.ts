const storeName = 'keychain'

export const keychain = {
  get: (name: string) => withStore<string | undefined>('readonly', (store) => store.get(name)),
  put: (name: string, value: string) => withStore('readwrite', (store) => store.put(value, name)),
  clear: () => withStore('readwrite', (store) => store.clear()),
}

async function withStore<T>(mode: IDBTransactionMode, act: (store: IDBObjectStore) => IDBRequest): Promise<T> {
  const openRequest = indexedDB.open(storeName, 1)
  openRequest.onupgradeneeded = () => openRequest.result.createObjectStore(storeName)
  const database = await resultOf<IDBDatabase>(openRequest)
  try {
    return await resultOf<T>(act(database.transaction(storeName, mode).objectStore(storeName)))
  } finally {
    database.close()
  }
}

/** Gives up after two seconds, since some web views never respond to the first request after their start. */
const resultOf = <T>(request: IDBRequest) =>
  new Promise<T>((resolve, reject) => {
    setTimeout(reject, 2000, new Error('no response'))
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })
