/*
 * Loads the tuning assets by name from JSON and checks that typical values arrive where the game
 * asks for them. LoadByName does the same for each class: it writes the text into a content
 * folder, publishes that, asks a ConstantsManager for the asset and requires that no fault was
 * logged. The tests then follow keys from one dictionary to the next and call the look-up methods,
 * with values chosen so that a mix-up of fields or dictionaries changes the result.
 */
#include "engine/Files.h"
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
#include "resources/ConstantsManager.h"
#include "support/Folders.h"
#include "support/ManualClock.h"
#include "support/TestLog.h"
#include "support/game/DesignContent.h"

#include <gmock/gmock.h>

#include <stdexcept>

// Every class of tuning asset, all the way from a file in the content folder to the answer of a look-up.

namespace {

using Script::TuningAsset::ActorFigureConstants;
using Script::TuningAsset::ItemMoveConstants;
using testing::ElementsAre;

// The file is named from the tuning folder on; the asset is asked for by the last part of that alone.
template <class T>
std::shared_ptr<const T> LoadByName(const std::string& file, std::string_view text)
{
    // The clock, the content and the manager live only during this call. The asset is handed out
    // as a shared pointer and is used after they are gone, so it must not depend on them.
    const ManualClock clock;
    DesignContent content;
    content.UseShippedRules();
    // The file has to be written before Publish and the look-up comes after it, so that the
    // manager finds the content.
    content.Write("tuning/" + file + ".json", text);
    content.Publish();
    // For "Player/KnightConstants" the slash is at 6 and the name starts at 7. Without a slash
    // rfind gives npos, and adding 1 wraps to 0, which keeps the whole name.
    std::shared_ptr<const T> asset = Tarnwick::ConstantsManager().FindConstants<T>(file.substr(file.rfind('/') + 1));
    EXPECT_NO_FAULTS();
    // The callers use the result at once without testing it. The ASSERT macros cannot leave a
    // function that returns a value, so an exception ends the test instead.
    if (asset == nullptr)
        throw std::runtime_error(file + " did not load");
    return asset;
}

TEST(LoadByName, ActorsAndWeaponsFromTheirFolders)
{
    const auto player = LoadByName<PlayerConstants>("Player/KnightConstants",
                                                    R"({"GraphName":"Knight","LobbyProfilePosition":{"y":2}})");
    EXPECT_EQ(player->GraphName, "Knight");
    // The text gives only y; the other two components stay at zero.
    EXPECT_EQ(player->LobbyProfilePosition, (engine::Vector3{0, 2, 0}));

    const auto monster = LoadByName<MonsterConstants>("Monster/WolfConstants",
                                                      engine::ReadTextFile(TestDataFolder() / "tuning/Wolf.json"));
    EXPECT_EQ(monster->VirtualBoneDict.at(EBonePositionType::Head).boneT, "Bip_Head");

    // An object of a varying class is written as a pair: "__type__" names the class and
    // "__value__" holds its members. The plus sign is part of the name.
    const auto weapon = LoadByName<WeaponSkillConstants>("Weapon/Sword01Constants", R"({"SkillDict":{"Dash":[
        {"__type__":"PlayerAI+DashAttackSkillData","__value__":{"targetRule":{"rule":1},"aniStopTime":2}}]}})");
    // The list holds pointers to a base class. Casting to a reference throws if the loader built
    // another class, so the checks below cannot read a wrong object.
    const auto& dash = dynamic_cast<const PlayerDashAttackSkillData&>(*weapon->SkillDict.at("Dash").at(0));
    // The file gives the rule as a number, here 1, while other enums in these texts are given by
    // name.
    EXPECT_EQ(dash.targetRule.rule, PlayerTargetRule::AttackedBefore);
    EXPECT_EQ(dash.aniStopTime, 2);
}

TEST(LoadByName, Reactions)
{
    const auto reactions = LoadByName<ReactionConstants>("ReactionConstants", R"({
        "m_pullList":[{"key":"A","spinInfo":{"spinSpeed":3}}], "m_pullGroupList":[{"key":"A","groupList":["Pull"]}],
        "m_knockOutList":[{"key":"A","actionID":"Down"}], "m_knockOutGroupList":[{"key":"A","groupList":["Out"]}]})");
    // The file fills plain lists, whereas the look-ups go by key. Init is called once on the
    // loaded asset before the first of them.
    reactions->Init();
    const Hit::PullInfo* pull = nullptr;
    // The look-up reports success and sets the pointer. ASSERT ends the test on failure, before
    // the null pointer would be followed.
    ASSERT_TRUE(reactions->TryGetPullData("A", pull));
    EXPECT_EQ(pull->spinInfo->spinSpeed, 3);
    const Hit::KnockOutInfo* knockOut = nullptr;
    ASSERT_TRUE(reactions->TryGetKnockOutData("A", knockOut));
    EXPECT_EQ(knockOut->actionID, "Down");
    const ReactionConstants::ReactionGroupInfo* group = nullptr;
    ASSERT_TRUE(reactions->TryGetPullGroupData("A", group));
    EXPECT_THAT(group->groupList, ElementsAre("Pull"));
    // The pointer still refers to the pull group from above, so "Out" proves that this look-up has
    // really replaced it.
    ASSERT_TRUE(reactions->TryGetKnockOutGroupData("A", group));
    EXPECT_THAT(group->groupList, ElementsAre("Out"));

    const auto walls = LoadByName<WallConstants>("WallConstants", R"({"WallDataGroupDict":{"Any":["Hard"]},
        "WallDataDict":{"Hard":{"type":3,"knockOutInfo":{"actionID":"Down"}}}})");
    // A group names walls and does not hold them: "Any" leads to "Hard", and only that entry has
    // the knock-out data.
    EXPECT_EQ(walls->WallDataDict.at(walls->WallDataGroupDict.at("Any").at(0)).knockOutInfo.actionID, "Down");
}

TEST(LoadByName, ProjectilesAndAreaEffects)
{
    const auto projectiles = LoadByName<ProjectileConstants>("PlayerProjectileConstants", R"({
        "projectileDatas":{"Bomb":{"projectileData":{"__type__":"HowitzerProjectileData","__value__":{}}}},
        "groupProjectileDatas":{"Rain":[{"delay":2}]},
        "m_projectileList":[{"key":"Arrow"}], "m_projectileGroupList":[{"key":"Fan"}]})");
    // The value in the file is empty, so the type can come only from the class that "__type__"
    // names.
    EXPECT_EQ(projectiles->projectileDatas.at("Bomb").projectileData->Type(), ProjectileData::EType::Howitzer);
    EXPECT_EQ(projectiles->groupProjectileDatas.at("Rain").at(0).delay, 2);
    // The two lists are read through methods, while the dictionaries above are open members.
    EXPECT_EQ(projectiles->ProjectileList().at(0).key, "Arrow");
    EXPECT_EQ(projectiles->ProjectileGroupList().at(0).key, "Fan");

    const auto salvoes = LoadByName<GroupProjectileConstants>("GroupProjectileConstants", R"({"fileName":"Boss"})");
    // The asset stores only the bare file name; JsonPath adds the folder in front and the
    // extension behind.
    EXPECT_EQ(salvoes->JsonPath(), "Assets/AddressableResources/GameDesign/ProjectileData/Boss.json");

    const auto areas = LoadByName<AreaEffectConstants>("AreaEffectConstants", R"({"areaEffectDatas":{"Mud":
        {"__type__":"AntiProjectileAreaEffectData","__value__":{"slowEffectData":{"deleteDelay":2}}}}})");
    const auto& mud = dynamic_cast<const AntiProjectileAreaEffectData&>(*areas->areaEffectDatas.at("Mud"));
    EXPECT_EQ(mud.slowEffectData.deleteDelay, 2);
}

TEST(LoadByName, StageLayout)
{
    const auto areas = LoadByName<SpawnerAreaConstants>("SpawnerAreaConstants", R"({"GridAreaDict":{"0":{}},
        "CircleDict":{"1":{}}, "SquareDict":{"2":{}}, "GridPointGroupDict":{"3":{"gridPoints":[{"x":1,"y":-2}]}}})");
    // Each of the four dictionaries has one key, equal to the number of its spawn type. Of the 16
    // pairs only the 4 with equal numbers may be found, so a type that searched the wrong
    // dictionary would fail twice.
    for (int type = 0; type < 4; ++type) {
        for (int key = 0; key < 4; ++key)
            EXPECT_EQ(areas->ContainsAreaInfo(SpawnTable::ESpawnType(type), std::to_string(key)), type == key);
    }
    // The negative y shows that grid points are read as signed numbers.
    EXPECT_THAT(areas->GridPointGroupDict.at("3").gridPoints, ElementsAre(engine::Vector2Int{1, -2}));

    const auto triggers = LoadByName<EventWaveTriggerConstants>(
        "EventWaveTriggerConstants", R"({"m_eventWaveTriggerDatas":{"Rush":{"repeatByWaveStep":{"step":[2,4]}}}})");
    EXPECT_THAT(triggers->EventWaveTriggerDatas().at("Rush").repeatByWaveStep.step, ElementsAre(2, 4));
}

TEST(LoadByName, RulesAndLimits)
{
    EXPECT_EQ(LoadByName<GameConstants>("GameConstants", R"({"ModuleResetCountMax":3})")->ModuleResetCountMax, 3);

    const auto battle = LoadByName<InGameConstants>("InGameConstants", R"({"HitTypeCountDict":{"50":2},
        "m_hitSoundDatas":{"Great":{"m_clipName":"great"}}, "ignoreHPUIMonsterTypeList":[2]})");
    // A hit count of 50 leads to the value 2, and the sounds are keyed by the name "Great". The
    // chain works only if the number and the name stand for the same enum value.
    EXPECT_EQ(battle->m_hitSoundDatas.at(battle->HitTypeCountDict.at(50)).ClipName(), "great");
    // The list in the file holds the number 2, which is Boss; a type that it does not name, such
    // as Elite, is not ignored.
    EXPECT_TRUE(battle->IsIgnoreHPUIMonsterType(MonsterActorTable::EMonsterType::Boss));
    EXPECT_FALSE(battle->IsIgnoreHPUIMonsterType(MonsterActorTable::EMonsterType::Elite));

    // The three dictionaries have the same shape and the same key. The counts 1, 2 and 3 tell
    // which of them a method has read.
    const auto settings = LoadByName<SettingConstants>("SettingConstants", R"({
        "m_effectQualityDatas":{"Low":{"m_showCount":1}}, "m_damageUIQualityDatas":{"Low":{"m_showCount":2}},
        "m_expQualityDatas":{"Low":{"m_showCount":3}}})");
    SettingConstants::QualityData data;
    // The count is read only if the look-up succeeded. The same object is filled three times, and
    // a stale count from the line before would not match.
    EXPECT_TRUE(settings->TryGetEffectQualityData(Tarnwick::EQualityType::Low, data) && data.ShowCount() == 1);
    EXPECT_TRUE(settings->TryGetDamageUIQualityData(Tarnwick::EQualityType::Low, data) && data.ShowCount() == 2);
    EXPECT_TRUE(settings->TryGetExpQualityData(Tarnwick::EQualityType::Low, data) && data.ShowCount() == 3);
    EXPECT_FALSE(settings->TryGetExpQualityData(Tarnwick::EQualityType::High, data));

    const auto preload = LoadByName<PreloadConstants>(
        "PreloadConstants", R"({"m_weaponHitEffectDic":{"Bow01":{"HitEffects":{"FX_Hit":4}}}})");
    // The member is called m_weaponHitEffectDic in the file but is reached through
    // WeaponPreloadDatas.
    EXPECT_EQ(preload->WeaponPreloadDatas().at("Bow01").HitEffects.at("FX_Hit"), 4);
}

TEST(LoadByName, Presentation)
{
    const auto fonts = LoadByName<DamageFontInfoConstants>("DamageFontInfoConstants", R"({
        "normaldamageFontInfo":{"Immune":{"Monster":{"fontSize":40}}}, "immobilizedFontKey":{"SnowBall":"Immune"}})");
    // The state is translated into the name of a font entry, "Immune", and that entry is then
    // divided by kind of actor.
    const std::string immune = fonts->GetImmobilizedFontKey(MonsterConstants::EImmobilizeState::SnowBall);
    EXPECT_EQ(fonts->normaldamageFontInfo.at(immune).at(EActorType::Monster).fontSize, 40);
    // A state without an entry gives an empty key and no error.
    EXPECT_EQ(fonts->GetImmobilizedFontKey(MonsterConstants::EImmobilizeState::Stun), "");

    const auto hits =
        LoadByName<HitEffectConstants>("HitEffectConstants", R"({"HitEffectDict":{"Slash":{"effectName":"FX"}}})");
    // A null pointer means that there is no such effect, so this is checked before the effect is
    // read.
    ASSERT_NE(hits->TryGetData("Slash"), nullptr);
    EXPECT_EQ(hits->TryGetData("Slash")->effectName, "FX");
    EXPECT_EQ(hits->TryGetData("Crush"), nullptr);

    const auto camera = LoadByName<CameraConstants>(
        "CameraConstants", R"({"m_keyToSetting":{"Boss":{"FOV":50}}, "m_dungeonIDToKey":{"7":"Boss"}})");
    // The dungeon number is a text key in the file and an integer in the call. It leads to "Boss"
    // and from there to the camera setting.
    EXPECT_EQ(camera->GetSetting(camera->GetKeyByDungeonID(7)).FOV, 50);

    const auto times = LoadByName<TimeOfDayConstants>("TimeOfDayConstants", R"({
        "m_defaultTimeOfDayDatas":{"Noon":{"MaterialDatas":{"Sky":{"r":0,"g":0,"b":1,"a":1}}}},
        "m_timeOfDayDatas":{"Dusk":{"ShadowStrength":0.5}}, "m_timeOfDayWaveDatas":{"Day":[]}})");
    engine::Color color;
    // "Noon" stands only among the defaults. TryGetColor does not fall back to them, so a caller
    // has to ask for the default itself.
    EXPECT_FALSE(times->TryGetColor("Noon", "Sky", color));
    EXPECT_TRUE(times->TryGetDefualtColor("Noon", "Sky", color));
    EXPECT_EQ(color, (engine::Color{0, 0, 1, 1}));
    EXPECT_EQ(times->GetShadowStrengthValueOrDefault("Dusk"), 0.5f);
    // For an unknown time of day the strength is 1, not 0.
    EXPECT_EQ(times->GetShadowStrengthValueOrDefault("Night"), 1);
    // ContainsKey covers both the defaults and the ordinary times, but not the waves: "Day" is
    // found only by ContainsWaveKey.
    EXPECT_TRUE(times->ContainsKey("Noon") && times->ContainsKey("Dusk") && times->ContainsWaveKey("Day"));
    EXPECT_FALSE(times->ContainsKey("Day"));

    const auto bubbles =
        LoadByName<SpeechBubbleConstants>("SpeechBubbleConstants", R"({"m_speechBubbleDict":{"Roar":{"duration":2}}})");
    const SpeechBubbleConstants::SpeechBubbleInfo* bubble = nullptr;
    ASSERT_TRUE(bubbles->TryGetSpeechBubbleInfo("Roar", bubble));
    EXPECT_EQ(bubble->duration, 2);

    const auto vibrations =
        LoadByName<VibrationConstants>("VibrationConstants", R"({"VibrationInfos":{"Short":{},"Long":{}}})");
    // The keys come in the order of the file. Sorted by name, "Long" would be first.
    EXPECT_THAT(vibrations->VibrationKeys(), ElementsAre("Short", "Long"));
}

TEST(LoadByName, ItemsFiguresAndBilliards)
{
    const auto moves = LoadByName<ItemMoveConstants>("ItemMoveConstants", R"({"m_defaultDrop":{"m_gravity":9},
        "m_itemMoveDatas":{"Gold":{"m_drop":{"m_gravity":1},"m_pickUp":{"m_gravity":2}}}})");
    const ItemMoveConstants::ItemMoveDataGroup* gold = nullptr;
    ASSERT_TRUE(moves->TryGetItemMoveData("Gold", gold));
    // The three gravities differ, so a drop that was confused with a pick-up or with the default
    // would show.
    EXPECT_THAT((std::vector{gold->Drop().Gravity(), gold->PickUp().Gravity(), moves->GetDefaultDrop().Gravity()}),
                ElementsAre(1, 2, 9));

    const auto figures =
        LoadByName<ActorFigureConstants>("ActorFigureConstants", R"({"FigureDatas":{"901":{"Distance":3}}})");
    // JSON keys are texts, so "901" has to be turned into the integer that the dictionary is keyed
    // by.
    EXPECT_EQ(figures->FigureDatas.at(901).Distance, 3);

    const auto billiards = LoadByName<EventBilliardsConstants>("EventBilliardsConstants", R"({
        "MonDatas":[{"Template":"Slime"}], "SpawnDatas":[{"MonSpawnDatas":[{"SpawnProbability":60}]}]})");
    // The file holds a plain text, which becomes the address inside the Template member.
    EXPECT_EQ(billiards->MonDatas.at(0).Template.address, "Slime");
    EXPECT_EQ(billiards->SpawnDatas.at(0).MonSpawnDatas.at(0).SpawnProbability, 60);
}

TEST(LoadByName, AttributionTokens)
{
    const auto stages = LoadByName<AdjustStageConstants>("AdjustStageConstants",
                                                         R"({"StageDatas":[{}, {"Stages":[{"Token":"stage"}]}]})");
    EXPECT_FALSE(stages->StageDatas.at(0).Stages) << "no list is not an empty one";
    // In the first entry the list is absent, so the optional has no value. Here it exists, and
    // value() would throw if it did not.
    EXPECT_EQ(stages->StageDatas.at(1).Stages.value().at(0).Token, "stage");
    const auto shop = LoadByName<AdjustShopConstants>("AdjustShopConstants", R"({"ShopDatas":[{"Token":"shop"}]})");
    EXPECT_EQ(shop->ShopDatas.at(0).Token, "shop");
    // In this class a stage entry carries its token directly, whereas AdjustStageConstants puts a
    // list of stages in between.
    const auto older = LoadByName<AdjustConstants>("AdjustConstants", R"({"StageDatas":[{"Token":"older"}]})");
    EXPECT_EQ(older->StageDatas.at(0).Token, "older");
}

}
