import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { parseHexColor } from '~/api/client/color'
import { foreground } from '~/device/foreground'
import { useLink, usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { PageHeading } from '~/navigation/PageHeading'
import { sendStatRecord } from '~/stores/statistics'
import { Page } from '~/ui/layout/Page'
import { prefersReducedMotion } from '~/ui/list/smoothScroll'
import { QueryView } from '~/ui/state/QueryView'
import { Board } from './board/Board'
import { DiceBoard, paces } from './DiceBoard'
import { Menu } from './Menu'
import { Progress } from './Progress'

export default observer(function DiceBoardPage({ avatar, layer }: LayerProps<{ avatar?: string }>) {
  const game = usePageState(() => new DiceBoard(layer, { avatar, pace: prefersReducedMotion() ? paces.still : paces.lively }))
  const { theme } = game.board.value ?? {}
  const background = parseHexColor(theme?.global?.bgColor) ?? '#ffccbf'
  useLink('vo://mall/sign')
  useEffect(reportVisits, [])
  return (
    <Page
      style={{ background: `linear-gradient(${background}, color-mix(in oklab, ${background}, #fff3d0 55%) 45%, ${background})` }}
    >
      <PageHeading className="sr-only">大富翁</PageHeading>
      <Progress game={game} theme={theme?.continue} background={background} />
      <QueryView query={game.board} skeleton={<Board fields={blank} game={game} />}>
        {({ step_list }) => <Board fields={step_list} theme={theme} game={game} />}
      </QueryView>
      <Menu game={game} theme={theme?.toolbar} />
    </Page>
  )
})

const blank = new Map(Array.from({ length: 34 }, (_, field) => [String(field), { key_id: 'normal', detail: undefined }]))

const reportVisits = () =>
  foreground.onVisit(() => {
    console.debug(`[Monopoly] focus\n[Monopoly] screenSize ${innerWidth} × ${innerHeight}`)
    void sendStatRecord({ ns: 'monopoly', mt: 'pv' })
  })
