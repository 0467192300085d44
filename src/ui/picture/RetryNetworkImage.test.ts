import { createElement } from 'react'
import { renderToStaticMarkup } from 'react-dom/server'
import { expect, test } from 'vitest'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { RetryNetworkImage } from './RetryNetworkImage'

test("a picture's label for testers shows how many hosts there are", () => {
  remoteConfig.config = {
    image_replace_host: { 3: ['https://b.example', 'https://c.example'] },
  } as unknown as typeof remoteConfig.config
  const picture = createElement(RetryNetworkImage, { imageUrl: 'https://a.example/1.png', siteKey: 3, showRetryLabel: true })
  expect(renderToStaticMarkup(picture).replaceAll('<!-- -->', '')).toContain('Retry 1/3')
})
