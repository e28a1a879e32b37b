// The functions that act on the battle: its shots and monsters, the run's state, the stage and the camera.

#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/combat/drops/FieldDropItem.h"
#include "battle/combat/functions/FunctionOperations.h"
#include "battle/combat/shots/ProjectileDesc.h"
#include "battle/effects/IEffectHandler.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/camera/CameraController.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/offers/ModuleHandler.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "battle/flow/spawning/Spawner.h"
#include "battle/flow/state/BattleAccess.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/hud/IMainUI.h"
#include "engine/Log.h"
#include "engine/world/Camera.h"
#include "gamedesign/tables/InGameItemTable.h"
#include "gamedesign/tables/ModuleRandomTable.h"
#include "gamedesign/tables/ModuleTable.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "gamedesign/tuning/ProjectileConstants.h"
#include "kit/core/RateBox.h"
#include "kit/util/FlagExtensions.h"

namespace FunctionOperations {

namespace {

// Both ends belong to the range: 0 and 1 lie within (0, 1). A range whose x is above its y holds
// nothing.
bool IsWithin(float value, engine::Vector2 range)
{
    return range.x <= value && value <= range.y;
}

bool IsDoomed(const MonsterActor& monster, const FunctionData::KillAllEnemy& function)
{
    using EFlags = FunctionData::KillAllEnemy::EMonsterType;
    // The classes up to Product have a flag each, in their order; the others cannot be spared.
    const MonsterActorTable::EMonsterType type = monster.MonsterType();
    // The flag is 2 shifted by the class number: class 0 tests the value 2, class 1 tests 4 and
    // class 2 tests 8. Reordering either enumeration would spare the wrong monsters. A class
    // outside this range skips the test and goes on to the next ones.
    if (type >= MonsterActorTable::EMonsterType::Normal && type <= MonsterActorTable::EMonsterType::Product &&
        !FlagExtensions::HasFlag(function.monsterType, static_cast<EFlags>(2 << static_cast<std::int32_t>(type))))
        return false;
    // The class test above still counts here; what is skipped is the place on screen, so monsters
    // out of view die too.
    if (function.ignoreViewRange)
        return true;
    if (!FlagExtensions::HasFlag(function.monsterType, EFlags::Normal))
        return false;
    // The ranges are compared with viewport coordinates, not with world units, so which monsters
    // are hit depends on where the camera stands at this moment.
    const engine::Vector3 onScreen =
        GameLogicHandler::Logic().CameraController().MainCamera().WorldToViewport(monster.MC().Position());
    return IsWithin(onScreen.x, function.viewXRange) && IsWithin(onScreen.y, function.viewYRange);
}

}

void DoNormalProjectile(const Desc& desc, const FunctionData::NormalProjectile& function)
{
    GameLogicManager& logic = GameLogicHandler::Logic();
    const ProjectileDataGroup* group = nullptr;
    // A group may be found and still hold no projectile data, so both are checked before the
    // pointer is passed on.
    if (!logic.Cache().TryGetProjectileData(function.projectileKey, group) || !group->projectileData)
        return engine::Log::WarningOnce("A function names the unknown shot \"" + function.projectileKey + '"');
    // The shot receives raw pointers into the cached group, which has to stay in place for as long
    // as they are used.
    logic.CreateProjectile({.caster = desc.functionGiver,
                            .offsetActor = desc.functionGiver,
                            .projectileData = group->projectileData.get(),
                            .reactionInfo = &group->reactionInfo,
                            .skillInfo = desc.skillInfo,
                            .skillActionUID = desc.skillActionUID});
}

void DoSpawnMonster(const Desc& desc, const FunctionData::SpawnMonster& function)
{
    // The wave data is that of the wave running at the time of the call. The giver must be set, as
    // its position is read for the spawn.
    const LevelDesign& director = run_state::Director();
    director.GetSpawner(function.spawnType)
        .Spawn(desc.functionGiver, function, desc.functionGiver->MC().Position(), director.WaveSkillToken,
               &director.GetWaveData(director.CurrentWave()));
}

void DoKillAllEnemy(const Desc& desc, const FunctionData::KillAllEnemy& function)
{
    const std::vector<MonsterActor*>& monsters = GameLogicHandler::Logic().ActiveMonsterList;
    // The count is taken once and the list is indexed, so should a death add monsters, the
    // newcomers are not visited and a reallocation does no harm, as it would to an iterator. The
    // list must not shrink during the loop, or the index would run past its end.
    for (std::size_t index = 0, count = monsters.size(); index < count; ++index) {
        MonsterActor& monster = *monsters[index];
        // Monsters that are dead or marked for deletion are passed over, so that OnDead does not
        // run for them again.
        if (!monster.IsDead() && !monster.IsDelete() && IsDoomed(monster, function))
            monster.OnDead(desc.functionGiver, function.onEvent, false);
    }
}

void DoAddGold(const Desc& desc, const FunctionData::AddGold& function)
{
    // Amounts of 0 or less are ignored, so this function cannot take gold away, and takers outside
    // the player's team earn nothing.
    if (desc.functionTaker->IsPlayerTeam() && function.gold > 0)
        GameLogicHandler::Logic().Cache().IncreaseGold(desc.functionTaker, function.gold, function.showGoldText);
}

void DoPlayerAddExp(const Desc&, const FunctionData::PlayerAddExp& function)
{
    GameLogicHandler::Logic().Cache().ExpUp(function.exp);
}

void DoPlayerPullItem(const Desc&, const FunctionData::PlayerPullItem&)
{
    // Pull changes the item's state and forces but not this list, which keeps the loop valid.
    // Items other than experience stay as they are.
    for (FieldDropItem* item : GameLogicHandler::Logic().FieldDropItemList) {
        if (item->ItemType() == InGameItemTable::EItemType::Exp)
            item->Pull();
    }
}

void DoPowerUp(const Desc&, const FunctionData::PowerUp& function)
{
    const GameLogicManager& logic = GameLogicHandler::Logic();
    logic.ModuleHandler().TryOpenModuleRequestUI(logic.InGameConstants().PowerUpDelay, false,
                                                 function.randomModuleTableID, false, function.additionalOpenCount);
}

void DoApplyPlayerModulePassive(const Desc&, const FunctionData::ApplyPlayerModulePassive& function)
{
    GameLogicManager& logic = GameLogicHandler::Logic();
    const CorvexSDK::RowList<ModuleRandomTable> pool = ModuleRandomTable::FindGroup(function.moduleRandomID);
    // The drawn entry is dereferenced at once below, so an empty pool has to be caught first.
    if (pool.empty())
        return engine::Log::WarningOnce("A function names the empty module pool " +
                                        std::to_string(function.moduleRandomID));
    const std::int32_t moduleID =
        CorvexSDK::Roulette(pool, [](const ModuleRandomTable* entry) { return entry->weight; })
            .Pick(&logic.Randomizer())
            ->moduleID;
    const CorvexSDK::RowList<ModuleTable> levels = ModuleTable::FindGroup(moduleID);
    PlayerActor* player = logic.FindPlayer();
    // This check comes before the first change, so a missing player or module leaves the saved
    // run, the passives and the HUD untouched together.
    if (levels.empty() || player == nullptr)
        return;
    logic.ContinueGameService().SetPassive(moduleID);
    // The front row of the module's group supplies the passives, and the same row is shown in the
    // HUD; the two must stay in step.
    player->AppendPassives(player, levels.front()->addPassiveID, false);
    run_state::Hud().AddPassiveSlot(*levels.front());
}

void DoAddTimeLimit(const Desc&, const FunctionData::AddTimeLimit& function)
{
    run_state::Director().AddTimeLimit(function.time);
}

void DoShowSpeechBubble(const Desc& desc, const FunctionData::ShowSpeechBubble& function)
{
    run_state::Director().AddSpeechBubble(function.speechBubbleKey, &Choose(desc, function.target));
}

void DoCameraEffect(const Desc&, const FunctionData::CameraEffect& function)
{
    // The effect gets the level clock, the same one whose time scale drives the field drops.
    GameLogicHandler::Effect().PlayCameraEffect(GameLogicHandler::Clock().LevelDesignClock(),
                                                function.cameraEffectData);
}

void DoCameraTarget(const Desc& desc, const FunctionData::CameraTarget& function)
{
    const GameLogicManager& logic = GameLogicHandler::Logic();
    const bool ends = function.eventType == FunctionData::CameraTarget::EEventType::End;
    // A start aims the camera at the giver, and an end returns it to the player. If the actor in
    // question is missing, the camera is left as it is.
    if (Actor* followed = ends ? logic.FindPlayer() : desc.functionGiver)
        logic.CameraController().SetTargetLerpFromFunction(*followed, function.lerpTime, ends);
}

}
