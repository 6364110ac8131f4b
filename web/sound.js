// The game mixes its sound a little ahead and hands it over in blocks. `speaker.js` plays them on a thread of its own.

const RATE = 44100;
const LEAST = 0.025, MOST = 0.15;  // seconds ahead

Module.sound = {
  ahead: LEAST,  // more with each late block, then slowly less
  handed: 0,  // samples, and those of the time before it began
  filled: 0,  // by the speaker, when a block was late

  async open() {
    await new Promise(done => requestAnimationFrame(() => setTimeout(done)));  // the first picture does not wait for it
    this.context = new AudioContext({sampleRate: RATE, latencyHint: 'interactive'});
    await this.context.audioWorklet.addModule(URL.createObjectURL(new Blob([SPEAKER], {type: 'text/javascript'})));
    const speaker = new AudioWorkletNode(this.context, 'speaker', {numberOfInputs: 0, outputChannelCount: [2]});
    speaker.connect(this.context.destination);
    speaker.port.onmessage = ({data: filled}) => {
      this.filled = Math.max(this.filled, filled);
      this.ahead = Math.min(this.ahead * 1.1, MOST);
    };
    this.port = speaker.port;
  },

  // How many samples the game should mix now; less than none while nobody can hear it.
  wanted() {
    if (!this.port || this.context.state !== 'running') return -1;
    const now = this.context.currentTime * RATE;
    this.handed ||= now;
    this.filled = Math.max(this.filled, now - this.handed);  // what the speaker says of it may still be on its way
    this.ahead = Math.max(this.ahead * 0.9995, LEAST);
    return Math.max(0, Math.ceil(now + this.ahead * RATE - this.handed - this.filled));
  },

  take(from, count) {
    const block = HEAPF32.slice(from / 4, from / 4 + 2 * count);
    this.port.postMessage(block, [block.buffer]);
    this.handed += count;
  },

  // Browsers allow it only after a touch. When the game has ended, a touch begins anew.
  listen() {
    document.hidden || wait.className === 'again' ? this.context?.suspend() : this.context?.resume();
  },
};

for (const type of ['visibilitychange', 'touchend', 'click', 'keydown']) addEventListener(type, () => Module.sound.listen());
