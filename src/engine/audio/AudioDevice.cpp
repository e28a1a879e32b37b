#include "engine/audio/AudioDevice.h"

#include "engine/Application.h"
#include "engine/Clock.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/Loop.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <atomic>
#include <chrono>
#include <cmath>
#include <future>
#include <map>
#include <thread>

namespace engine {

namespace {

constexpr int SamplesPerSecond = 44100;
constexpr int BufferSamples = 1024; // 23 ms
constexpr int ChannelCount = 48;
constexpr int MusicChannels = 4; // the last ones: no crowd of effects keeps a loop from starting
constexpr double SecondsBetweenTries = 3;
constexpr std::chrono::seconds LongestEnd(1);
constexpr Uint32 LongestMixPause = 250; // milliseconds

// When the mixer last mixed, in SDL's ticks.
using MixTime = std::shared_ptr<std::atomic<Uint32>>;

// Begins all of SDL's audio anew, since its connection ends with the sound server; with no driver named, the first that
// works. The mixer is always in one format, so that decoded clips outlast a change of the output.
bool OpenMixer(const std::string& driver, const MixTime& lastMix)
{
    Mix_CloseAudio();
    if ((SDL_WasInit(SDL_INIT_AUDIO) == 0 ? SDL_InitSubSystem(SDL_INIT_AUDIO)
                                          : SDL_AudioInit(driver.empty() ? nullptr : driver.c_str())) != 0)
        return false;
    Mix_MasterVolume(MIX_MAX_VOLUME / 2); // room for a crowd of sounds
    if (Mix_OpenAudioDevice(SamplesPerSecond, AUDIO_S16SYS, 2, BufferSamples, nullptr, 0) != 0 ||
        Mix_AllocateChannels(ChannelCount) != ChannelCount)
        return false;
    *lastMix = SDL_GetTicks();
    // An effect on the whole mix, since that ends with the mixer.
    const auto note = [](int, void*, int, void* time) { *static_cast<std::atomic<Uint32>*>(time) = SDL_GetTicks(); };
    return Mix_RegisterEffect(MIX_CHANNEL_POST, note, nullptr, lastMix.get()) != 0;
}

}

struct AudioChannel::State
{
    int number = 0; // the mixer's
    std::shared_ptr<const AudioClip> clip;
    bool loops = false;
    AudioLevel level;
    bool isPaused = false;
    bool isLive = false; // in the open mixer

    ~State()
    {
        if (isLive && loops)
            Mix_HaltChannel(number);
    }

    void Start(Mix_Chunk* samples)
    {
        isLive = true;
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
    bool isStarted = false;
    bool isOpen = false;    // the mixer, which is then the main thread's
    std::future<bool> work; // on the mixer, while it is not: whether it is open afterwards
    std::string driver;     // SDL's, once it has one
    double nextTry = 0;     // in real time
    std::array<std::weak_ptr<AudioChannel::State>, ChannelCount> channels;
    std::map<std::shared_ptr<const AudioClip>, std::shared_ptr<Mix_Chunk>> decoded; // null: it cannot be
    MixTime lastMix = std::make_shared<std::atomic<Uint32>>(0);
    std::atomic<bool> hasChanged = false;
    std::atomic<bool> isLost = false;
    Subscription pausing;

    ~State()
    {
        if (!isStarted)
            return;
        SDL_DelEventWatch(&Watch, this);
        // The mixer writes lastMix until it is closed.
        Work([playing = std::move(decoded), lastMix = lastMix]() mutable {
            Mix_CloseAudio();
            playing.clear();
            Mix_Quit();
            if (SDL_WasInit(SDL_INIT_AUDIO) != 0)
                SDL_QuitSubSystem(SDL_INIT_AUDIO);
            return false;
        });
        work.wait_for(LongestEnd);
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

    // To open and to close, SDL waits for the sound server, which may hang. So that is done on threads of their own,
    // one after the other; they share nothing with this object, which may end before them.
    template <class Job>
    void Work(Job job)
    {
        isOpen = false;
        ForEachChannel([](AudioChannel::State& channel) { channel.isLive = false; });
        std::packaged_task<bool()> task([before = std::move(work), job = std::move(job)]() mutable {
            if (before.valid())
                before.wait();
            const bool isOpenNow = job();
            SDL_TLSCleanup(); // of this thread
            return isOpenNow;
        });
        work = task.get_future();
        std::thread(std::move(task)).detach();
    }

    void Open()
    {
        Work([driver = driver, lastMix = lastMix] { return OpenMixer(driver, lastMix); });
    }

    void TakeOver(bool hasOpened)
    {
        isOpen = hasOpened;
        hasChanged = hasOpened; // a new beginning also tells of each output that there is
        nextTry = Time::Real() + SecondsBetweenTries;
        if (!isOpen && driver.empty())
            Log::Information("No audio device: running without sound");
        // ALSA answers where there is no card, too. It may then tell of a sound server, which has a driver of its own.
        if (const char* name = SDL_GetCurrentAudioDriver();
            name != nullptr && (isOpen || std::string_view(name) != "alsa"))
            driver = name;
        ForEachChannel([this](AudioChannel::State& channel) {
            if (isOpen && channel.loops)
                Start(channel);
        });
    }

    // SDL tells when a sound server ends, but not when the next one begins. ALSA has none: SDL then tells of each card,
    // and each try that fails fills the terminal.
    bool ShallTryAgain() const { return !driver.empty() && driver != "alsa" && Time::Real() > nextTry; }

    void Step()
    {
        if (work.valid()) {
            if (work.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
                return;
            TakeOver(work.get());
        }
        const bool isNews = hasChanged.exchange(false);
        if (isLost.exchange(false) || (!isOpen && (isNews || ShallTryAgain())))
            Open();
        if (isNews)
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

    void Start(AudioChannel::State& channel)
    {
        if (Mix_Chunk* samples = Decode(channel.clip))
            channel.Start(samples);
    }

    // An output can stall. What was started meanwhile would then be heard all at once.
    bool IsMixing() const { return isOpen && !SDL_TICKS_PASSED(SDL_GetTicks(), *lastMix + LongestMixPause); }

    // Negative when all are in use.
    int FindFreeChannel(bool loops) const
    {
        for (int number = 0; number < ChannelCount - (loops ? 0 : MusicChannels); ++number) {
            if (channels[number].expired() && (!isOpen || Mix_Playing(number) == 0))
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

void AudioDevice::Open()
{
    State& state = Current();
    if (std::exchange(state.isStarted, true))
        return;
    SDL_AddEventWatch(&State::Watch, &state);
    state.Open();
    Loop::Instance().AddPhaseStep(EPhase::PostedJobs, [] { Current().Step(); });
    state.pausing = Application::Paused().Subscribe([&state](bool) {
        if (state.isOpen)
            state.ForEachChannel([](const AudioChannel::State& channel) { channel.ApplyPause(); });
    });
}

Event<>& AudioDevice::Changed()
{
    return Current().changed;
}

AudioChannel AudioDevice::Play(const std::shared_ptr<const AudioClip>& clip, AudioLevel level, bool loops)
{
    State& state = Current();
    AudioChannel channel;
    const int number = clip && (state.IsMixing() || loops) ? state.FindFreeChannel(loops) : -1;
    if (number >= 0) {
        channel.m_state = std::make_shared<AudioChannel::State>(number, clip, loops, level);
        state.channels[number] = channel.m_state;
        if (state.isOpen)
            state.Start(*channel.m_state);
    }
    return channel;
}

}
