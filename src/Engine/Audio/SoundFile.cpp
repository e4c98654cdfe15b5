/*
 * Turns sound files into the one format that the engine plays. The readers for wav and ogg deliver
 * samples with a description of their format, and Convert brings them to 16 bits, two channels and
 * the common frequency. Failures are thrown as Error all the way.
 */
#include "Engine/Audio/SoundFile.h"

#include "Engine/Base/Error.h"
#include "Engine/Platform/Content.h"

#include <SDL.h>
#include <fmt/format.h>
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <memory>

namespace engine {
namespace {

struct Samples {
    SDL_AudioFormat format = AUDIO_S16SYS;
    int channels = 0;
    int frequency = 0;
    std::string bytes;
};

Samples ReadWave(const std::string& path) {
    SDL_AudioSpec spec{};
    Uint8* bytes = nullptr;
    Uint32 size = 0;
    if (!SDL_LoadWAV(path.c_str(), &spec, &bytes, &size)) {
        throw Error(SDL_GetError());
    }
    // Frees SDL's buffer even if copying it into the string throws.
    const std::unique_ptr<Uint8, decltype(&SDL_FreeWAV)> owned(bytes, &SDL_FreeWAV);
    return {spec.format, spec.channels, int(spec.freq), std::string(reinterpret_cast<char*>(bytes), size)};
}

// Closes the file on every way out of its user. If opening fails, the constructor throws and the
// destructor doesn't run, so ov_clear meets only an opened file.
class OggFile {
public:
    explicit OggFile(const std::string& path) {
        if (ov_fopen(path.c_str(), &_file) != 0) {
            throw Error("it is no Ogg Vorbis file");
        }
    }
    ~OggFile() { ov_clear(&_file); }
    OggFile(const OggFile&) = delete;
    OggFile& operator=(const OggFile&) = delete;

    OggVorbis_File* Get() { return &_file; }

private:
    OggVorbis_File _file{};
};

Samples ReadOgg(const std::string& path) {
    OggFile file(path);
    const vorbis_info* info = ov_info(file.Get(), -1);
    Samples samples{.channels = info->channels, .frequency = int(info->rate)};
    char part[4096];
    int section = 0;
    constexpr int BigEndian = SDL_BYTEORDER == SDL_BIG_ENDIAN;
    // Each call gives as many bytes as it has ready, often fewer than fit; 0 is the end and a
    // negative number an error.
    while (const long length = ov_read(file.Get(), part, sizeof part, BigEndian, 2, 1, &section)) {
        if (length < 0) {
            throw Error("it is damaged");
        }
        samples.bytes.append(part, std::size_t(length));
    }
    return samples;
}

std::string Convert(Samples samples) {
    SDL_AudioCVT conversion{};
    if (SDL_BuildAudioCVT(&conversion, samples.format, Uint8(samples.channels), samples.frequency, AUDIO_S16SYS, 2,
                          SoundFrequency) < 0) {
        throw Error(SDL_GetError());
    }
    conversion.len = int(samples.bytes.size());
    // SDL converts in place, so the buffer needs room for the largest stage in between. The
    // pointer is taken afterwards, as resizing may move the bytes. One second of 16-bit mono at
    // 32000 grows from 64000 to 128000 bytes.
    samples.bytes.resize(samples.bytes.size() * std::size_t(conversion.len_mult));
    conversion.buf = reinterpret_cast<Uint8*>(samples.bytes.data());
    if (conversion.needed && SDL_ConvertAudio(&conversion) != 0) {
        throw Error(SDL_GetError());
    }
    samples.bytes.resize(std::size_t(conversion.needed ? conversion.len_cvt : conversion.len));
    samples.bytes.shrink_to_fit(); // a conversion takes many times the room of its result
    return std::move(samples.bytes);
}

} // namespace

std::string FindSoundFile(const Content& content, const std::string& clip) {
    // If a clip has both files, the ogg one is taken.
    for (const char* ending : {".ogg", ".wav"}) {
        if (const std::string name = "sounds/" + clip + ending; content.Exists(name)) {
            return content.GetPath(name);
        }
    }
    throw Error("there is no such file");
}

std::string ReadSoundFile(const std::string& path) {
    // Whatever doesn't end in .wav is read as ogg.
    return Convert(path.ends_with(".wav") ? ReadWave(path) : ReadOgg(path));
}

double ReadSoundLength(const std::string& path) {
    if (path.ends_with(".wav")) {
        return double(ReadSoundFile(path).size()) / SoundBytesPerSecond;
    }
    OggFile file(path);
    // The library answers with a negative number when it can't tell, which becomes 0.
    return std::max(ov_time_total(file.Get(), -1), 0.0);
}

} // namespace engine
