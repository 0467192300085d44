import { notSignedIn } from '../src/api/client/request.ts'
import { Refusal } from './endpoint.ts'
import type { Market, Shopper } from './market.ts'

/** One request, as an operation gets it. The session's cookie tells who asks; parameters never do. */
export class ApiRequest {
  constructor(
    readonly market: Market,
    public session: string,
    readonly files: Map<string, File>,
    readonly json: unknown,
    /** The host to which the request went. Two hosts answer some operations, each in its own way. */
    readonly host: string,
  ) {}

  /** The shopper who is signed in, if anybody is. */
  get visitor(): Shopper | undefined {
    return this.market.sessions.get(this.session)
  }

  /** The shopper who is signed in. Refuses the request when nobody is. */
  get user(): Shopper {
    if (!this.visitor) throw new Refusal(notSignedIn, '登录已失效，请重新登录')
    return this.visitor
  }

  signIn(phone: string) {
    const { session, shopper, isNew } = this.market.signIn(phone)
    this.session = session
    return { shopper, isNew }
  }

  signOut() {
    this.market.sessions.delete(this.session)
    this.session = ''
  }
}
