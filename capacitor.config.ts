import { loadEnv } from 'vite'

const { VITE_MAIN_DOMAIN } = loadEnv('online', '.')
if (!VITE_MAIN_DOMAIN) throw new Error('Set VITE_MAIN_DOMAIN here, too, as for the build.')

/** How the built app becomes an app for phones: see DEPLOY.md. */
export default {
  appId: 'com.example.mall',
  appName: '澄岫市集',
  webDir: 'dist/online',
  // The site that the session's cookie belongs to. On Capacitor's own, `localhost`, nobody could sign in.
  server: { hostname: `www.${VITE_MAIN_DOMAIN}` },
  // Dark icons in the phone's bars, since the app's pages are white at night, too.
  plugins: { SystemBars: { style: 'LIGHT' } },
}
