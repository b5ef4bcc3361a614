"""Opus packets without a container: 20 ms each, one channel."""
import ctypes
from array import array
from ctypes import byref, c_int, c_int32, c_void_p

from lines import BadContent
from speech import RATE, library

FRAME = RATE // 50
BITRATE = 16000
VOICE_APPLICATION, SET_BITRATE, SET_SIGNAL, GET_LOOKAHEAD, VOICE = 2048, 4002, 4024, 4027, 3001


def opus():
    codec = library("libopus.so.0")
    codec.opus_encoder_create.restype = codec.opus_decoder_create.restype = c_void_p
    return codec


def encode(samples):
    """Packets, and how many samples to skip at the beginning."""
    codec, error, skip = opus(), c_int(), c_int32()
    encoder = c_void_p(codec.opus_encoder_create(RATE, 1, VOICE_APPLICATION, byref(error)))
    codec.opus_encoder_ctl(encoder, SET_BITRATE, BITRATE)
    codec.opus_encoder_ctl(encoder, SET_SIGNAL, VOICE)
    codec.opus_encoder_ctl(encoder, GET_LOOKAHEAD, byref(skip))
    padded = samples + array("h", bytes(2 * (-(len(samples) + skip.value) % FRAME + skip.value)))
    room, packets = ctypes.create_string_buffer(4000), []
    for start in range(0, len(padded), FRAME):
        size = codec.opus_encode(encoder, padded[start:start + FRAME].tobytes(), FRAME, room, len(room))
        if size < 0:
            raise BadContent(f"Opus refused to encode a clip (error {size})")
        packets.append(room.raw[:size])
    codec.opus_encoder_destroy(encoder)
    return packets, skip.value


def decode(packets, skip, count):
    codec, error = opus(), c_int()
    decoder = c_void_p(codec.opus_decoder_create(RATE, 1, byref(error)))
    room, samples = ctypes.create_string_buffer(2 * RATE // 8), array("h")
    for packet in packets:
        size = codec.opus_decode(decoder, packet, len(packet), room, RATE // 8, 0)
        if size < 0:
            raise BadContent(f"Opus cannot decode a clip (error {size})")
        samples.frombytes(room.raw[:2 * size])
    codec.opus_decoder_destroy(decoder)
    return samples[skip:skip + count]
