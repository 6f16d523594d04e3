// Makes the sounds of new orders anew: `node tools/sounds.mjs`. Change a tune here, never the files.
import { writeFileSync } from "node:fs";

const RATE = 11_025;

/** What is played: each note's pitch in Hz and when it is struck, in seconds. @type {Record<string, [pitch: number, at: number][]>} */
const TUNES = {
  dining_list_order: [
    [1319, 0],
    [1047, 0.25],
  ],
  delivery_order: [
    [784, 0],
    [1047, 0.13],
    [1319, 0.26],
  ],
  takeaway: [
    [1175, 0],
    [1175, 0.15],
    [1568, 0.3],
  ],
  silence: [],
};

/** A bell: its overtones fade before it does. @param {number} pitch @param {number} time */
const bell = (pitch, time) =>
  time < 0
    ? 0
    : [1, 2.01, 3.03].reduce(
        (sum, tone, i) =>
          sum + (Math.sin(2 * Math.PI * pitch * tone * time) / 2 ** (i + 1)) * Math.exp(-time * (7 + 6 * i)),
        0,
      ) * Math.min(1, time * 400);

for (const [name, notes] of Object.entries(TUNES)) {
  const length = notes.length ? 0.75 : 0.01;
  const samples = Buffer.alloc(Math.round(RATE * length));
  for (let i = 0; i < samples.length; i++) {
    const time = i / RATE;
    const sound = notes.reduce((sum, [pitch, at]) => sum + bell(pitch, time - at), 0);
    const fade = Math.min(1, (length - time) * 12);
    samples[i] = 128 + Math.round(Math.max(-1, Math.min(1, sound * fade)) * 110);
  }
  const header = Buffer.alloc(44);
  header.write("RIFF", 0);
  header.writeUInt32LE(36 + samples.length, 4);
  header.write("WAVEfmt ", 8);
  header.writeUInt32LE(16, 16);
  header.writeUInt16LE(1, 20); // plain samples
  header.writeUInt16LE(1, 22); // one channel
  header.writeUInt32LE(RATE, 24);
  header.writeUInt32LE(RATE, 28);
  header.writeUInt16LE(1, 32);
  header.writeUInt16LE(8, 34);
  header.write("data", 36);
  header.writeUInt32LE(samples.length, 40);
  writeFileSync(`src/resource/sounds/${name}.wav`, Buffer.concat([header, samples]));
}
