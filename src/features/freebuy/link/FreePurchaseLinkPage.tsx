import note from '@lobehub/fluent-emoji-3d/assets/1f4dd.webp'
import purse from '@lobehub/fluent-emoji-3d/assets/1f45b.webp'
import search from '@lobehub/fluent-emoji-3d/assets/1f50d.webp'
import chain from '@lobehub/fluent-emoji-3d/assets/1f517.webp'
import { observer } from 'mobx-react-lite'
import { useAlwaysCheck } from '~/features/search/alwaysCheck'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { TextField } from '~/ui/input/fields/TextField'
import { Page } from '~/ui/layout/Page'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import type { LinkArgs } from '../openers'
import { PastedLink } from './PastedLink'
import { Shops } from './Shops'

export default observer(function FreePurchaseLinkPage({ link: first = '', sites }: LayerProps<LinkArgs>) {
  const link = usePageState(() => new PastedLink(first))
  useAlwaysCheck()
  return (
    <Page background="bg-ground">
      <TitleBar title="小柚娘悦拾购" />
      <Section className="bg-butter! p-15">
        <h2 className="text-balance font-semibold text-16 leading-24 *:inline-block">
          <span>填写原站商品链接，</span>
          <span>小柚娘帮您审核后</span>
          <span>直接代购~</span>
        </h2>
        <TextField
          className="mt-12 [&>div:first-child]:bg-white"
          ariaLabel="商品链接"
          placeholder="请输入想要代购的商品链接"
          inputMode="url"
          value={link.text}
          error={link.validation.errorAt('link')}
          onChange={link.setText}
          onSubmit={link.open}
        />
        <Button size="large" className="mt-10 w-full" issue={link.validation.hasIssue} onClick={link.open}>
          检查商品链接
        </Button>
      </Section>
      <Section>
        <SectionHeader title="悦拾购流程" />
        <ol className="mt-12 grid grid-cols-4 gap-x-6">
          {steps.map(([picture, name]) => (
            <li
              key={name}
              className={`relative flex flex-col items-center gap-6 text-balance text-center text-12 leading-16 ${wayToNext}`}
            >
              <img src={picture} alt="" className="size-48 rounded-full bg-mist p-9" />
              {name}
            </li>
          ))}
        </ol>
      </Section>
      <Shops initialConfig={sites} />
    </Page>
  )
})

const steps = [
  [chain, '粘贴链接'],
  [note, '填写信息'],
  [search, '审核'],
  [purse, '付款'],
] as const
const wayToNext =
  'not-last:before:absolute not-last:before:top-24 not-last:before:left-[calc(50%+28px)] not-last:before:w-[calc(100%-50px)] not-last:before:border-ash not-last:before:border-t-2 not-last:before:border-dotted'
