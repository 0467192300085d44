import { jsonToInt, jsonToString, type Reader, record } from '~/api/client/read'
import { now, timeSince } from '~/device/clock'
import { pageSettled } from '~/device/idle'
import { phone } from '~/device/phone'
import { StoredValue } from './storage/StoredValue'
import { userStore } from './user/user'

const threeDays = 3 * 86_400_000

const currentReader = () => `${userStore.currentUserId} ${phone.appVersion}`

/**
 * Caches the last response, so that the next visit can start with it while a new one loads. It is valid for three days, for the
 * same user and version of the app. Only the last user's response is stored.
 */
export class CachedRequest<Data, StartData = Data> {
  private readonly storedResponse

  /** `read` returns undefined for a response that a page can't start with. It isn't cached, and the one before stays. */
  constructor(
    name: string,
    private readonly request: () => Promise<Data>,
    private readonly read: Reader<StartData | undefined>,
  ) {
    this.storedResponse = new StoredValue(`kept_${name}`, record({ reader: jsonToString, at: jsonToInt, answer: (json) => json }))
  }

  get last() {
    const { reader, at, answer: response } = this.storedResponse.value
    return reader === currentReader() && timeSince(at) < threeDays ? this.read(response) : undefined
  }

  readonly clear = () => this.storedResponse.clear()

  async fetch() {
    const reader = currentReader()
    const response = await this.request()
    void pageSettled().then(() => this.read(response) && this.storedResponse.set({ reader, at: now(), answer: response }))
    return response
  }
}
