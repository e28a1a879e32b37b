/*
 * Warms up a battle before its first use of music, clips and effects. Init resets the state of the
 * last battle and starts the Preload coroutine, which loads sounds, action data and clips first,
 * then fills the object pool from the lists in PreloadConstants, and at last waits for the player,
 * whose weapon decides the remaining effects. Two name sets keep a clip or effect from being
 * handled twice in a battle, so the order of the steps matters: the first list that names an
 * effect sets its count.
 */
#include "battle/flow/preload/InGamePreloader.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/combat/drops/FieldDropItem.h"
#include "battle/combat/telegraphs/IndicatorBase.h"
#include "battle/effects/EffectBehaviour.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/pools/IObjectPool.h"
#include "engine/animation/AnimationClip.h"
#include "engine/audio/AudioClip.h"
#include "engine/text/Format.h"
#include "gamedesign/json/IJsonDataHandler.h"
#include "gamedesign/tables/ItemEquipGradeTable.h"
#include "gamedesign/tables/ItemEquipTable.h"
#include "gamedesign/tables/ModuleRandomTable.h"
#include "gamedesign/tables/ModuleTable.h"
#include "gamedesign/tables/SkillTable.h"
#include "gamedesign/tables/WaveTable.h"
#include "gamedesign/tuning/PreloadConstants.h"
#include "gamedesign/tuning/SettingConstants.h"
#include "kit/util/AssetHelper.h"
#include "kit/util/AssetLoader.h"
#include "resources/IConstantsHandler.h"
#include "resources/ResourceHandler.h"
#include "services/store/SettingData.h"

#include <algorithm>

namespace {

// Asks for the asset before loading it, so an address without an asset is passed over silently.
// Clip names are put together from table values, and not each combination needs to exist.
template <class T>
void LoadIfPresent(std::string_view address)
{
    if (CorvexSDK::AssetLoader::IsResourceExists<T>(address))
        CorvexSDK::AssetLoader::LoadAsset<T>(address);
}

void PreloadMusic(const DungeonTable& dungeon)
{
    for (const WaveTable* wave : WaveTable::FindGroup(dungeon.waveID)) {
        if (!wave->waveBGM.empty())
            LoadIfPresent<engine::AudioClip>(AssetHelper::MakeAssetAddress("BGM", wave->waveBGM));
    }
}

// "Sword01_Attack"; empty for a module without a skill.
std::string_view SkillOfModule(std::int32_t moduleID)
{
    // Rows of one group are the levels of the module; the first one stands for all. The returned
    // view points into the table's row, so it must not outlive the table.
    const auto levels = ModuleTable::FindGroup(moduleID);
    return levels.empty() ? std::string_view() : levels.front()->skillId;
}

// "Attack" for a weapon that starts with "Sword01_Attack".
std::string SkillNameOf(const ItemEquipTable& weapon)
{
    const auto grades = ItemEquipGradeTable::FindGroup(weapon.ID);
    // Both lists are checked because front() on an empty one is undefined. The empty name that
    // results switches the filter in IsOfAnotherSkill off.
    if (grades.empty() || grades.front()->startModule.empty())
        return {};
    const std::string_view skill = SkillOfModule(grades.front()->startModule.front().ID);
    // Without an underscore find gives npos, and npos + 1 wraps to 0, so the whole text is kept
    // instead of substr throwing.
    return std::string(skill.substr(skill.find('_') + 1));
}

bool Contains(std::string_view text, std::string_view part)
{
    return text.find(part) != std::string_view::npos;
}

// True only for an effect that is marked as a skill's and names neither spelling of the given
// skill. With "Attack", "Sword_Skill_Dash" is of another skill, while "Sword_Skill_attack" and
// "Sword_Hit" are not. An empty skill name is contained in every text, so nothing is filtered
// then.
bool IsOfAnotherSkill(std::string_view effect, const std::string& skillName)
{
    std::string lowerCase = skillName;
    std::ranges::transform(lowerCase, lowerCase.begin(), [](unsigned char letter) { return std::tolower(letter); });
    return (Contains(effect, "Skill") || Contains(effect, "skill")) && !Contains(effect, skillName) &&
           !Contains(effect, lowerCase);
}

}

void InGamePreloader::Init(const DungeonTable& dungeon)
{
    SettingConstants::QualityData quality;
    // Without data for the chosen quality nothing is preloaded, and the sets and constants keep
    // what the previous call left in them.
    if (!GameLogicHandler::Logic().SettingConstants().TryGetEffectQualityData(
            GameLogicHandler::SettingData().QualityType, quality))
        return;
    // The object outlives a battle. Names left from the last one would make PreloadEffect and
    // PreloadClip skip their work in this one.
    m_preloadEffects.clear();
    m_weaponSkillAnimationClip.clear();
    m_preloadConstants = GameLogicHandler::Resource().Constants().FindConstants<PreloadConstants>("PreloadConstants");
    // One more than the quality's show count, and never below zero, which Capped relies on. A show
    // count of 4 gives a limit of 5. The sum is made in floating point and saturated, so a huge
    // count cannot overflow.
    m_effectQualityBasePreloadMax = engine::SaturateToInt32(std::max(quality.ShowCount() + 1.0, 0.0));
    Preload(&dungeon).Forget();
}

void InGamePreloader::PreloadSkillWeapon(PlayerActor& player, const ItemEquipTable& weaponTable)
{
    player.PreloadWeapon(weaponTable);
}

// The table row is taken by pointer and read again after the wait, so it must stay valid until the
// coroutine ends.
engine::Task<> InGamePreloader::Preload(const DungeonTable* dungeon)
{
    PreloadMusic(*dungeon);
    PreloadWeaponActionData(*dungeon);
    // Music, action data and clips do not depend on the constants and are loaded even without
    // them; everything below reads them.
    if (m_preloadConstants == nullptr)
        co_return;
    PreloadCommonEffects();
    PreloadDungeonEffects(*dungeon);
    PreloadEffects(m_preloadConstants->PlayerPreloadDatas());
    PreloadOthers();

    const GameLogicManager& logic = GameLogicHandler::Logic();
    // Effects of the equipped weapon can only be chosen once the player exists. The wait is bound
    // to the battle's token, so it does not outlast a battle that ends before the player appears.
    co_await engine::Until([&logic] { return logic.FindPlayer() != nullptr; }, logic.BattleToken());
    PreloadWeaponEffects(*dungeon, logic.Player());
}

void InGamePreloader::PreloadWeaponActionData(const DungeonTable& dungeon)
{
    Names weapons;
    for (const ModuleRandomTable* entry : ModuleRandomTable::FindGroup(dungeon.randomModuleID)) {
        const std::string_view skill = SkillOfModule(entry->moduleID);
        // The weapon is the part before the underscore: "Sword01_Attack" gives "Sword01". Many
        // modules share a weapon, and the set lets its files be loaded once.
        const std::string weapon(skill.substr(0, skill.find('_')));
        if (skill.empty() || !weapons.insert(weapon).second)
            continue;
        GameLogicHandler::Resource().Json().LoadArtActionData(weapon);
        GameLogicHandler::Resource().Json().LoadGameDesignActionData(weapon);
        PreloadWeaponClips(weapon);
    }
}

void InGamePreloader::PreloadWeaponClips(const std::string& weaponKey)
{
    const auto skills = SkillTable::FindGroup(weaponKey);
    if (skills.empty())
        return;
    PreloadClip(weaponKey + "_Idle");
    PreloadClip(weaponKey + "_Move");
    for (const SkillTable* skill : skills) {
        const std::string base = skill->ID + "_" + skill->actionID;
        // A moving skill is played from three clips, so its base name gets a suffix:
        // "Sword01_Dash_1" becomes "Sword01_Dash_1Start", "Sword01_Dash_1Loop" and
        // "Sword01_Dash_1End". Other skills have one clip under the base name.
        if (skill->type != PlayerSkillType::Moving) {
            PreloadClip(base);
            continue;
        }
        for (const char* phase : {"Start", "Loop", "End"})
            PreloadClip(base + phase);
    }
}

void InGamePreloader::PreloadClip(const std::string& name)
{
    if (m_weaponSkillAnimationClip.insert(name).second)
        LoadIfPresent<engine::AnimationClip>(name);
}

void InGamePreloader::PreloadCommonEffects()
{
    // An entry that follows the quality setting gets the full limit; any other gets its own count,
    // which is not capped here.
    for (const auto& [name, data] : m_preloadConstants->CommonPreloadDatas())
        PreloadEffect(name, data.FollowQualitySetting ? m_effectQualityBasePreloadMax : data.PreloadCount);
}

void InGamePreloader::PreloadDungeonEffects(const DungeonTable& dungeon)
{
    const PreloadConstants::EffectCounts* effects = nullptr;
    // A dungeon without an entry only costs a warning; the other lists are still preloaded.
    if (m_preloadConstants->TryGetDungeonPreloadEffet({dungeon.type, dungeon.groupLevel, dungeon.stepLevel}, effects))
        PreloadEffects(*effects);
    else
        engine::Log::Warning(engine::Format("PreloadConstants에 던전 데이터가 존재하지 않습니다. : {0}_{1}",
                                            dungeon.groupLevel, dungeon.stepLevel));
}

void InGamePreloader::PreloadOthers() const
{
    using EType = PreloadConstants::EETCPreloadType;
    Tarnwick::IObjectPool& pool = GameLogicHandler::ObjectPool();
    // These counts go to the pool as they are, without the quality's limit and without the check
    // for repeated names. The type picks the component class under which the pool keeps the
    // object; entries of other types are skipped.
    for (const auto& [type, address, count] : m_preloadConstants->ETCPreloadDatas()) {
        if (type == EType::PowerUpPod)
            pool.Preload<MonsterActor>(address, count);
        else if (type == EType::Indicator)
            pool.Preload<IndicatorBase>(address, count);
        else if (type == EType::FieldDropItem)
            pool.Preload<FieldDropItem>(address, count);
    }
}

void InGamePreloader::PreloadWeaponEffects(const DungeonTable& dungeon, const PlayerActor& player)
{
    const auto& byWeapon = m_preloadConstants->WeaponPreloadDatas();
    // First come the weapons whose modules this dungeon can offer. A key matches anywhere in the
    // skill's name, so "Sword" fits "Sword01_Attack". Repeated matches cost little, since
    // PreloadEffect drops names it has seen.
    for (const ModuleRandomTable* entry : ModuleRandomTable::FindGroup(dungeon.randomModuleID)) {
        for (const std::string& weapon : PreloadConstants::WeaponKeys()) {
            const auto offered = byWeapon.find(weapon);
            if (offered != byWeapon.end() && Contains(SkillOfModule(entry->moduleID), weapon)) {
                PreloadEffects(offered->second.ArtEffects);
                PreloadEffects(offered->second.HitEffects);
            }
        }
    }

    const ItemEquipTable* weapon = player.EquipWeaponData();
    // Types from Glove onwards get no weapon effects, nor does a player without a weapon.
    if (weapon == nullptr || weapon->equipType >= Tarnwick::EEquipType::Glove)
        return;
    const auto equipped = byWeapon.find(engine::Format("{0}", weapon->equipType));
    if (equipped == byWeapon.end())
        return;
    PreloadEffects(equipped->second.HitEffects);
    const std::string skillName = SkillNameOf(*weapon);
    // Of the equipped weapon's art effects, those of skills it does not start with are left out.
    // All its hit effects were taken above.
    for (const auto& [name, count] : equipped->second.ArtEffects) {
        if (!IsOfAnotherSkill(name, skillName))
            PreloadEffect(name, Capped(count));
    }
}

template <class Counts>
void InGamePreloader::PreloadEffects(const Counts& counts)
{
    for (const auto& [name, count] : counts)
        PreloadEffect(name, Capped(count));
}

std::int32_t InGamePreloader::Capped(std::int32_t count) const
{
    // With a limit of 5, 8 becomes 5, 3 stays 3 and -2 becomes 0. std::clamp needs the upper bound
    // not to be below the lower one.
    return std::clamp(count, 0, m_effectQualityBasePreloadMax);
}

void InGamePreloader::PreloadEffect(const std::string& name, std::int32_t count)
{
    // The name is noted before loading, so a failed effect is not tried again, and a later list
    // cannot raise the count of an earlier one.
    if (!m_preloadEffects.insert(name).second)
        return;
    // A failure is logged and swallowed here so that one bad effect does not end the whole
    // coroutine.
    try {
        GameLogicHandler::ObjectPool().Preload<CorvexSDK::Legacy::Game::EffectBehaviour>(name, count);
    } catch (const std::exception& failure) {
        engine::Log::Error(name + " Preload 실패 : " + failure.what());
    }
}
