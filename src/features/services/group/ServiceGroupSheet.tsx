import { observer } from 'mobx-react-lite'
import type { ServiceKind, ServiceValues } from '~/api/checkout/serviceKinds'
import type { ServiceItem } from '~/api/checkout/services'
import { usePageState } from '~/navigation/LayersView'
import { openActionLink } from '~/navigation/links'
import type { LayerProps } from '~/navigation/opener'
import type { UserActionScene } from '~/stores/statistics'
import { Radio, Radios } from '~/ui/input/choices/Radio'
import { FilterSheetButtonBar } from '~/ui/input/FilterSheetButtonBar'
import { TextButton } from '~/ui/input/TextButton'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { FormerPrice } from '~/ui/text/FormerPrice'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { yenText } from '~/ui/text/price/amounts'
import type { ServiceGroupRequest } from '../openers'
import { Paragraphs, TipBox } from '../parts/Texts'
import { serviceKindOf } from '../rules'
import { GroupChoice } from './GroupChoice'

const titles: Record<ServiceKind, string> = {
  insurance_type: '稳途护PLUS升级服务',
  packaging_type: '保留原箱，外部加固服务',
  authenticate_type: '安心鉴定',
  pic_type: '商品入库检查',
}

export default observer(function ServiceGroupSheet({ args, close }: LayerProps<ServiceGroupRequest, ServiceValues>) {
  const choice = usePageState(() => new GroupChoice(args))
  const { group, scene } = args
  const kind = serviceKindOf(group)
  const confirm = () => {
    const chosen = choice.confirm()
    if (chosen) close(chosen)
  }
  return (
    <>
      <SheetTitleBar title={kind && titles[kind]} onClose={close} />
      <HtmlContentView html={group.description} className="px-15 pb-12 text-12 text-slate leading-18 empty:hidden" />
      {kind && (
        <Radios
          value={choice.service}
          onChange={(service) => choice.choose(service, service[kind])}
          callsAgain
          ariaLabel={titles[kind]}
        >
          <ul className="px-15 pb-12">
            {group.service_list.map((service) => (
              <ServiceRow key={service[kind]} service={service} kind={kind} choice={choice} scene={scene} />
            ))}
          </ul>
        </Radios>
      )}
      <FilterSheetButtonBar leftText="取消" rightText="确认选择" onAnswer={(right) => (right ? confirm() : close())} />
    </>
  )
})

interface ServiceRowProps {
  service: ServiceItem
  kind: ServiceKind
  choice: GroupChoice
  scene?: UserActionScene
}

const ServiceRow = observer(function ServiceRow({ service, kind, choice, scene }: ServiceRowProps) {
  const { title, price_jp, price_origin_jp, action, can_select, attach_service, tips, service_tips } = service
  // The variants of a packaging are only visible once the user has chosen it.
  const isOpen = kind !== 'packaging_type' || choice.isChosen(service)
  return (
    <li className="flex flex-col gap-6 border-line border-t py-12 *:not-first:ml-28">
      <div className="flex min-h-28 items-center justify-between gap-12">
        {/* biome-ignore lint/a11y/noLabelWithoutControl: it holds the radio */}
        <label className="flex min-w-0 flex-1 flex-wrap items-center gap-x-8">
          <Radio value={service} />
          <HtmlContentView html={title} className={`font-medium text-15 ${can_select ? '' : 'text-slate'}`} />
          {price_jp !== undefined && <span className="text-13 text-red tabular-nums">{yenText(price_jp)}</span>}
          {price_origin_jp > 0 && <FormerPrice>{yenText(price_origin_jp)}</FormerPrice>}
        </label>
        {isOpen && action && <Explanation link={action} scene={scene} />}
      </div>
      {kind === 'insurance_type' &&
        attach_service.map(({ desc }, index) => (
          <p key={index} className="text-13">
            {desc}
          </p>
        ))}
      {kind === 'packaging_type' && isOpen && attach_service.length > 0 && (
        <Radios
          value={choice.chosen[kind]}
          onChange={(value) => choice.choose(service, value)}
          ariaLabel={`${title}的方式`}
          className="flex flex-col gap-4"
        >
          {attach_service.map((variant) => (
            // biome-ignore lint/a11y/noLabelWithoutControl: it holds the radio
            <label key={variant[kind]} className="flex min-h-32 items-center gap-8 text-13">
              <Radio value={variant[kind]} />
              <span>
                {variant.desc}
                <small className="block text-12 text-red empty:hidden">{variant.tips}</small>
              </span>
            </label>
          ))}
        </Radios>
      )}
      <Paragraphs of={service} />
      <HtmlContentView html={tips} className="text-12 text-red empty:hidden" />
      <TipBox html={service_tips} />
    </li>
  )
})

const Explanation = ({ link, scene }: { link: string; scene?: UserActionScene }) => (
  <TextButton hasArrow className="text-12 text-slate" onClick={() => openActionLink(link, { scene })}>
    服务说明
  </TextButton>
)
