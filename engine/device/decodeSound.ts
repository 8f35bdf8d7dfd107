import type { Bytes } from '../files/unpacker';

/**
 * Decodes a sound file. The browser copies what it has decoded on the page's thread, and a whole tune would freeze a weak
 * phone for half a second, so long MP3 files are decoded a few seconds at a time.
 */
export function decodeSound(bytes: Bytes, context: BaseAudioContext): Promise<AudioBuffer> {
  const [, ...frames] = framesOf(bytes); // the first only describes the file
  if (frames.length > 2 * PIECE_FRAMES) return decodeInPieces(bytes, frames, context);
  return context.decodeAudioData(bytes.slice().buffer);
}

async function decodeInPieces(bytes: Bytes, frames: Frame[], context: BaseAudioContext): Promise<AudioBuffer> {
  const ratio = context.sampleRate / frames[0].sampleRate;
  const samplesOf = (count: number) => Math.round(count * FRAME_SAMPLES * ratio);
  const delay = Math.round(DECODER_DELAY_SAMPLES * ratio);
  let whole: AudioBuffer | undefined;
  for (let first = 0; first < frames.length; first += PIECE_FRAMES) {
    const lead = Math.min(first, LEAD_FRAMES);
    const end = frames[first + PIECE_FRAMES]?.start;
    const piece = await context.decodeAudioData(bytes.slice(frames[first - lead].start, end).buffer);
    const { numberOfChannels, sampleRate } = piece;
    whole ??= new AudioBuffer({ length: samplesOf(frames.length) - delay, numberOfChannels, sampleRate });
    for (let channel = 0; channel < numberOfChannels; channel += 1) {
      const samples = piece.getChannelData(channel).subarray(first ? samplesOf(lead) : delay);
      whole.copyToChannel(samples, channel, first && samplesOf(first) - delay);
    }
  }
  return whole as AudioBuffer;
}

/** The frames of an MP3 file (MPEG-1, layer III); of any other file, none. */
function framesOf(bytes: Bytes): Frame[] {
  const frames: Frame[] = [];
  const isTagged = bytes[0] === 0x49; // "ID3"
  let start = isTagged ? ID3_HEADER_BYTES + (bytes[8] << 7) + bytes[9] : 0;
  while (bytes[start] === 0xff && (bytes[start + 1] & 0xfe) === 0xfa) {
    const bits = bytes[start + 2] >> 4;
    const rate = (bytes[start + 2] >> 2) & 3;
    const padding = (bytes[start + 2] >> 1) & 1;
    const sampleRate = SAMPLE_RATES[rate];
    frames.push({ start, sampleRate });
    start += Math.floor(((FRAME_SAMPLES / 8) * 1000 * KILOBITS_PER_SECOND[bits]) / sampleRate) + padding;
  }
  return frames;
}

interface Frame {
  /** Its offset in the file. */
  start: number;
  sampleRate: number;
}

/** 2.5 seconds. At this multiple of 5, pieces of our files (32 kHz) meet exactly at any phone's sample rate. */
const PIECE_FRAMES = 70;
/** A frame may take bits from those before it, so each piece begins with some that are dropped. */
const LEAD_FRAMES = 10;
/** The part that the browser cuts off at the start of a whole file. */
const DECODER_DELAY_SAMPLES = 1105;

const FRAME_SAMPLES = 1152;
const ID3_HEADER_BYTES = 10;
const SAMPLE_RATES = [44100, 48000, 32000];
const KILOBITS_PER_SECOND = [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320];
