import die from '@lobehub/fluent-emoji-3d/assets/1f3b2.webp'
import { reaction, when } from 'mobx'
import { userGetBaseInfo } from '~/api/account/account'
import {
  type DiceBoardRecord,
  type DiceField,
  type DiceReward,
  type DiceThrow,
  type DiceUser,
  monopolyDice,
  monopolyIndex,
  monopolySignDay,
} from '~/api/activities/diceBoard'
import { dateToday } from '~/api/client/chinaTime'
import { isRefused } from '~/api/client/request'
import { delay } from '~/device/clock'
import { foreground } from '~/device/foreground'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { shareToWeChat } from '~/features/otherApps/share'
import { type Layer, layers } from '~/navigation/layers'
import { ensureLoggedIn } from '~/navigation/signInGuard'
import { reloadOrFail } from '~/stores/reloads'
import { sendStatRecord } from '~/stores/statistics'
import { personalCenter } from '~/stores/user/personalCenter'
import { userStore } from '~/stores/user/user'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { messageOf, showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { queuePopup } from '~/ui/feedback/popupQueue'
import { awaitPictures } from '~/ui/picture/loadPictures'
import { Query } from '~/ui/state/Query'
import { takeNewFriendCount } from './friends'
import { showEarnedDice, showPrize, showThrownDie } from './openers'

/** The shortest times, in milliseconds. */
export const paces = { lively: { roll: 1000, hop: 300 }, still: { roll: 0, hop: 0 } }

const report = (mt: string, more = {}) => void sendStatRecord({ ns: 'monopoly', mt, ...more })

/** A board game. Each day the user gets dice, and they win the prizes on the fields that their piece passes. */
export class DiceBoard {
  readonly board = new Query(() => monopolyIndex({}))
  private user?: DiceUser
  score = 0
  position = 0
  /** The field to which the page scrolls. */
  looksAt = 0
  /** The number on the die. */
  points = 1
  isRolling = false
  isCheckedInToday = false
  /** Whether a tap is being handled, until all that it has won is shown. Other taps do nothing meanwhile. */
  private isBusy = false
  private openedOn = dateToday()
  private readonly stops: (() => void)[]
  avatar: string
  private readonly pace

  constructor(
    private readonly layer: Layer,
    { avatar = '', pace = paces.lively } = {},
  ) {
    this.avatar = avatar
    this.pace = pace
    makeState(this)
    this.stops = [
      reaction(() => this.board.value, this.applyBoard),
      reaction(() => userStore.currentUserId, this.reset),
      foreground.onReturn(this.handleReturn),
    ]
  }

  dispose() {
    for (const stop of this.stops) stop()
  }

  get diceLeft() {
    return this.user?.left_num ?? 0
  }

  get throwCount() {
    return this.user?.continue_days ?? 0
  }

  get friendsOfToday() {
    return this.board.value?.invite_info.size ?? 0
  }

  private get fields() {
    return this.board.value?.step_list ?? new Map<string, DiceField>()
  }

  private applyBoard(board?: DiceBoardRecord) {
    if (!board) return
    this.user = board.info
    this.score = board.user_score
    this.position = this.looksAt = board.info?.step_pos ?? 0
    if (!userStore.isLoggedIn) return
    void this.announceNewDice(board)
    if (!this.avatar) void this.findAvatar()
  }

  private async findAvatar() {
    const { user } = await userGetBaseInfo({}).catch(() => ({ user: undefined }))
    this.avatar = user?.avatar ?? ''
  }

  private reset() {
    this.board.value = undefined
    this.user = undefined
    this.avatar = ''
    this.score = 0
    this.points = 1
    this.isCheckedInToday = false
    void this.board.refresh()
  }

  /** Reloading the board signs the user in for the new day. */
  private handleReturn() {
    if (this.openedOn === dateToday()) return
    this.openedOn = dateToday()
    this.isCheckedInToday = false
    void this.board.refresh()
  }

  private async announceNewDice({ invite_info }: DiceBoardRecord) {
    const signing = this.claimDailyDie().catch((error) => writeUserLog('the day is not signed in for', error))
    const friends = takeNewFriendCount(invite_info)
    const untilIdle = () => when(() => !this.isBusy)
    await untilIdle()
    const visit = { page: this.layer, load: showEarnedDice.load, isPast: () => !userStore.isLoggedIn }
    if (friends) await queuePopup(() => showEarnedDice({ friends }), visit)
    if (!(await signing)) return
    await untilIdle()
    await queuePopup(showEarnedDice, visit)
  }

  /** Returns whether the day has brought a new die. */
  private async claimDailyDie() {
    const response = await monopolySignDay({}).catch((error) => {
      // The back end also refuses if the user has already signed in today on another phone. Without a response, they can tap to
      // try again.
      if (isRefused(error)) this.isCheckedInToday = true
      throw error
    })
    this.isCheckedInToday = true
    this.user = response?.user_info ?? this.user
    return response?.sign
  }

  private async runAction(act: () => Promise<unknown>) {
    if (!ensureLoggedIn() || this.isBusy) return
    this.isBusy = true
    try {
      await act()
    } catch (error) {
      showToastMessage(messageOf(error))
    } finally {
      this.isBusy = false
    }
  }

  checkIn() {
    return this.runAction(async () => {
      if (!this.isCheckedInToday && (await this.claimDailyDie())) await this.showIfWatched(showEarnedDice)
    })
  }

  invite() {
    return this.runAction(async () => {
      report('share_btn', { ent: 'android' })
      const visit = shareToWeChat({
        title: '帮我点下大富翁，我要拿积分，抢9折！',
        path: `/pages/activity/monopoly/monopoly?ch=share_monopoly&inviter_id=${userStore.currentUserId}`,
        cover: die,
      })
      report('share_call_mp', { ent: 'android' })
      await visit
      // The friend may have joined at once, which gives the user another throw.
      await (this.hasArrived ? this.beginRound() : this.board.refresh())
    })
  }

  roll() {
    return this.runAction(async () => {
      if (!this.board.value) return
      if (this.diceLeft < 1) return void showToastMessage('请收集到骰子后寻宝')
      if (this.hasArrived) return this.beginRound()
      const thrown = await this.throwDie()
      // The die may have been thrown although no response came, so the board is reloaded to show where the piece is.
      if (!thrown) return this.board.refresh()
      await this.movePiece(thrown)
      void this.refreshPoints()
    })
  }

  private get hasArrived() {
    return this.board.value !== undefined && this.position >= this.fields.size - 1
  }

  /** The reloaded board has the piece back at the start. */
  private async beginRound() {
    await showConfirmDialog({
      title: '开启新周目',
      content: '您已获得本轮游戏的所有奖品，马上为您准备新一轮的挑战',
      confirmText: '马上开始',
      cancelText: null,
      backCloses: false,
    })
    await withLoading(() => reloadOrFail(this.board.refresh))
  }

  private async throwDie() {
    this.isRolling = true
    try {
      const [thrown] = await Promise.all([monopolyDice({}), delay(this.pace.roll)])
      this.points = thrown.points
      this.countDays(thrown)
      // The piece may have moved in another window, so it starts from where the back end says.
      if (thrown.step_start < thrown.step_end) this.position = thrown.step_start
      return thrown
    } catch (error) {
      showToastMessage(messageOf(error))
      return undefined
    } finally {
      this.isRolling = false
    }
  }

  private countDays({ user_info = this.user, sign_continue }: DiceThrow) {
    this.user = user_info && { ...user_info, continue_days: sign_continue?.continue_days ?? user_info.continue_days }
  }

  private async movePiece({ points, step_start, step_end, sign_continue }: DiceThrow) {
    await this.showIfWatched(() => showThrownDie({ points }))
    if (step_start >= step_end) return
    report('dice')
    const end = Math.min(step_end, this.fields.size - 1)
    this.looksAt = end
    for (let field = step_start + 1; field <= end; field++) {
      if (!(await this.waitUntilVisible())) return
      this.position = field
      await delay(this.pace.hop)
      const { key_id, detail } = this.fields.get(String(field)) ?? {}
      this.score += Math.max(0, detail?.reward?.score ?? 0)
      if (key_id && key_id !== 'normal') await this.showReward(detail?.reward)
    }
    const reward = sign_continue?.reward
    if (reward) await this.showReward(reward)
  }

  /** Orders and other windows change the points, too. */
  private async refreshPoints() {
    const oldValue = personalCenter.value
    await personalCenter.refresh().catch(() => {})
    const { value } = personalCenter
    if (value && value !== oldValue && !this.isBusy) this.score = value.score_info.score
  }

  private async showReward(reward: DiceReward | undefined) {
    await awaitPictures(reward?.pop_image ?? '')
    await this.showIfWatched(() => showPrize({ reward }))
  }

  private async showIfWatched(show: () => Promise<unknown>) {
    if (await this.waitUntilVisible()) await show()
  }

  /** Waits while another page covers the board. Returns whether the user comes back to it. */
  private async waitUntilVisible() {
    const hasLeft = () => this.layer.phase === 'leaving' || !userStore.isLoggedIn
    await when(() => hasLeft() || !layers.isDisappearing(this.layer))
    return !hasLeft()
  }
}
