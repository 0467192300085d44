import { jsonToObject } from '~/api/road/read'
import { foreground } from '~/device/foreground'
import { PhoneValue } from '~/stores/kept/PhoneValue'

export type OtherApp = 'wechat' | 'alipay' | 'qq' | 'service'

/** How a visit to another app ended. Of some the app never hears. */
export type Outcome = 'done' | 'cancelled' | 'failed' | 'silent'

/** Decided beforehand by a test or on the developer page. What is left out, the user decides in the panel that stands for the app. */
interface Preset {
  missing?: OtherApp[]
  outcome?: Outcome
}

const kept = new PhoneValue<Preset>('OtherApps', (json) => jsonToObject(json) ?? {})

/** The versions of a mini-program, by the number that WeChat knows them by. */
export const miniProgramTypes = ['正式版', '测试版', '体验版'] as const
type MiniProgramType = 0 | 1 | 2

/** The other apps of the phone. A browser has none, so panels stand in for them. */
export const otherApps = {
  /** Which version of the mini-programs opens. The developer page chooses; each start begins with the released one. */
  miniProgramType: 0 as MiniProgramType,

  preset: () => kept.value,
  arrange: (preset: Preset) => kept.keep(preset),

  isInstalled: (app: OtherApp) => !otherApps.preset().missing?.includes(app),

  /** Leaves the app for the panel that `open` shows. Where success was decided beforehand, `succeed` does the panel's work. */
  visit: (open: () => Promise<Outcome | undefined>, succeed = async () => {}): Promise<Outcome> =>
    foreground.leaveFor(async () => {
      const { outcome } = otherApps.preset()
      if (!outcome) return (await open()) ?? 'cancelled'
      if (outcome === 'done') await succeed()
      return outcome
    }),
}
