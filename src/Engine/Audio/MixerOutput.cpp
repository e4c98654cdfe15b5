/*
 * Plays clips through SDL_mixer, with one entry in _channels for each mixer channel of the same
 * index. Play reserves an entry and asks for the clip, which a separate thread reads and converts
 * once for all who want it. Update then starts the sound as soon as the clip is there, at once or
 * at the end of a later frame, and frees the entry when it is over. Loaded clips are shared
 * through _sounds.
 */
#include "Engine/Audio/MixerOutput.h"

#include "Engine/Audio/SoundFile.h"
#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>

namespace engine {
namespace {

constexpr int SamplesAtOnce = 1024; // 32 ms until a sound is heard
// At 128000 bytes a second, this is about 1.28 MB of samples.
constexpr double LongestKeptSeconds = 10;

// The same format that ReadSoundFile delivers, and no changes to it are allowed, because the mixer
// gets the clips' samples raw.
bool OpenDevice() {
    return SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 &&
           Mix_OpenAudioDevice(SoundFrequency, AUDIO_S16SYS, 2, SamplesAtOnce, nullptr, 0) == 0;
}

// Where there is no device, a silent one keeps time.
bool OpenDeviceOrSilence() {
    if (OpenDevice()) {
        return true;
    }
    Log::Info("[Audio] No sound: {}.", SDL_GetError());
    // SDL chooses its driver when the subsystem starts, so it has to be shut down for the hint to
    // count.
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
    return OpenDevice();
}

int ToMixerVolume(float volume) {
    return int(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME + 0.5f);
}

} // namespace

// The samples of one clip, and the mixer's view of them.
class MixerOutput::Clip {
public:
    // The chunk only points at the samples and doesn't copy them. That is why _samples is declared
    // before _chunk and a clip can't be copied.
    explicit Clip(std::string samples)
        : _samples(std::move(samples)),
          _chunk(Mix_QuickLoad_RAW(reinterpret_cast<Uint8*>(_samples.data()), Uint32(_samples.size()))) {}
    ~Clip() { Mix_FreeChunk(_chunk); }
    Clip(const Clip&) = delete;
    Clip& operator=(const Clip&) = delete;

    Mix_Chunk* GetChunk() const { return _chunk; }
    double GetLength() const { return double(_samples.size()) / SoundBytesPerSecond; }

    // Empty, with a log line, for a file that is missing or damaged.
    static std::shared_ptr<Clip> Load(const Content& content, const std::string& name) {
        std::shared_ptr<Clip> clip;
        // The error ends here, so that whoever asks the future gets an empty pointer instead of an
        // exception.
        try {
            clip = std::make_shared<Clip>(ReadSoundFile(FindSoundFile(content, name)));
        } catch (const Error& error) {
            Log::Error("Failed to load sound '{}': {}.", name, error.what());
        }
        SDL_TLSCleanup(); // what SDL keeps for this thread
        return clip;
    }

private:
    std::string _samples;
    Mix_Chunk* _chunk;
};

IAudioOutput& IAudioOutput::Get() {
    auto& application = Application::Get();
    auto* output = application.FindService<IAudioOutput>();
    return output ? *output : application.AddService<IAudioOutput>(std::make_unique<MixerOutput>());
}

MixerOutput::MixerOutput() : _isOpen(OpenDeviceOrSilence()) {
    // As many as _channels has, so that an index means the same in both.
    Mix_AllocateChannels(ChannelCount);
    Application::Get().GetPhaseEvent(FramePhase::EndOfFrame).Subscribe(this, &MixerOutput::OnFrame);
    Application::Get().PausedEvent.Subscribe(this, &MixerOutput::OnPaused);
}

MixerOutput::~MixerOutput() {
    // The mixer reads straight from the clips' memory, so it has to fall silent before they are
    // let go.
    Mix_HaltChannel(-1);
    _sounds.clear();
    if (_isOpen) {
        Mix_CloseAudio();
    }
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

Voice MixerOutput::Play(const std::string& clip, float volume, bool loops) {
    const auto free = std::ranges::find(_channels, 0, &Channel::voice);
    if (!_isOpen || free == _channels.end()) {
        return 0;
    }
    *free = {.voice = ++_lastVoice, .clip = clip, .sound = GetSound(clip), .volume = volume, .loops = loops};
    // Starts a clip that is already loaded without waiting for the frame's end. If it turned out
    // to be unplayable, the voice returned has already ended.
    Update(*free);
    return _lastVoice;
}

void MixerOutput::Stop(Voice voice) {
    if (Channel* channel = Find(voice)) {
        Free(*channel);
    }
}

void MixerOutput::SetVolume(Voice voice, float volume) {
    if (Channel* channel = Find(voice)) {
        channel->volume = volume;
        // For a sound that still loads this isn't enough; Update sets the kept volume again when
        // it starts.
        Mix_Volume(IndexOf(*channel), ToMixerVolume(volume));
    }
}

bool MixerOutput::IsPlaying(Voice voice) const {
    // Free channels have voice 0, so 0 must not be searched for. A sound that is still loading
    // counts as playing.
    return voice && std::ranges::find(_channels, voice, &Channel::voice) != _channels.end();
}

double MixerOutput::GetLength(const std::string& clip) {
    // Unlike Play, this waits until the file is read.
    const auto sound = GetSound(clip).get();
    return sound ? sound->GetLength() : 0;
}

MixerOutput::Sound MixerOutput::GetSound(const std::string& clip) {
    Sound& sound = _sounds[clip];
    // Only a new entry is invalid. A failed load stays as an empty clip, so it isn't tried or
    // logged again.
    if (!sound.valid()) {
        sound = std::async(std::launch::async, &Clip::Load, Application::Get().GetContent(), clip);
    }
    return sound;
}

MixerOutput::Channel* MixerOutput::Find(Voice voice) {
    const auto found = std::ranges::find(_channels, voice, &Channel::voice);
    return voice && found != _channels.end() ? &*found : nullptr;
}

void MixerOutput::OnFrame() {
    for (Channel& channel : _channels) {
        if (channel.voice) {
            Update(channel);
        }
    }
}

// Begins once the file is read, and frees the channel after the end.
void MixerOutput::Update(Channel& channel) {
    const int index = IndexOf(channel);
    if (channel.hasBegun) {
        // A paused channel still counts as playing, so a pause doesn't end the sound.
        if (!Mix_Playing(index)) {
            Free(channel);
        }
    } else if (channel.sound.wait_for(std::chrono::seconds(0)) == std::future_status::ready) {
        const auto clip = channel.sound.get();
        Mix_Volume(index, ToMixerVolume(channel.volume));
        channel.hasBegun = clip && Mix_PlayChannel(index, clip->GetChunk(), channel.loops ? -1 : 0) == index;
        if (!channel.hasBegun) {
            Free(channel);
        }
    }
}

void MixerOutput::Free(Channel& channel) {
    Mix_HaltChannel(IndexOf(channel));
    // Emptied before the search below, which would otherwise find this very channel. The copy
    // keeps the clip alive until the end of the method.
    const Channel freed = std::exchange(channel, {});
    const bool isUsed = std::ranges::find(_channels, freed.clip, &Channel::clip) != _channels.end();
    // A sound that has begun is loaded and not empty, so get neither waits nor gives a null
    // pointer. A clip of 12 seconds on two channels is dropped when the second one is freed.
    if (freed.hasBegun && !isUsed && freed.sound.get()->GetLength() > LongestKeptSeconds) {
        _sounds.erase(freed.clip);
    }
}

void MixerOutput::OnPaused(bool paused) {
    if (paused) {
        Mix_Pause(-1);
    } else {
        Mix_Resume(-1);
    }
}

} // namespace engine
