// Plays the blocks that come, one after the other. When the next one is late, because a step of the game took long, it goes
// back through what has just sounded, ever softer, until the block is there: nobody hears a crack.

const PAST = 1 << 14;   // samples that are remembered, those that filled a gap, too
const FADE = 1 / 6000;  // of the volume, with each sample that goes back
const JOIN = 1 / 256;   // of the way from the past to a new block, with each sample

class Speaker extends AudioWorkletProcessor {
  blocks = [];
  at = 0;       // in the first one
  past = [new Float32Array(PAST), new Float32Array(PAST)];
  end = 0;      // of the past
  back = 0;     // where in it a gap is filled from
  share = 0;    // of the past in what sounds
  volume = 0;   // of the past
  filled = 0;   // samples, in all

  constructor() {
    super();
    this.port.onmessage = ({data}) => this.blocks.push(data);
  }

  process(_, [sides]) {
    if (this.end === 0 && this.blocks.length === 0) return true;  // the game has not begun
    const before = this.filled;
    for (let i = 0; i < sides[0].length; ++i) {
      const block = this.blocks[0];
      if (!block && this.share < 1) [this.back, this.share, this.volume] = [this.end, 1, 1];
      this.back -= this.volume > 0;
      for (let s = 0; s < 2; ++s) {
        const old = this.past[s][(this.back + PAST) % PAST] * this.volume;
        sides[s][i] = old * this.share + (block ? block[this.at + s] * (1 - this.share) : 0);
        this.past[s][this.end % PAST] = sides[s][i];
      }
      ++this.end;
      this.volume = Math.max(0, this.volume - FADE);
      if (!block) {
        ++this.filled;
        continue;
      }
      this.share = Math.max(0, this.share - JOIN);
      this.at += 2;
      if (this.at === block.length) {
        this.at = 0;
        this.blocks.shift();
      }
    }
    if (this.filled > before) this.port.postMessage(this.filled);
    return true;
  }
}

registerProcessor('speaker', Speaker);
