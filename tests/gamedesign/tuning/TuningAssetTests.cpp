/*
 * Checks that tuning constants load from JSON and that their lookups and draws behave at the
 * edges. Loader tests publish one text as an asset and fetch it back by path, while the others
 * fill a constants object by hand. The last test writes the listed types with their defaults,
 * reads them back and compares the texts, so a new constants type is covered only once it joins
 * that list.
 */
#include "engine/Files.h"
#include "engine/formats/Json.h"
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
#include "kit/core/Well512.h"
#include "kit/util/AssetLoader.h"
#include "support/Folders.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "support/game/DesignContent.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

class TuningAssetTest : public testing::Test
{
protected:
    ManualClock clock;
    DesignContent content;

    // Every call writes the same asset name, so a test works with one asset at a time. The file is
    // written as .json but asked for by its .asset path below Assets/AddressableResources. The
    // result is null when the asset can't be read.
    template <class T>
    std::shared_ptr<const T> Load(std::string_view text)
    {
        content.Write("ScriptableObject/Asset.json", text);
        content.Publish();
        return CorvexSDK::AssetLoader::LoadAsset<T>("Assets/AddressableResources/ScriptableObject/Asset.asset");
    }
};

TEST_F(TuningAssetTest, MonsterWithSkills)
{
    const auto wolf = Load<MonsterConstants>(engine::ReadTextFile(TestDataFolder() / "tuning/Wolf.json"));
    ASSERT_NE(wolf, nullptr);
    EXPECT_EQ(wolf->rayCastRadiusRate, 1);
    EXPECT_EQ(wolf->ReactionStatus.hitActions.size(), 2u);
    EXPECT_EQ(wolf->VirtualBoneDict.at(EBonePositionType::Head).boneT, "Bip_Head");
    EXPECT_EQ(wolf->VirtualBoneDict.at(EBonePositionType::Head).offsetScale, engine::Vector3::One());
    EXPECT_EQ(wolf->passiveID.at(0).ID(), "Wolf_Rage");
    // Casting to a reference throws when the entry was built as another class, so this line also
    // proves that the type named in the JSON was honoured.
    const auto& charge = dynamic_cast<const MonsterChargeSkillData&>(*wolf->SkillDataArray.at(0));
    EXPECT_EQ(charge.force, 12);
    EXPECT_TRUE(charge.IgnoreObstacle);
    EXPECT_EQ(dynamic_cast<const AttackCondition&>(*charge.skillComboData->condition).attackCount, 3);
    EXPECT_EQ(wolf->SkillDataArray.at(1)->Type(), MonsterSkillData::EType::Jump);
    EXPECT_EQ(wolf->SkillSchedule.at(0).skillUseInfos.at(0).numberOfUse, 1);
    EXPECT_NO_FAULTS();
}

// One list entry of a class that can't be used here makes the load return null, instead of leaving
// a gap in the list. The logged fault names the class.
TEST_F(TuningAssetTest, UnknownClassFailsTheAsset)
{
    EXPECT_EQ(Load<WeaponSkillConstants>(
                  R"({"SkillDict":{"Slash":[{"__type__":"MonsterAI+JumpSkillData","__value__":{}}]}})"),
              nullptr);
    EXPECT_FAULTS("MonsterAI+JumpSkillData");
}

TEST_F(TuningAssetTest, ReactionsAreFoundOnceInitialised)
{
    const auto reactions = Load<ReactionConstants>(
        R"({"m_pushList":[{"key":"Small","pushForce":1},{"key":"Small","pushForce":2}],
            "m_pushGroupList":[{"key":"Any","groupList":["Small"]}],
            "m_shakeCameraList":[{"key":"Default","rough":2}]})");
    const Hit::PushInfo* push = nullptr;
    // The lists are filled by loading, but lookups find nothing until Init has run.
    EXPECT_FALSE(reactions->TryGetPushData("Small", push));
    // A repeated Init must leave the lookups as they were. With two entries named "Small", the one
    // with force 1 wins both times.
    for (int times = 0; times < 2; ++times) {
        reactions->Init();
        ASSERT_TRUE(reactions->TryGetPushData("Small", push));
        EXPECT_EQ(push->pushForce, 1) << "the first stays";
    }
    const ReactionConstants::ReactionGroupInfo* group = nullptr;
    ASSERT_TRUE(reactions->TryGetPushGroupData("Any", group));
    EXPECT_THAT(group->groupList, ElementsAre("Small"));
    // "Any" is only a push group, so the pull lookup fails. It also clears the pointer left by the
    // successful lookup above, so callers can't go on using an old result.
    EXPECT_FALSE(reactions->TryGetPullGroupData("Any", group));
    EXPECT_EQ(group, nullptr);
    const ReactionConstants::ShakeCameraData* shake = nullptr;
    ASSERT_TRUE(reactions->TryGetShakeCameraData("Default", shake));
    EXPECT_EQ(shake->rough, 2);
}

TEST_F(TuningAssetTest, StagesAreKeysByAllTheirParts)
{
    const auto preload = Load<PreloadConstants>(R"({"m_dungeonToEffectFair":[
        {"key":{"DungeonType":3,"GroupLevel":1,"StepLevel":1},"value":{"FX_A":2}},
        {"key":{"DungeonType":3,"GroupLevel":1,"StepLevel":2},"value":{"FX_B":4}}]})");
    const PreloadConstants::EffectCounts* effects = nullptr;
    ASSERT_TRUE(preload->TryGetDungeonPreloadEffet({DungeonTable::DungeonType::Defence, 1, 2}, effects));
    EXPECT_THAT(*effects, ElementsAre(Pair("FX_B", 4)));
    // Group and step are swapped against the stored key 3, 1, 2. A key that ignored the order of
    // its parts, or merely summed them, would wrongly find FX_B here.
    EXPECT_FALSE(preload->TryGetDungeonPreloadEffet({DungeonTable::DungeonType::Defence, 2, 1}, effects));
    EXPECT_EQ(effects, nullptr);

    EXPECT_EQ(PreloadConstants::WeaponKeys().size(), 11u);
    EXPECT_EQ(PreloadConstants::WeaponKeys().back(), "Staff01");
}

TEST_F(TuningAssetTest, LookUpsHaveDefaults)
{
    CameraConstants camera;
    camera.m_defaultSetting.FOV = 40;
    camera.m_keyToSetting["Boss"].FOV = 50;
    // Dungeon 7 leads to "Boss" and so to 50. Dungeon 8 has no key, and what comes back for it
    // still leads to the default setting with 40.
    camera.m_dungeonIDToKey[7] = "Boss";
    EXPECT_EQ(camera.GetSetting(camera.GetKeyByDungeonID(7)).FOV, 50);
    EXPECT_EQ(camera.GetSetting(camera.GetKeyByDungeonID(8)).FOV, 40);

    TimeOfDayConstants times;
    times.m_timeOfDayDatas["Dusk"].MaterialDatas["Sky"] = engine::Color::Black();
    engine::Color color;
    EXPECT_TRUE(times.TryGetColor("Dusk", "Sky", color));
    EXPECT_EQ(color, engine::Color::Black());
    // A miss overwrites the caller's colour with white; the black from the lookup before doesn't
    // remain.
    EXPECT_FALSE(times.TryGetColor("Dusk", "Grass", color));
    EXPECT_EQ(color, engine::Color::White());
    times.m_timeOfDayWaveDatas["Day"].resize(2);
    // Numbers the entries of each wave list from one, so the second of the two blank entries gets
    // index 2. Call it after changing the lists.
    times.OnWaveDataChanged();
    EXPECT_EQ(times.GetWaveKeys("Day").at(1).Index, 2);
    EXPECT_THAT(times.GetWaveKeys("Night"), IsEmpty());

    EXPECT_FALSE(SpawnerAreaConstants().ContainsAreaInfo(SpawnTable::ESpawnType::EOE, ""));
}

TEST_F(TuningAssetTest, DrawsUseTheGivenDice)
{
    CorvexSDK::Well512 dice(7);
    // Has the same seed as dice, so it foretells each draw as long as both take the same number of
    // steps.
    CorvexSDK::Well512 twin(7);
    HitEffectConstants hits;
    hits.SoundDict["Slash"] = {"slash_a", "slash_b"};
    // The upper bound of a whole-number draw is left out, so 0 to 2 covers exactly the two clips.
    EXPECT_EQ(hits.TryGetRandomClipName("Slash", dice), hits.SoundDict["Slash"][twin.Next(0, 2)]);
    EXPECT_EQ(hits.TryGetRandomClipName("", dice), "");
    EXPECT_NO_FAULTS();
    EXPECT_EQ(hits.TryGetRandomClipName("Crush", dice), "");
    EXPECT_FAULTS("[Crush]");
    Script::TuningAsset::ItemMoveConstants::ItemMoveData move;
    move.m_force = 3;
    move.m_pushForceMax = 1;
    // The force lies between m_force and m_force + m_pushForceMax, here 3 to 4. The generators
    // still agree at this point, which shows that the lookups without a clip took no draw.
    EXPECT_EQ(move.Force(dice), twin.Next(3.f, 4.f));
}

TEST_F(TuningAssetTest, VibrationsAreOfferedToAuthors)
{
    EXPECT_THAT(InGameConstants::MakeVibrationID(), IsEmpty());
    {
        // Constructing the object makes it the instance that MakeVibrationID reads, and leaving
        // the scope takes it away again. Each name is offered as both key and value.
        VibrationConstants vibrations;
        vibrations.VibrationInfos["Short"].VibrationMillieseconds = 20;
        EXPECT_THAT(InGameConstants::MakeVibrationID(), ElementsAre(Pair("Short", "Short")));
    }
    EXPECT_EQ(VibrationConstants::Instance(), nullptr);
}

// Compares the written texts rather than the objects, so the types need no equality operator. Type
// hints are on for both directions, because members held through a base class need their class
// name to be built again.
template <class T>
void ExpectSameAfterReading()
{
    const std::string text = engine::WriteJson(T(), engine::ETypeHints::On);
    T read;
    engine::ReadJson(text, engine::ValueTypeOf<T>(), &read, engine::ETypeHints::On);
    EXPECT_EQ(engine::WriteJson(read, engine::ETypeHints::On), text);
}

// The fold runs the types from left to right, and a mismatch in one doesn't stop the rest.
template <class... Assets>
void ExpectAllSameAfterReading()
{
    (ExpectSameAfterReading<Assets>(), ...);
}

TEST_F(TuningAssetTest, AllCanBeWrittenAndRead)
{
    ExpectAllSameAfterReading<AdjustConstants, AdjustShopConstants, AdjustStageConstants, AreaEffectConstants,
                              CameraConstants, DamageFontInfoConstants, EventBilliardsConstants,
                              EventWaveTriggerConstants, GameConstants, GroupProjectileConstants, HitEffectConstants,
                              InGameConstants, MonsterConstants, PlayerConstants, PreloadConstants, ProjectileConstants,
                              ReactionConstants, SettingConstants, SpawnerAreaConstants, SpeechBubbleConstants,
                              TimeOfDayConstants, VibrationConstants, WallConstants, WeaponSkillConstants,
                              Script::TuningAsset::ActorFigureConstants, Script::TuningAsset::ItemMoveConstants>();
    // The default curve eases from 0 to 1 as 3t² - 2t³: at 0.25 that is 0.1875 - 0.03125 =
    // 0.15625, which a float holds exactly.
    EXPECT_EQ(InGameConstants().HideInPortal.scaleXCurve.Evaluate(0.25f), 0.15625f);
}

}
