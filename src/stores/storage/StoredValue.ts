import type { Reader } from '~/api/client/read'
import { preferences } from '~/device/preferences'

/**
 * A value that the phone stores for all its users, such as the size of texts. For what a user chose, wrote, read or agreed to,
 * use `StoredUserValue`. `read` must accept any value, since an older version of the app may have stored it.
 */
export class StoredValue<T> {
  constructor(
    protected readonly name: string,
    protected readonly read: Reader<T>,
  ) {}

  protected get key() {
    return this.name
  }

  get value(): T {
    return this.read(preferences.read(this.key))
  }

  /** Stores a value, which shows at once everywhere. Returns whether the phone will still have it at the next start. */
  set = (value: T) => preferences.write(this.key, value)

  clear = () => void preferences.write(this.key, undefined)
}

export const offByDefault: Reader<boolean> = (json) => json === true
export const onByDefault: Reader<boolean> = (json) => json !== false
/** For a switch that the app sets until the user does. */
export const unsetByDefault: Reader<boolean | undefined> = (json) => (typeof json === 'boolean' ? json : undefined)

const isQuick = (name: string) => name.startsWith('kept_')

/**
 * Cached values, such as the pages of the last visit. Their names begin with `kept_`. `index.html` deletes them after a start that
 * froze.
 */
export const quickValues = {
  read: () => preferences.names.filter(isQuick).map((name) => preferences.read(name)),
  forget: () => preferences.forget(isQuick),
}

export const clearStorage = () => preferences.clear()
