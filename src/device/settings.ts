const env = import.meta.env

export const buildSettings = {
  /** Shows the developer page, and allows test realms and plain http. */
  isDebugBuild: env.DEV || env.VITE_DEBUG_BUILD === '1',
  /** Counts the packages of one version. */
  buildNumber: env.VITE_BUILD_NUMBER as string,
  mainDomain: env.VITE_MAIN_DOMAIN as string,
  alternateDomain: env.VITE_ALTERNATE_DOMAIN as string,
  aiHost: env.VITE_AI_HOST as string,
  aiTestHost: env.VITE_AI_TEST_HOST as string,
  recommendationHost: env.VITE_RECOMMENDATION_HOST as string,
  statisticsHost: env.VITE_STATISTICS_HOST as string,
  fallbackApiHost: env.VITE_FALLBACK_API_HOST as string,
  signingKey: env.VITE_SIGNING_KEY as string,
  deviceIdKey: env.VITE_DEVICE_ID_KEY as string,
  gateway: env.VITE_GATEWAY as string,
  pictureGateway: env.VITE_PICTURE_GATEWAY as string,
  /** The service's ids at WeChat and QQ. Only a phone needs them. */
  weChat: {
    appId: env.VITE_WECHAT_APP as string,
    universalLink: env.VITE_WECHAT_LINK as string,
    program: env.VITE_MINI_PROGRAM as string,
  },
  qq: { appId: env.VITE_QQ_APP as string, universalLink: env.VITE_QQ_LINK as string },
  serviceKey: env.VITE_SERVICE_KEY as string,
  customsProgram: { id: env.VITE_CUSTOMS_PROGRAM as string, path: env.VITE_CUSTOMS_PROGRAM_PATH as string },
  postProgram: env.VITE_POST_PROGRAM as string,
  declaringAgent: env.VITE_DECLARING_AGENT as string,
}
