#include "battle/records/combat/PassiveData.h"
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/formats/Json.h"
#include "engine/ui/TextMaterial.h"
#include "gamedesign/tuning/ActorFigureConstants.h"
#include "gamedesign/tuning/AdjustConstants.h"
#include "gamedesign/tuning/AreaEffectConstants.h"
#include "gamedesign/tuning/CameraConstants.h"
#include "gamedesign/tuning/DamageFontInfoConstants.h"
#include "gamedesign/tuning/EventBilliardsConstants.h"
#include "gamedesign/tuning/EventWaveTriggerConstants.h"
#include "gamedesign/tuning/GameConstants.h"
#include "gamedesign/tuning/HitEffectConstants.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "gamedesign/tuning/ItemMoveConstants.h"
#include "gamedesign/tuning/MonsterConstants.h"
#include "gamedesign/tuning/PlayerConstants.h"
#include "gamedesign/tuning/PreloadConstants.h"
#include "gamedesign/tuning/ProjectileConstants.h"
#include "gamedesign/tuning/ReactionConstants.h"
#include "gamedesign/tuning/SettingConstants.h"
#include "gamedesign/tuning/SpawnerAreaConstants.h"
#include "gamedesign/tuning/SpeechBubbleConstants.h"
#include "gamedesign/tuning/TimeOfDayConstants.h"
#include "gamedesign/tuning/VibrationConstants.h"
#include "gamedesign/tuning/WallConstants.h"
#include "gamedesign/tuning/WeaponSkillConstants.h"
#include "kit/action/ArtActionData.h"
#include "kit/action/GameDesignActionData.h"
#include "support/Folders.h"

#include <gtest/gtest.h>

#include <filesystem>

// The program skips a member that a record does not have, so a misspelt one would keep its default without a word.

namespace {

using engine::RecordOf;
using engine::RecordType;

const std::filesystem::path Content = ContentFolder();

// Folders whose files all hold one class, or a list of it.
const std::pair<std::string_view, const RecordType*> FolderClasses[] = {
    {"actions/Art", &RecordOf<CorvexSDK::Legacy::Action::Art::ArtActionData>()},
    {"actions/GameDesign", &RecordOf<CorvexSDK::Legacy::Action::GameDesign::GameDesignActionData>()},
    {"passives", &RecordOf<PassiveData>()},
    {"fonts/outlines", &RecordOf<engine::TextMaterial>()},
    {"tuning/Monster", &RecordOf<MonsterConstants>()},
    {"tuning/Player", &RecordOf<PlayerConstants>()},
    {"tuning/Weapon", &RecordOf<WeaponSkillConstants>()},
};

template <class... Types>
std::vector<const RecordType*> RecordsOf()
{
    return {&RecordOf<Types>()...};
}

// The name of a file in the tuning folder itself ends in that of its class; the first that fits counts.
const auto TuningClasses =
    RecordsOf<Script::TuningAsset::ActorFigureConstants, AdjustConstants, AdjustShopConstants, AdjustStageConstants,
              AreaEffectConstants, CameraConstants, DamageFontInfoConstants, EventBilliardsConstants,
              EventWaveTriggerConstants, InGameConstants, GameConstants, HitEffectConstants,
              Script::TuningAsset::ItemMoveConstants, PreloadConstants, GroupProjectileConstants, ProjectileConstants,
              ReactionConstants, SettingConstants, SpawnerAreaConstants, SpeechBubbleConstants, TimeOfDayConstants,
              VibrationConstants, WallConstants>();

void ExpectKnownMembers(const std::filesystem::path& file, const RecordType& type)
{
    engine::JsonReading reading{engine::ETypeHints::On};
    reading.unknownMember = [&](const RecordType& record, std::string_view member) {
        ADD_FAILURE() << file << ": " << record.Name() << " has no member " << member;
    };
    const auto read = [&](engine::JsonValue value) {
        std::vector<std::max_align_t> memory(type.Size() / sizeof(std::max_align_t) + 1);
        type.Construct(memory.data());
        EXPECT_NO_THROW(engine::ReadJson(value.Text(), type, memory.data(), reading)) << file;
        type.Destroy(memory.data());
    };
    const std::string text = engine::ReadTextFile(file);
    try {
        const engine::JsonValue root(text);
        root.IsList() ? root.ForEachElement(read) : read(root);
    } catch (const engine::Error& error) {
        ADD_FAILURE() << file << ": " << error.what();
    }
}

TEST(Content, AuthoredMembersAreAllKnown)
{
    for (const auto& [folder, type] : FolderClasses) {
        if (!std::filesystem::exists(Content / folder))
            continue;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(Content / folder)) {
            if (entry.is_regular_file())
                ExpectKnownMembers(entry.path(), *type);
        }
    }
    for (const auto& entry : std::filesystem::directory_iterator(Content / "tuning")) {
        const std::string name = entry.path().stem().string();
        if (!entry.is_regular_file() || !name.ends_with("Constants"))
            continue;
        const auto type = std::ranges::find_if(TuningClasses, [&](const RecordType* candidate) {
            return name.ends_with(candidate->Name().substr(candidate->Name().rfind('.') + 1));
        });
        if (type != TuningClasses.end())
            ExpectKnownMembers(entry.path(), **type);
        else
            ADD_FAILURE() << entry.path() << " is named after none of the classes that this test lists";
    }
}

}
