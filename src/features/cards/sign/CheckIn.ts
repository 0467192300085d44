import { reaction } from 'mobx'
import { type SignActivityInfo, signActivityGetInfo, signActivitySign } from '~/api/rewards/signActivity'
import { foreground } from '~/device/foreground'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { ensureLoggedIn } from '~/navigation/signInGuard'
import { connection } from '~/stores/config/connection'
import { NewestAnswer } from '~/stores/NewestAnswer'
import { userStore } from '~/stores/user/user'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import type { SignCard } from './conf'

/** One box of the strip of days. */
export interface CheckInDay {
  isSigned: boolean
  picture: string
  label: string
  /** Stand in for a missing picture. */
  title?: string
  value?: string
}

/** A daily check-in: what the card tells of it, until the activity itself has answered. */
export class CheckIn {
  info?: SignActivityInfo
  /** The user whom it is about. */
  private owner = ''
  isSending = false
  private isShown = false
  private readonly answer = new NewestAnswer()

  constructor(private card: SignCard) {
    makeState(this)
  }

  get isSignedToday() {
    const { is_signed_today } = this.info ?? {}
    return is_signed_today === undefined ? this.card.list.some(({ signed }) => signed) : is_signed_today === 1
  }

  get days(): CheckInDay[] {
    const { conf, list } = this.card
    const days = this.info?.days ?? []
    return Array.from({ length: days.length || (conf.day_count ?? list.length) }, (_, place) => {
      const day = days[place]
      const { signed = false, title, value } = list[place] ?? {}
      const isSigned = day?.is_signed === undefined ? signed : day.is_signed === 1
      const picture = day ? (isSigned ? day.image_after : day.image_before) : conf.day_placeholder_img
      return { isSigned, picture, label: day?.day_label || `第${place + 1}天`, title, value }
    })
  }

  /** Follows the user who is signed in, and the days that pass while the app or the back end is away. Answers how to stop. */
  show(card: SignCard) {
    this.card = card
    this.isShown = true
    const stop = reaction(
      () => foreground.isActive && `${userStore.currentUserId} ${connection.returns}`,
      (isWanted) => isWanted && this.load(),
      { fireImmediately: true },
    )
    return () => {
      this.isShown = false
      stop()
    }
  }

  async checkIn() {
    if (this.isSignedToday || this.isSending || !ensureLoggedIn()) return
    this.isSending = true
    try {
      const reward = await signActivitySign({ activity_id: this.card.conf.sign_activity_id })
      if (reward && this.info) this.mark(reward.day_index)
      else await this.load()
      if (reward && this.isShown) {
        showToastMessage(reward.reward_type === 'coupon' ? '优惠券已发放' : `获得${reward.reward_value}积分`)
      }
    } catch (error) {
      if (this.isShown) showToastMessage(messageOf(error))
      void this.load()
    } finally {
      this.isSending = false
    }
  }

  /** Reads the user's check-ins. After a failure the card keeps what is known of them, or shows its own example. */
  private async load() {
    const activity_id = this.card.conf.sign_activity_id
    if (!activity_id) return
    const { currentUserId } = userStore
    await this.answer.ask(
      () => signActivityGetInfo({ activity_id }),
      (info) => {
        this.info = info
        this.owner = currentUserId
      },
      (error) => {
        if (this.owner !== currentUserId) this.info = undefined
        writeUserLog('check-in activity', error)
      },
    )
  }

  private mark(day_index: number) {
    if (!this.info) return
    // Drops an answer that is on its way, since it tells of the days before this check-in.
    this.answer.drop()
    const days = this.info.days.map((day) => (day.day_index === day_index ? { ...day, is_signed: 1 } : day))
    this.info = { ...this.info, days, is_signed_today: 1 }
  }
}
