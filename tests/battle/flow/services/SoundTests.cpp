/*
 * Checks sound effects, music and volumes through the battle's sound handler. Effects are tested
 * with two short groups that have room for one voice each, so trying to play a group tells whether
 * it is still sounding. Music is tested with two pieces written into the stage and assigned to
 * waves, and read as the loudness at which each is heard. Stepping the battle or running its clock
 * moves the time along, including past the end of a battle.
 */
#include "battle/flow/hub/GameLogicHandler.h"
#include "engine/audio/AudioVolumes.h"
#include "engine/audio/Music.h"
#include "engine/audio/Sounds.h"
#include "engine/scene/SceneObject.h"
#include "gamedesign/actions/ArtEventData.h"
#include "services/ISoundHandler.h"
#include "support/TestLog.h"
#include "support/WaveFile.h"
#include "support/game/battle/SampleBattle.h"

namespace {

using CorvexSDK::Legacy::Game::EDestructionType;

class Sound : public testing::Test
{
protected:
    Sound()
    {
        battle.StartQuiet();
        engine::Sounds::AddGroups({{{"Bell", {{.length = 1}}, 1}, {"Horn", {{.length = 1}}, 1}}});
    }
    static Tarnwick::ISoundHandler& Handler() { return GameLogicHandler::Sound(); }
    // Each group has room for one voice.
    static bool IsHeard(std::string_view group)
    {
        const auto voice = engine::Sounds::Play(group);
        if (voice)
            voice->Stop();
        return voice == nullptr;
    }

    SampleBattle battle;
};

TEST_F(Sound, ASoundRepeatsUntilItsCountOrItsStop)
{
    const std::uint32_t first = Handler().PlayUISound("Bell", 3);
    EXPECT_EQ(Handler().PlayUISound("", 0), 0u);
    EXPECT_EQ(Handler().PlayUISound("Bell", 0), 0u) << "no room";
    // Three plays of one second last about 180 steps, so the sound is still there at 170 and gone
    // at 190.
    battle.Step(170);
    EXPECT_TRUE(IsHeard("Bell"));
    battle.Step(20);
    EXPECT_FALSE(IsHeard("Bell"));

    const std::uint32_t second = Handler().PlayUISound("Bell", 3);
    // The refused play took first + 1, which makes this one first + 2. The probes in IsHeard go
    // around the handler and take no keys.
    EXPECT_EQ(second, first + 2) << "a failed play takes a key, an empty name none";
    // The first sound has ended, and stopping it by its old key must not touch the one now playing
    // in the same group.
    Handler().StopSoundSFX(first);
    EXPECT_TRUE(IsHeard("Bell"));
    Handler().StopSoundSFX(second);
    EXPECT_FALSE(IsHeard("Bell"));
}

TEST_F(Sound, OnlyThoseThatAskForItEndWithTheirAction)
{
    engine::Transform& source = engine::SceneObject::Create("Source").GetTransform();
    Tarnwick::ISoundHandler::SoundEventData bound;
    // Only the bell is tied to the end of its action. The horn plays under the same action, 7000,
    // but without event data, and so outlasts it.
    bound.destructionType = EDestructionType::ActionFinished;
    Handler().PlayActionSound("Bell", &source, &bound, 7000, true);
    Handler().PlayActionSound("Horn", &source, nullptr, 7000, false);
    // Another action's end must leave the bell alone.
    Handler().OnActionFinish(0);
    EXPECT_TRUE(IsHeard("Bell"));
    Handler().OnActionFinish(7000);
    EXPECT_FALSE(IsHeard("Bell"));
    EXPECT_TRUE(IsHeard("Horn"));
}

TEST_F(Sound, SoundsRingOutAfterTheModeAndStillPlayBetweenModes)
{
    Handler().PlayUISound("Bell", 5);
    battle.Leave();
    EXPECT_NE(Handler().PlayUISound("Horn", 0), 0u);
    EXPECT_TRUE(IsHeard("Bell"));
    EXPECT_TRUE(IsHeard("Horn"));
    battle.Clock().RunFrames(60);
    // Five plays were asked for, but after leaving only the one under way rings out. One second
    // later the group is silent.
    EXPECT_FALSE(IsHeard("Bell"));
}

TEST(BattleMusic, FollowsTheWavesAndFadesAtTheEnd)
{
    using engine::Music;
    SampleBattle battle;
    for (const std::string piece : {"Calm", "Wild"})
        battle.stage.Write("generated/music/" + piece + ".wav", WaveFile(0.1));
    // Adds the two pieces to the playlist entry, so that the names in the wave table can be found
    // there.
    battle.stage.Replace("audio/DSGC_BGM.json", R"("Dungeon")", R"("Dungeon", "clips": [
        "Assets/AddressableResources/Audio/BGM/Calm.wav", "Assets/AddressableResources/Audio/BGM/Wild.wav"])");
    battle.stage.SetCells("WaveTable/Sample", 0, {{"waveBGM", "Calm"}});
    battle.stage.SetCells("WaveTable/Sample", 2, {{"waveBGM", "Wild"}});
    battle.Start();
    battle.RunUntil([] { return Music::Heard("Calm") == 1; }, 5);
    battle.RunUntil([] { return Music::Heard("Wild") > 0; });
    // When the second piece can first be heard, the first must still be above half. A hard cut
    // would leave it at 0.
    EXPECT_GT(Music::Heard("Calm"), 0.5f) << "they cross";
    battle.PlayToEnd();
    battle.Step(2);
    EXPECT_EQ(Music::Heard("Wild"), 0);

    GameLogicHandler::Sound().PlayBGM(Tarnwick::EPlaylistType::Dungeon, "Calm", false);
    // The fade at the end of the battle must not linger: a piece started without a fade is at full
    // loudness immediately.
    EXPECT_EQ(Music::Heard("Calm"), 1) << "at once, and loud again";
    battle.Leave();
    battle.Start();
    battle.RunUntil([&] { return battle.Logic().ActiveMonsterList.size() > 0; });
    // The next battle has to be back at its normal crossfade time after the end fade and the
    // immediate start above.
    EXPECT_EQ(Music::CrossFadeTime(), 1);
}

TEST_F(Sound, StoredVolumesAndMutesHoldAtTheNextStart)
{
    Handler().SaveNSetMasterVolume(Tarnwick::ESoundType::BGM, 0.25f);
    Handler().Mute(Tarnwick::ESoundType::SFX, true);
    // Lifting a mute that was not set must leave the stored 0.25 as it is.
    Handler().Mute(Tarnwick::ESoundType::BGM, false);
    battle.RestartProcess();
    battle.StartLobby();
    // Read from the engine after a restart of the process, so the values must have been stored and
    // applied again, not merely kept in the handler.
    EXPECT_EQ(engine::AudioVolumes::Heard(engine::EAudioKind::Music), 0.25f);
    EXPECT_EQ(engine::AudioVolumes::Heard(engine::EAudioKind::Effects), 0);
}

}
