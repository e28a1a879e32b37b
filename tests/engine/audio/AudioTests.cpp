#include "engine/Clock.h"
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/Global.h"
#include "engine/Preferences.h"
#include "engine/assets/ContentBuild.h"
#include "engine/assets/TemplateAssets.h"
#include "engine/audio/AudioComponents.h"
#include "engine/audio/AudioListener.h"
#include "engine/audio/AudioSource.h"
#include "engine/audio/AudioVolumes.h"
#include "engine/audio/Music.h"
#include "engine/audio/Sounds.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "support/ManualClock.h"
#include "support/TemporaryDevice.h"
#include "support/WaveFile.h"
#include "support/WindowSystem.h"

#include <fcntl.h>
#include <gmock/gmock.h>
#include <sys/ioctl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <cstring>

namespace {

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;

class Audio : public testing::Test
{
protected:
    Audio()
    {
        device.WriteContent(ContentRulesFile,
                            R"({"rules": [{"files": "*.wav", "kind": "sound", "address": "Audio/{name}.wav"},
                                                           {"files": "*.json", "kind": "template", "address": "{name}"}]})");
        device.WriteContent("Calm.wav", WaveFile(0.5));
        device.WriteContent("Wild.wav", WaveFile(1));
        device.WriteContent("Torn.wav", WaveFile(1).substr(0, 100));
        device.WriteContent("Bell.json", R"({"components": [{"engine.AudioSource": {"file": "Audio/Calm.wav"}}]})");
        device.WriteContent("Set.json", R"({"components": [{"engine.SoundGroupSet": {
            "groups": [{"name": "Hit", "limit": 2, "variations": [{"file": "Audio/Calm.wav"}]},
                       {"name": "Step", "volume": 0.5, "variations": [{"length": 1, "weight": 3}, {"length": 2}]}],
            "playlists": [{"name": "Lobby", "clips": ["Audio/Calm.wav", "Audio/Wild.wav"]}]}}]})");
        BuildContent(device.ContentFolder(), device.Folder() / "server");
        RegisterAudioComponents();
        Assets::Instantiate("Set").DestroyNow();
        clock.RunFrame();
    }

    ManualClock clock;
    const TemporaryDevice device;
};

TEST_F(Audio, AVoiceFinishesOnceOnRealTime)
{
    Time::SetScale(0);
    int ends = 0;
    const auto voice = Sounds::Play("Hit");
    const Subscription counting = voice->Finished().Subscribe([&] {
        ++ends;
        voice->Stop();
    });
    clock.RunFrames(3, 0.125);
    EXPECT_EQ(ends, 0);
    clock.RunFrame(0.125);
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(voice->IsPlaying());

    const auto stopped = Sounds::Play("Hit");
    const Subscription countingToo = stopped->Finished().Subscribe([&] { ++ends; });
    stopped->Stop();
    EXPECT_EQ(ends, 2);
    stopped->Stop();
    clock.RunFrames(8, 0.125);
    EXPECT_EQ(ends, 2);
}

TEST_F(Audio, AFullGroupHasRoomForARepeatFromTheEvent)
{
    const auto first = Sounds::Play("Hit");
    clock.RunFrame(0.25);
    EXPECT_NE(Sounds::Play("Hit"), nullptr);
    EXPECT_EQ(Sounds::Play("Hit"), nullptr);
    std::shared_ptr<Voice> repeat;
    const Subscription repeating = first->Finished().Subscribe([&] { repeat = Sounds::Play("Hit"); });
    clock.RunFrames(2, 0.25);
    ASSERT_NE(repeat, nullptr);
    EXPECT_TRUE(repeat->IsPlaying()) << "the frame before its start does not count";
    clock.RunFrame(0.25);
    EXPECT_FALSE(repeat->IsPlaying());
}

TEST_F(Audio, VariationsComeByWeight)
{
    int longOnes = 0;
    for (int play = 0; play < 400; ++play) {
        const auto voice = Sounds::Play("Step");
        longOnes += voice->Length() == 2 ? 1 : 0;
        voice->Stop();
    }
    EXPECT_NEAR(longOnes, 100, 25);
}

TEST_F(Audio, AVoiceIsHeardFromWhereItIs)
{
    SceneObject& hero = SceneObject::Create("Hero");
    hero.GetTransform().SetPosition({100, 0, 0});
    SceneObject& ears = SceneObject::Create("Ears");
    ears.AddComponent<AudioListener>();
    SceneObject& imp = SceneObject::Create("Imp");
    const auto following = Sounds::PlayFollowing("Step", imp.GetTransform());
    const auto standing = Sounds::PlayAt("Hit", {76, 0, 0});
    EXPECT_EQ(following->Level(), (AudioLevel{0.5f, 0}));

    ears.GetTransform().SetPosition(hero.GetTransform().Position());
    EXPECT_EQ(following->Level().volume, 0);
    EXPECT_EQ(standing->Level(), (AudioLevel{0.5f, -0.6f}));
    EXPECT_EQ(Sounds::Play("Hit", 0.25f)->Level(), (AudioLevel{0.25f, 0}));

    imp.GetTransform().SetPosition({100, 0, 5});
    clock.RunFrame();
    imp.DestroyNow();
    clock.RunFrame();
    EXPECT_TRUE(following->IsPlaying());
    AudioVolumes::SetVolume(EAudioKind::Effects, 0.5f);
    EXPECT_EQ(following->Level(), (AudioLevel{0.25f, 0}));
    AudioVolumes::SetMuted(EAudioKind::Effects, true);
    EXPECT_EQ(following->Level().volume, 0);
}

TEST_F(Audio, ASourceStartsAnew)
{
    AudioSource& bell = *Assets::Instantiate("Bell").GetComponent<AudioSource>();
    bell.Play();
    clock.RunFrame(0.25);
    bell.Play();
    bell.Object().SetActive(false);
    clock.RunFrame(0.25);
    EXPECT_TRUE(bell.IsPlaying());
    clock.RunFrame(0.25);
    EXPECT_FALSE(bell.IsPlaying());
}

TEST_F(Audio, MusicFades)
{
    const auto heard = [] { return std::vector{Music::Heard("Calm"), Music::Heard("Wild")}; };
    Music::SetCrossFadeTime(0);
    AudioVolumes::SetMuted(EAudioKind::Music, true);
    ASSERT_TRUE(Music::Start("Lobby", "Calm"));
    EXPECT_THAT(heard(), ElementsAre(0, 0)) << "not even its beginning";
    AudioVolumes::SetMuted(EAudioKind::Music, false);
    clock.RunFrames(8, 0.25);
    EXPECT_THAT(heard(), ElementsAre(1, 0)) << "it goes round";

    Music::SetCrossFadeTime(1);
    Music::Start("Lobby", "Wild");
    clock.RunFrame(0.25);
    EXPECT_THAT(heard(), ElementsAre(0.75f, 0.25f));
    Music::Pause();
    clock.RunFrames(8, 0.25);
    EXPECT_THAT(heard(), ElementsAre(0.75f, 0.25f));
    Music::Resume();
    clock.RunFrames(3, 0.25);
    EXPECT_THAT(heard(), ElementsAre(0, 1));

    AudioVolumes::SetVolume(EAudioKind::Music, 0.5f);
    clock.RunFrame(0.25); // what has changed it took long
    EXPECT_THAT(heard(), ElementsAre(0, 1));
    clock.RunFrame(0.05);
    EXPECT_THAT(heard(), ElementsAre(0, testing::FloatNear(0.75f, 1e-4f))) << "a jump would tick";
    clock.RunFrame(0.05);
    Music::FadeTo(0, 0.5f);
    clock.RunFrame(0.25);
    EXPECT_THAT(heard(), ElementsAre(0, 0.25f));
    Music::FadeTo(1, 0);
    Music::SetCrossFadeTime(0);
    Music::Start("Lobby", "Calm");
    clock.RunFrame(0.25);
    EXPECT_THAT(heard(), ElementsAre(0.5f, 0));
}

TEST_F(Audio, OnlyStoredSettingsOutlastTheProgram)
{
    AudioVolumes::SetVolume(EAudioKind::Effects, 0.25f);
    AudioVolumes::StoreVolume(EAudioKind::Music, 0);
    AudioVolumes::StoreMuted(EAudioKind::Effects, false);
    EXPECT_EQ(AudioVolumes::Volume(EAudioKind::Music), 0);
    ResetGlobals();
    device.Use();
    EXPECT_EQ(AudioVolumes::StoredVolume(EAudioKind::Effects), std::nullopt);
    EXPECT_EQ(AudioVolumes::StoredVolume(EAudioKind::Music), 0);
    EXPECT_EQ(AudioVolumes::StoredMuted(EAudioKind::Effects), false);
    EXPECT_EQ(AudioVolumes::StoredMuted(EAudioKind::Music), std::nullopt);
}

TEST_F(Audio, WhatIsMissingOrBrokenIsNamed)
{
    std::vector<std::string> lines;
    const Subscription listening =
        Log::Written().Subscribe([&](const LogLine& line) { lines.emplace_back(line.text); });
    Music::Start("Lobby", "Calm");
    for (int time = 0; time < 2; ++time) {
        EXPECT_EQ(Sounds::Play(""), nullptr);
        EXPECT_EQ(Sounds::Play("Nothing"), nullptr);
        EXPECT_FALSE(Music::Start("Dungeon", "Wild"));
    }
    EXPECT_EQ(Music::ClipName(), "Calm");
    EXPECT_THAT(lines, ElementsAre(HasSubstr("Nothing"), HasSubstr("Wild in the playlist Dungeon")));

    EXPECT_THAT([] { Assets::Load<AudioClip>("Audio/Torn.wav"); },
                testing::ThrowsMessage<Error>(HasSubstr("Torn.wav: the sound is cut short at byte 44")));
    const SoundGroup groups[] = {{.name = "Fine", .variations = {{.length = 1}}}, {.name = "Empty"}};
    EXPECT_THAT([&] { Sounds::AddGroups(groups); }, testing::ThrowsMessage<Error>(HasSubstr("Empty")));
    EXPECT_EQ(Sounds::Play("Fine"), nullptr);
}

// SDL's "disk" driver writes there what a card would play.
void OpenDisk(const std::filesystem::path& output)
{
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", output.c_str(), 1);
    AudioDevice::Open();
}

TEST_F(Audio, ADevicePlaysWhatTheModelSays)
{
    const std::filesystem::path output = device.Folder() / "card" / "output";
    const auto waitFor = [&](int left, int right) {
        clock.RunUntil([&] {
            const Bytes written = exists(output) ? ReadFile(output) : Bytes();
            std::int16_t last[2] = {-1000, -1000};
            if (written.size() >= sizeof(last))
                std::memcpy(last, &written[written.size() - sizeof(last)], sizeof(last));
            return std::abs(last[0] - left) < 100 && std::abs(last[1] - right) < 100;
        });
    };
    constexpr int Full = 0x2020 / 2; // the other half is room for a crowd
    bool isSilent = false;
    const Subscription listening = Log::Written().Subscribe(
        [&](const LogLine& line) { isSilent = isSilent || line.text == "No audio device: running without sound"; });
    OpenDisk(output);
    Music::Start("Lobby", "Calm");
    clock.RunUntil([&] { return isSilent; });
    create_directory(output.parent_path()); // as when a sound server has begun
    waitFor(Full, Full);
    AudioVolumes::SetVolume(EAudioKind::Music, 0.5f);
    waitFor(Full / 2, Full / 2);
    Music::Pause();
    waitFor(0, 0);

    AudioChannel channel = AudioDevice::Play(Assets::Load<AudioClip>("Audio/Wild.wav"), {1, 0.5f}, true);
    waitFor(Full / 2, Full);
    channel = {};
    waitFor(0, 0);

    const std::string wave = WaveFile(20);
    const auto gong = std::make_shared<AudioClip>("Gong.wav", 1e6, Bytes(wave.begin(), wave.end()));
    std::vector<std::shared_ptr<Voice>> gongs;
    for (const float volume : {0.5f, 1.0f, 0.25f})
        gongs.push_back(Sounds::PlayClip(gong, volume));
    waitFor(Full, Full); // the loudest of those that begin together
    for (int more = 0; more < 4; ++more) {
        clock.RunFrame();
        gongs.push_back(Sounds::PlayClip(gong, 1));
    }
    waitFor(5 * Full, 5 * Full);
    for (const auto& voice : gongs)
        voice->Stop();
    waitFor(0, 0);

    int changes = 0;
    const Subscription counting = AudioDevice::Changed().Subscribe([&] { ++changes; });
    Music::Resume();
    WindowSystem::UnplugAudioOutput();
    clock.RunFrame();
    EXPECT_EQ(changes, 1);
    waitFor(Full / 2, Full / 2);
}

// Opening a pipe that nobody reads waits, and so does writing once it is full.
TEST_F(Audio, AServerThatHangsHoldsUpNeitherFramesNorTheEnd)
{
    const std::filesystem::path output = device.Folder() / "pipe";
    ASSERT_EQ(mkfifo(output.c_str(), 0600), 0);
    setenv("SDL_DISKAUDIODELAY", "0", 1); // it writes all the time
    OpenDisk(output);
    Music::Start("Lobby", "Calm");
    clock.RunFrames(3);

    const int reader = open(output.c_str(), O_RDONLY);
    std::array<char, 4096> heard{};
    while (fcntl(reader, F_SETPIPE_SZ, heard.size()) < 0) // more than that is in it already
        ASSERT_GT(read(reader, heard.data(), heard.size()), 0);
    while (heard.back() == 0) {
        clock.RunFrame();
        ASSERT_GT(read(reader, heard.data(), heard.size()), 0);
    }
    const auto isFull = [&] {
        int waiting = 0;
        return ioctl(reader, FIONREAD, &waiting) == 0 && waiting == heard.size();
    };
    clock.RunUntil(isFull);

    // What begins now would be heard later, together with all else.
    const auto begin = std::chrono::steady_clock::now();
    clock.RunUntil([begin] { return std::chrono::steady_clock::now() - begin > std::chrono::milliseconds(300); });
    AudioDevice::Play(Assets::Load<AudioClip>("Audio/Wild.wav"), {}, false);
    for (int part = 0; part < 20; ++part) {
        ASSERT_GT(read(reader, heard.data(), heard.size()), 0);
        EXPECT_LT(heard.back(), 0x18) << "the music alone has 0x10";
    }
    clock.RunUntil(isFull);
    ResetGlobals();
    while (read(reader, heard.data(), heard.size()) > 0) // until the device is closed after all
        continue;
    close(reader);
    unsetenv("SDL_DISKAUDIODELAY");
}

}
