import { notSignedIn } from '../src/api/client/request.ts'
import { Refusal } from './endpoint.ts'
import type { Market, Shopper } from './market.ts'

/** The user comes from the session's cookie, never from a parameter. */
export class ApiRequest {
  /**
   * The user who was signed in when the request came, if any. They keep the payments that it begins, even if they sign out before
   * the money arrives.
   */
  visitor: Shopper | undefined

  constructor(
    readonly market: Market,
    public session: string,
    readonly files: Map<string, File>,
    readonly json: unknown,
    /** Some operations respond differently on two hosts. */
    readonly host: string,
  ) {
    this.visitor = market.sessions.get(session)
  }

  get user(): Shopper {
    if (!this.visitor) throw new Refusal(notSignedIn, '登录已失效，请重新登录')
    return this.visitor
  }

  signIn(phone: string) {
    const { session, shopper, isNew } = this.market.signIn(phone)
    this.session = session
    this.visitor = shopper
    return { shopper, isNew }
  }

  signOut() {
    this.market.sessions.delete(this.session)
    this.session = ''
    this.visitor = undefined
  }
}
