#include "engine/Files.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/assets/Assets.h"
#include "engine/audio/Music.h"
#include "engine/audio/Sounds.h"
#include "engine/formats/Json.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/world/ParticleRenderer.h"
#include "engine/world/ParticleSystem.h"
#include "support/Folders.h"
#include "support/game/GameScreen.h"

#include <gmock/gmock.h>

#include <regex>
#include <set>
#include <sstream>

namespace {

using engine::Assets;

// The words that follow `sound` and the like in the files of these folders of the content.
std::set<std::string> NamedSounds(std::initializer_list<const char*> folders)
{
    // Matches a key that contains sound, Sound, fanfare, audio or Audio, except the key Sound
    // itself, and captures the word after it. Of an array only the first entry is taken:
    // "hitSound": ["Hit", "Boom"] gives Hit alone. A value with a slash or a space does not match.
    const std::regex form(R"rx("(?!Sound")[^"]*(?:[sS]ound|fanfare|[aA]udio)[^"]*":[\s\[]*"(\w+)")rx");
    std::set<std::string> names;
    for (const char* folder : folders) {
        for (const auto& file : std::filesystem::recursive_directory_iterator(ContentFolder() / folder)) {
            const std::string text = file.is_regular_file() ? engine::ReadTextFile(file) : "";
            // The iterators point into text, so it has to be a named string that lives until the
            // words are copied into the set.
            names.insert(std::sregex_token_iterator(text.begin(), text.end(), form, 1), std::sregex_token_iterator());
        }
    }
    return names;
}

// Neither a wrong address nor a wrong name would be noticed before the sound is to play, and then as silence.
TEST(Content, EverySoundExists)
{
    const TemporaryDevice device;
    const GameScreen screen(device);
    for (const auto& set : std::filesystem::directory_iterator(ContentFolder() / "audio")) {
        Assets::Instantiate(set.path().stem().string());
        std::istringstream text(engine::ReadTextFile(set.path()));
        // Splitting at the quotes makes each JSON string a piece of its own, so "clip": "a/b"
        // yields clip and a/b among others. A slash marks a piece as the address of a clip.
        for (std::string piece; std::getline(text, piece, '"');) {
            if (piece.find('/') != std::string::npos)
                EXPECT_GT(Assets::Load<engine::AudioClip>(piece)->length, 0) << piece;
        }
    }
    const std::set<std::string> named = NamedSounds({"actions", "templates", "tuning", "ui"});
    // Guards the scan itself: an expression that matched nothing would leave the loop below
    // without a name to test.
    EXPECT_THAT(named, testing::IsSupersetOf({"Swing", "Hit", "Boom", "ButtonClick", "Stamp"}));
    for (const std::string& name : named)
        EXPECT_NE(engine::Sounds::Play(name), nullptr) << name;
    EXPECT_TRUE(engine::Music::Start("Lobby", "bgm_lobby_roop"));
}

TEST(Content, AClipStepsThroughSpritesOfAnAtlas)
{
    const TemporaryDevice device;
    const GameScreen screen(device);
    const engine::JsonValue json(R"({"length": 1, "tracks": {".": {"sprite": ["Theme:Gold", "Theme:Gem"]}}})");
    engine::Image& image = engine::SceneObject::Create("Icon").AddComponent<engine::Image>();
    auto& player = image.Object().AddComponent<engine::ClipPlayer>();
    player.AddClip(std::make_shared<engine::AnimationClip>(engine::AnimationClip::Read(json, "Flip")));
    // Two sprites share a length of 1, so the second one is due at 0.5.
    player.SetTime(0.5f);
    EXPECT_EQ(image.GetSprite(), engine::LoadSprite("Theme:Gem"));
}

TEST(Content, TheStandInsCanBePlayed)
{
    const TemporaryDevice device;
    const GameScreen screen(device);
    const engine::SceneObject& puff = Assets::Instantiate("StandIns/Puff");
    EXPECT_TRUE(puff.GetComponent<engine::ParticleSystem>()->IsPlaying());
    EXPECT_NE(puff.GetComponent<engine::ParticleRenderer>()->GetMesh(), nullptr);
    EXPECT_NE(puff.GetComponent<engine::ParticleRenderer>()->SharedMaterial(), nullptr);
    EXPECT_EQ(Assets::Load<engine::AnimationClip>("StandIns/EmptyClip")->length, 0.5f);
}

}
