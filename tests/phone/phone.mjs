// A phone to test with: Chromium with a touch screen, driven by real touches over its own protocol.
import {spawn} from 'node:child_process';
import {mkdtempSync, rmSync, writeFileSync} from 'node:fs';
import {tmpdir} from 'node:os';
import {join} from 'node:path';

const wait = ms => new Promise(done => setTimeout(done, ms));

// Time and chance are the test's: the same touches are the same game, however busy the machine is.
const STEADY = `{
  let now = 0, pictures = [];
  performance.now = () => now;
  crypto.getRandomValues = list => list.fill(7);
  requestAnimationFrame = picture => pictures.push(picture);
  window.pass = ms => {
    for (const end = now + ms; now < end;) {
      now += 1000 / 60;
      for (const picture of pictures.splice(0)) picture(now);
    }
  };
}`;

export class Phone {
  static SIZE = {width: 390, height: 844};

  // Its memory, which outlives a browser that is killed.
  memory = mkdtempSync(join(tmpdir(), 'phone-'));
  faults = [];

  // A steady phone's time passes only in "play" and "until".
  async start({scale = 1, steady = false, args = []} = {}) {
    this.browser = spawn('chromium', [
      '--headless=new', '--remote-debugging-pipe', '--no-sandbox', '--no-first-run', `--user-data-dir=${this.memory}`,
      '--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist',
      '--autoplay-policy=document-user-activation-required', ...args, 'about:blank',
    ], {stdio: ['ignore', 'ignore', 'ignore', 'pipe', 'pipe']});
    this.gone = new Promise(done => this.browser.once('exit', done));
    this.waiting = new Map();
    this.count = 0;
    this.session = undefined;
    let text = '';
    this.browser.stdio[4].setEncoding('utf8').on('data', piece => {
      const parts = (text + piece).split('\0');
      text = parts.pop();
      parts.forEach(part => this.hear(JSON.parse(part)));
    });
    this.browser.stdio[3].on('error', () => {});  // it was killed

    const {targetInfos} = await this.ask('Target.getTargets');
    const {targetId} = targetInfos.find(({type}) => type === 'page');
    this.session = (await this.ask('Target.attachToTarget', {targetId, flatten: true})).sessionId;
    await this.ask('Runtime.enable');
    await this.ask('Page.enable');
    await this.ask('Network.enable');
    await this.ask('Emulation.setDeviceMetricsOverride', {...Phone.SIZE, deviceScaleFactor: scale, mobile: true});
    await this.ask('Emulation.setTouchEmulationEnabled', {enabled: true, maxTouchPoints: 5});
    if (steady) await this.ask('Page.addScriptToEvaluateOnNewDocument', {source: STEADY});
    this.steady = steady;
  }

  ask(method, params = {}) {
    const id = ++this.count;
    this.browser.stdio[3].write(JSON.stringify({id, method, params, sessionId: this.session}) + '\0');
    return new Promise((done, fail) => this.waiting.set(id, {done, fail, method}));
  }

  hear({id, result, error, method, params}) {
    if (id) {
      const {done, fail, method} = this.waiting.get(id);
      this.waiting.delete(id);
      return error ? fail(new Error(`${method}: ${error.message}`)) : done(result);
    }
    if (method === 'Runtime.exceptionThrown') this.faults.push(params.exceptionDetails.exception?.description);
    if (method === 'Runtime.consoleAPICalled' && params.type === 'error') this.faults.push(params.args.map(arg => arg.value).join(' '));
    this.onEvent?.(method, params);
  }

  // What an expression in the page is worth. It does not count as a touch.
  async look(expression) {
    const {result, exceptionDetails} = await this.ask('Runtime.evaluate', {expression, awaitPromise: true, returnByValue: true});
    if (exceptionDetails) throw new Error(exceptionDetails.exception?.description ?? exceptionDetails.text);
    return result.value;
  }

  async until(expression, seconds = 120) {
    for (const end = Date.now() + 1000 * seconds; Date.now() < end; await wait(50)) {
      if (await this.look(expression).catch(() => false)) return;
      if (this.steady) await this.look('self.pass?.(50)').catch(() => {});  // a page that comes has none yet
    }
    throw new Error(`not within ${seconds} s: ${expression}`);
  }

  // Lets the game go on for so long.
  play(ms) { return this.steady ? this.look(`pass(${ms})`) : wait(ms); }

  async open(url) {
    await this.ask('Page.navigate', {url});
    await this.until(`document.getElementById('wait')?.hidden`);
  }

  fingers(type, ...places) {
    return this.ask('Input.dispatchTouchEvent', {type, touchPoints: places.map(([x, y], id) => ({x, y, id}))});
  }

  async hold(place, ms) {
    await this.fingers('touchStart', place);
    await this.play(ms);
    await this.fingers('touchEnd');
  }

  tap(place) { return this.hold(place, 60); }

  async picture(file) {
    const {data} = await this.ask('Page.captureScreenshot', {format: 'png'});
    const bytes = Buffer.from(data, 'base64');
    if (file) writeFileSync(file, bytes);
    return bytes;
  }

  // As a system that needs the memory, or a battery that is empty.
  async kill() {
    this.browser.kill('SIGKILL');
    await this.gone;
    for (const {fail} of this.waiting.values()) fail(new Error('the browser is gone'));
  }

  async throwAway() {
    await this.kill();
    for (let left = 100; left > 0; --left) {  // its helpers end a little later, and still write
      try {
        return rmSync(this.memory, {recursive: true, force: true});
      } catch {
        await wait(100);
      }
    }
  }
}
