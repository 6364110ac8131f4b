// WebKit, as near to an iPhone's browser as one gets without one, on a screen that nobody sees.
import {spawn} from 'node:child_process';
import {once} from 'node:events';

const wait = ms => new Promise(done => setTimeout(done, ms));
const PORT = 18140;

export class WebKit {
  address = `http://127.0.0.1:${PORT}/session`;

  async start() {
    this.screen = spawn('Xvfb', ['-displayfd', '3', '-screen', '0', '600x1000x24'], {stdio: ['ignore', 'ignore', 'ignore', 'pipe']});
    const [number] = await once(this.screen.stdio[3], 'data');
    this.driver = spawn('WebKitWebDriver', [`--port=${PORT}`], {stdio: 'ignore', env: {...process.env, DISPLAY: `:${number}`.trim()}});
    while (!await fetch(`http://127.0.0.1:${PORT}/status`).catch(() => {})) await wait(50);
    const {sessionId} = await this.ask('POST', '', {capabilities: {}});
    this.address += `/${sessionId}`;
  }

  async ask(method, path, body) {
    const {value} = await (await fetch(this.address + path, {method, body: body && JSON.stringify(body)})).json();
    if (value?.error) throw new Error(`${path}: ${value.message}`);
    return value;
  }

  open(url) { return this.ask('POST', '/url', {url}); }

  // What an expression in the page is worth.
  look(expression) { return this.ask('POST', '/execute/sync', {script: `return ${expression}`, args: []}); }

  async until(expression, seconds = 120) {
    for (const end = Date.now() + 1000 * seconds; Date.now() < end; await wait(50)) {
      if (await this.look(expression).catch(() => false)) return;
    }
    throw new Error(`not within ${seconds} s: ${expression}`);
  }

  tap([x, y]) {
    const actions = [{type: 'pointerMove', x, y}, {type: 'pointerDown', button: 0}, {type: 'pause', duration: 60}, {type: 'pointerUp', button: 0}];
    return this.ask('POST', '/actions', {actions: [{type: 'pointer', id: 'finger', actions}]});
  }

  async throwAway() {
    await this.ask('DELETE', '').catch(() => {});
    this.driver.kill();
    this.screen.kill();
  }
}
