#include "Engine/Audio/MixerOutput.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>

namespace engine {
namespace {

constexpr int Frequency = 44'100;
constexpr Uint16 Format = AUDIO_S16SYS;
constexpr int Speakers = 2;
constexpr int SamplesAtOnce = 1024; // 23 ms until a sound is heard
constexpr double LongestKeptSeconds = 10;

bool OpenDevice() {
    return SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 &&
           Mix_OpenAudioDevice(Frequency, Format, Speakers, SamplesAtOnce, nullptr, 0) == 0;
}

// Where there is no device, a silent one keeps time.
bool OpenDeviceOrSilence() {
    if (OpenDevice()) {
        return true;
    }
    Log::Info("[Audio] No sound: {}.", SDL_GetError());
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
    return OpenDevice();
}

int ToMixerVolume(float volume) {
    return int(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME + 0.5f);
}

// With its ending; empty if there is none.
std::string FindFile(const Content& content, const std::string& clip) {
    for (const char* ending : {".ogg", ".wav"}) {
        if (std::string name = "sounds/" + clip + ending; content.Exists(name)) {
            return name;
        }
    }
    return {};
}

// On a thread of its own. Empty, with a log line, for a file that is missing or damaged.
std::shared_ptr<Mix_Chunk> Load(const Content& content, const std::string& clip) {
    const std::string name = FindFile(content, clip);
    if (name.empty()) {
        Log::Error("Failed to load sound '{}': there is no such file.", clip);
        return nullptr;
    }
    Mix_Chunk* chunk = Mix_LoadWAV(content.GetPath(name).c_str());
    if (!chunk) {
        Log::Error("Failed to load '{}': {}.", name, Mix_GetError());
    }
    SDL_TLSCleanup(); // what SDL keeps for this thread
    return {chunk, [](Mix_Chunk* loaded) { Mix_FreeChunk(loaded); }};
}

double GetSeconds(const std::shared_ptr<Mix_Chunk>& chunk) {
    constexpr double BytesPerSecond = double(Frequency) * Speakers * SDL_AUDIO_BITSIZE(Format) / 8;
    return chunk ? chunk->alen / BytesPerSecond : 0;
}

} // namespace

IAudioOutput& IAudioOutput::Get() {
    auto& application = Application::Get();
    auto* output = application.FindService<IAudioOutput>();
    return output ? *output : application.AddService<IAudioOutput>(std::make_unique<MixerOutput>());
}

MixerOutput::MixerOutput() : _isOpen(OpenDeviceOrSilence()) {
    Mix_AllocateChannels(ChannelCount);
    Application::Get().GetPhaseEvent(FramePhase::EndOfFrame).Subscribe(this, &MixerOutput::OnFrame);
    Application::Get().PausedEvent.Subscribe(this, &MixerOutput::OnPaused);
}

MixerOutput::~MixerOutput() {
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
        Mix_Volume(IndexOf(*channel), ToMixerVolume(volume));
    }
}

bool MixerOutput::IsPlaying(Voice voice) const {
    return voice && std::ranges::find(_channels, voice, &Channel::voice) != _channels.end();
}

double MixerOutput::GetLength(const std::string& clip) {
    return _isOpen ? GetSeconds(GetSound(clip).get()) : 0;
}

MixerOutput::Sound MixerOutput::GetSound(const std::string& clip) {
    Sound& sound = _sounds[clip];
    if (!sound.valid()) {
        sound = std::async(std::launch::async, Load, Application::Get().GetContent(), clip);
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
        if (!Mix_Playing(index)) {
            Free(channel);
        }
    } else if (channel.sound.wait_for(std::chrono::seconds(0)) == std::future_status::ready) {
        const auto chunk = channel.sound.get();
        Mix_Volume(index, ToMixerVolume(channel.volume));
        channel.hasBegun = chunk && Mix_PlayChannel(index, chunk.get(), channel.loops ? -1 : 0) == index;
        if (!channel.hasBegun) {
            Free(channel);
        }
    }
}

void MixerOutput::Free(Channel& channel) {
    Mix_HaltChannel(IndexOf(channel));
    const Channel freed = std::exchange(channel, {});
    const bool isUsed = std::ranges::find(_channels, freed.clip, &Channel::clip) != _channels.end();
    if (freed.hasBegun && !isUsed && GetSeconds(freed.sound.get()) > LongestKeptSeconds) {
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
