import type { Reader } from '~/api/client/read'
import { preferences } from '~/device/preferences'

/**
 * Something that the phone keeps for whoever uses it, such as how large texts are. For what a user agreed to, chose, wrote or read, take
 * `StoredUserValue`. `read` must cope with any value, since an older version of the app may have kept it.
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

  /** Keeps a value, which shows at once wherever it is read. Returns whether the phone will still have it at the next start. */
  set = (value: T) => preferences.write(this.key, value)

  clear = () => void preferences.write(this.key, undefined)
}

/** For a switch that is off until somebody turns it on. */
export const offByDefault: Reader<boolean> = (json) => json === true
/** For a switch that is on until somebody turns it off. */
export const onByDefault: Reader<boolean> = (json) => json !== false
/** For a switch whose position the app decides until the user moves it. */
export const unsetByDefault: Reader<boolean | undefined> = (json) => (typeof json === 'boolean' ? json : undefined)

const isQuick = (name: string) => name.startsWith('kept_')

/** All that the phone keeps only to be quick, such as the pages of the last visit. Its names begin with `kept_`. */
export const quickValues = {
  read: () => preferences.names.filter(isQuick).map((name) => preferences.read(name)),
  forget: () => preferences.forget(isQuick),
}

export const forgetAllThatIsKept = () => preferences.clear()
