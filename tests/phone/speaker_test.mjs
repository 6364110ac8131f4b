// What the speaker plays when blocks are late, and what it is given then: node --test tests/phone/speaker_test.mjs
import assert from 'node:assert/strict';
import {readFileSync} from 'node:fs';
import {test} from 'node:test';
import {runInNewContext} from 'node:vm';

const LOUD = 0.5, BLOCK = 735, PIECE = 128;
const tone = at => LOUD * Math.sin(at / 20);

// Plays a tone. Of each pair of lengths, so many samples come in time, and so many are late.
function play(...pairs) {
  let Speaker, sent = 0, filled = 0;
  const port = {postMessage: count => filled = count}, heard = [];
  runInNewContext(readFileSync('web/speaker.js', 'utf8'), {
    AudioWorkletProcessor: class { port = port; },
    registerProcessor: (name, kind) => Speaker = kind,
  });
  const speaker = new Speaker();
  const hear = count => {
    for (const end = heard.length + count; heard.length + PIECE <= end;) {
      const sides = [new Float32Array(PIECE), new Float32Array(PIECE)];
      assert.equal(speaker.process([], [sides]), true);
      heard.push(...sides[0]);
    }
  };
  for (const [inTime, late] of pairs) {
    for (let count = 0; count < inTime; count += BLOCK) {
      port.onmessage({data: Float32Array.from({length: 2 * BLOCK}, (_, i) => tone(sent + (i >> 1)))});
      sent += BLOCK;
    }
    hear(sent + filled - heard.length + late);
  }
  return {heard, filled};
}

test('a late block is no crack, a long stall is silence, and then all sounds as before', () => {
  for (const late of [200, 1000, 5000, 20000, 200000]) {
    const {heard, filled} = play([20000, late], [3000, 90], [40, late], [20000, 0]);
    assert.ok(heard.every(sample => Math.abs(sample) <= LOUD), `${late}: louder than what came, or not a number`);
    const step = heard.reduce((most, sample, i) => Math.max(most, Math.abs(sample - (heard[i - 1] ?? 0))), 0);
    assert.ok(step < LOUD / 10, `${late}: a crack of ${step}`);
    if (late > 6000) assert.equal(heard[20000 + late], 0);
    assert.ok(filled >= 2 * (late - PIECE), 'the game hears how much was filled');
    const last = heard.slice(-10000), first = heard.length - last.length - filled;
    assert.ok(last.every((sample, i) => Math.abs(sample - tone(first + i)) < 1e-6), `${late}: not the tone that came`);
  }
});

test('after a stall the game hands over what comes now, not all that nobody heard', () => {
  const Module = {}, quiet = () => {};
  runInNewContext(readFileSync('web/sound.js', 'utf8'), {
    Module, addEventListener: quiet, HEAPF32: new Float32Array(1 << 18),
  });
  const {sound} = Module, context = sound.context = {state: 'running', currentTime: 1};
  sound.port = {postMessage: quiet};
  const step = () => {
    const count = sound.wanted();
    sound.take(0, count);
    return count;
  };
  const first = step();
  context.currentTime = 3;
  assert.ok(step() <= first, 'before the speaker has told of it');
  assert.equal(step(), 0);
});
