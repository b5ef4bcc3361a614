"""Voice packs: an index, then the clips as Opus packets. Keys with the same clip share its data.

magic “ZVP1”, int32 number of clips; for each clip its key (as .NET's BinaryWriter writes a string), int64 position and
int32 length of its data, int32 number of samples at 48 kHz, uint16 samples to skip before them; then the data: packets,
each after its uint16 length. Little endian."""
import struct
from dataclasses import dataclass

from lines import BadContent

MAGIC = b"ZVP1"
ROW = struct.Struct("<qiiH")


@dataclass(frozen=True)
class Clip:
    data: bytes
    samples: int
    skip: int

    @classmethod
    def of(cls, packets, samples, skip):
        return cls(b"".join(struct.pack("<H", len(packet)) + packet for packet in packets), samples, skip)

    def packets(self):
        place = 0
        while place < len(self.data):
            size, = struct.unpack_from("<H", self.data, place)
            yield self.data[place + 2:place + 2 + size]
            place += 2 + size


def text(key):
    data, length = key.encode(), b""
    size = len(data)
    while size > 127:
        length, size = length + bytes([size & 127 | 128]), size >> 7
    return length + bytes([size]) + data


def write(path, clips):
    """clips: key -> Clip"""
    places, position = {}, len(MAGIC) + 4 + sum(len(text(key)) + ROW.size for key in clips)
    for clip in clips.values():
        if clip not in places:
            places[clip] = position
            position += len(clip.data)
    with open(path, "wb") as file:
        file.write(MAGIC + struct.pack("<i", len(clips)))
        for key, clip in clips.items():
            file.write(text(key) + ROW.pack(places[clip], len(clip.data), clip.samples, clip.skip))
        for clip in places:
            file.write(clip.data)


def read(path):
    pack = path.read_bytes()
    if pack[:4] != MAGIC:
        raise BadContent(f"{path} is no voice pack; delete it and render it again")
    clips, place = {}, 8
    for _ in range(struct.unpack_from("<i", pack, 4)[0]):
        size = shift = 0
        while True:
            byte, place = pack[place], place + 1
            size, shift = size | (byte & 127) << shift, shift + 7
            if byte < 128:
                break
        key, place = pack[place:place + size].decode(), place + size
        position, length, samples, skip = ROW.unpack_from(pack, place)
        place += ROW.size
        if position + length > len(pack):
            raise BadContent(f"{path} ends before its clip {key}; delete the file and render it again")
        clips[key] = Clip(pack[position:position + length], samples, skip)
    return clips
