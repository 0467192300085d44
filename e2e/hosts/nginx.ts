import { execFileSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { freePort, program } from '../machine.ts'

/** What DEPLOY.md tells nginx, with the ports and folders of this machine. */
const guide = (port: number, backEndPort: number) =>
  [...readFileSync('DEPLOY.md', 'utf8').matchAll(/```nginx\n(.*?)```/gs)]
    .map(([, block = '']) => block)
    .join('')
    .replaceAll('listen 443', `listen 127.0.0.1:${port}`)
    .replaceAll('127.0.0.1:8080', `127.0.0.1:${backEndPort}`)
    .replaceAll('/srv/app', 'app')
    .replaceAll('/var/log/nginx/', 'logs/')
    // In one journey the app lies on another site.
    .replace('server_name www.example.com', 'server_name www.example.com www.elsewhere.test')
    .replace('Allow-Origin https://www.example.com', 'Allow-Origin $app')

/** The rest of what nginx needs, as Debian has it. All hosts that the guide doesn't describe are the back end's. */
const configuration = (port: number, backEndPort: number) => `
  master_process off;
  pid nginx.pid;
  error_log logs/error.log;
  events {}
  http {
    types {
      text/html html;
      text/css css;
      application/javascript js;
      application/wasm wasm;
      application/json json;
      image/svg+xml svg;
      image/png png;
      image/webp webp;
    }
    default_type application/octet-stream;
    access_log logs/access.log;
    client_body_temp_path body;
    proxy_temp_path proxy;
    fastcgi_temp_path fastcgi;
    uwsgi_temp_path uwsgi;
    scgi_temp_path scgi;
    ssl_certificate ${resolve('e2e/hosts/certificate.pem')};
    ssl_certificate_key ${resolve('e2e/hosts/certificate.pem')};
    map $http_origin $app {
      default https://www.example.com;
      https://www.elsewhere.test $http_origin;
    }
    server {
      listen 127.0.0.1:${port} ssl default_server;
      location / {
        proxy_pass http://127.0.0.1:${backEndPort};
        proxy_set_header Host $host;
      }
    }
    ${guide(port, backEndPort)}
  }`

/** Starts an nginx of its own, beside any other on this machine. Its back end answers on that port. */
export async function startNginx(backEndPort: number) {
  const nginx = program('nginx', 'Root on Debian gets it by: node setup.js --browser')
  const folder = mkdtempSync(join(tmpdir(), 'nginx-'))
  const port = await freePort()
  // For nginx itself, the variable that names it to the tests would hold sockets to take over.
  const env = { ...process.env, NGINX: undefined }
  const tell = (...args: string[]) =>
    execFileSync(nginx, ['-p', folder, '-c', 'nginx.conf', '-e', 'logs/error.log', ...args], { env })
  mkdirSync(join(folder, 'logs'))
  writeFileSync(join(folder, 'nginx.conf'), configuration(port, backEndPort))
  tell()
  return {
    port,
    /** Puts what lies in that folder in the place of the app. */
    show: (app: string) => {
      rmSync(join(folder, 'app'), { force: true })
      symlinkSync(resolve(app), join(folder, 'app'))
    },
    /** All that it has written down. */
    logs: () =>
      readdirSync(join(folder, 'logs'))
        .map((name) => readFileSync(join(folder, 'logs', name), 'utf8'))
        .join(''),
    close: () => {
      tell('-s', 'stop')
      rmSync(folder, { recursive: true, force: true })
    },
  }
}
