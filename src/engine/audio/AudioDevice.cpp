#include "engine/audio/AudioDevice.h"

#include "engine/Application.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/Loop.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <atomic>
#include <cmath>
#include <map>

namespace engine {

namespace {

constexpr int SamplesPerSecond = 44100;
constexpr int BufferSamples = 1024; // 23 ms
constexpr int ChannelCount = 48;
constexpr int MusicChannels = 4; // the last ones: no crowd of effects keeps a loop from starting

// Always in one format, so that decoded clips outlast a change of the output.
bool OpenMixer()
{
    Mix_MasterVolume(MIX_MAX_VOLUME / 2); // room for a crowd of sounds
    return Mix_OpenAudioDevice(SamplesPerSecond, AUDIO_S16SYS, 2, BufferSamples, nullptr, 0) == 0 &&
           Mix_AllocateChannels(ChannelCount) == ChannelCount;
}

}

struct AudioChannel::State
{
    int number = 0; // the mixer's
    Mix_Chunk* samples = nullptr;
    bool loops = false;
    AudioLevel level;
    bool isPaused = false;
    bool isLive = true; // false while the mixer is closed

    ~State()
    {
        if (isLive && loops)
            Mix_HaltChannel(number);
    }

    void Start() const
    {
        ApplyLevel();
        Mix_PlayChannel(number, samples, loops ? -1 : 0);
        ApplyPause();
    }

    void ApplyLevel() const
    {
        const auto side = [](float share) { return static_cast<Uint8>(std::min(share, 1.0f) * 255); };
        Mix_Volume(number, static_cast<int>(std::lround(level.volume * MIX_MAX_VOLUME)));
        Mix_SetPanning(number, side(1 - level.pan), side(1 + level.pan));
    }

    void ApplyPause() const { isPaused || Application::IsPaused() ? Mix_Pause(number) : Mix_Resume(number); }
};

void AudioChannel::SetLevel(AudioLevel level)
{
    if (m_state && std::exchange(m_state->level, level) != level && m_state->isLive)
        m_state->ApplyLevel();
}

void AudioChannel::SetPaused(bool isPaused)
{
    if (m_state && std::exchange(m_state->isPaused, isPaused) != isPaused && m_state->isLive)
        m_state->ApplyPause();
}

void AudioChannel::Stop()
{
    if (m_state && m_state->isLive)
        Mix_HaltChannel(m_state->number);
    m_state.reset();
}

struct AudioDevice::State
{
    Event<> changed;
    bool isStarted = false; // SDL's audio is; the mixer may have lost its output since
    bool isOpen = false;
    std::array<std::weak_ptr<AudioChannel::State>, ChannelCount> channels;
    std::map<std::shared_ptr<const AudioClip>, std::shared_ptr<Mix_Chunk>> decoded; // null: it cannot be
    std::atomic<bool> hasChanged = false;
    std::atomic<bool> isLost = false;
    Subscription pausing;

    ~State()
    {
        if (!isStarted)
            return;
        SDL_DelEventWatch(&Watch, this);
        Close();
        decoded.clear();
        Mix_Quit();
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }

    // On any thread.
    static int Watch(void* self, SDL_Event* event)
    {
        State& state = *static_cast<State*>(self);
        const bool isRemoval = event->type == SDL_AUDIODEVICEREMOVED;
        if ((isRemoval || event->type == SDL_AUDIODEVICEADDED) && event->adevice.iscapture == 0) {
            if (isRemoval)
                state.isLost = true;
            state.hasChanged = true;
        }
        return 0;
    }

    void ForEachChannel(FunctionRef<void(AudioChannel::State&)> visit) const
    {
        for (const auto& channel : channels) {
            if (const auto held = channel.lock())
                visit(*held);
        }
    }

    void Close()
    {
        ForEachChannel([](AudioChannel::State& channel) { channel.isLive = false; });
        if (std::exchange(isOpen, false))
            Mix_CloseAudio();
    }

    void Reopen()
    {
        Close();
        isOpen = OpenMixer();
        ForEachChannel([this](AudioChannel::State& channel) {
            channel.isLive = isOpen;
            if (isOpen && channel.loops)
                channel.Start();
        });
    }

    void TellOfChanges()
    {
        if (!hasChanged.exchange(false))
            return;
        if (isLost.exchange(false) || !isOpen)
            Reopen();
        changed.RaiseForEach([] { Log::CurrentException("A change of the audio device was not handled"); });
    }

    Mix_Chunk* Decode(const std::shared_ptr<const AudioClip>& clip)
    {
        const auto [entry, isNew] = decoded.try_emplace(clip);
        if (isNew) {
            SDL_RWops* file = SDL_RWFromConstMem(clip->file.data(), static_cast<int>(clip->file.size()));
            entry->second.reset(Mix_LoadWAV_RW(file, SDL_TRUE), Mix_FreeChunk);
            if (!entry->second)
                Log::Error("Cannot decode " + clip->address + ": " + Mix_GetError());
        }
        return entry->second.get();
    }

    // Negative when all are in use.
    int FindFreeChannel(bool loops) const
    {
        for (int number = 0; number < ChannelCount - (loops ? 0 : MusicChannels); ++number) {
            if (channels[number].expired() && Mix_Playing(number) == 0)
                return number;
        }
        return -1;
    }
};

AudioDevice::State& AudioDevice::Current()
{
    static Global<State> state;
    return *state;
}

bool AudioDevice::Open()
{
    State& state = Current();
    if (state.isStarted || SDL_InitSubSystem(SDL_INIT_AUDIO) != 0)
        return state.isOpen;
    state.isStarted = true;
    state.isOpen = OpenMixer();
    SDL_AddEventWatch(&State::Watch, &state);
    Loop::Instance().AddPhaseStep(EPhase::PostedJobs, [] { Current().TellOfChanges(); });
    state.pausing = Application::Paused().Subscribe([&state](bool) {
        if (state.isOpen)
            state.ForEachChannel([](const AudioChannel::State& channel) { channel.ApplyPause(); });
    });
    return state.isOpen;
}

Event<>& AudioDevice::Changed()
{
    return Current().changed;
}

AudioChannel AudioDevice::Play(const std::shared_ptr<const AudioClip>& clip, AudioLevel level, bool loops)
{
    State& state = Current();
    AudioChannel channel;
    Mix_Chunk* samples = state.isOpen && clip ? state.Decode(clip) : nullptr;
    const int number = samples != nullptr ? state.FindFreeChannel(loops) : -1;
    if (number >= 0) {
        channel.m_state = std::make_shared<AudioChannel::State>(number, samples, loops, level);
        channel.m_state->Start();
        state.channels[number] = channel.m_state;
    }
    return channel;
}

}
