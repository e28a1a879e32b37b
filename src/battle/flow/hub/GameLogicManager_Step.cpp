/*
 * Runs one step of the battle or the lobby. BeginStep_In settles whether the step is paused and
 * must come before CustomUpdate_In, which moves the level, then the actors, then shots, areas,
 * chains, indicators and drops, and only then the cache, camera and HUD. Each list is handled in
 * two passes: all its objects are updated and the leaving ones noted, then those are removed. The
 * notes go into m_leaving, which every list reuses.
 */
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/combat/chains/ChainDispatcher.h"
#include "battle/combat/drops/FieldDropItem.h"
#include "battle/combat/shots/ProjectileBase.h"
#include "battle/combat/telegraphs/IIndicator.h"
#include "battle/combat/zones/AreaEffectBase.h"
#include "battle/flow/camera/CameraController.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/offers/ModuleHandler.h"
#include "battle/flow/pools/IObjectPool.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/hud/IMainUI.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "battle/presentation/world/IEntityUI.h"
#include "engine/scene/Transform.h"
#include "engine/world/Camera.h"
#include "gamedesign/tuning/InGameConstants.h"

namespace {

using EMonsterType = MonsterActorTable::EMonsterType;
using Places = std::vector<std::size_t>;

// Steps what the list holds now, and notes the places of those for which `step` answers that they leave.
template <class T, class Step>
void StepEach(const std::vector<T*>& list, Places& leaving, Step step)
{
    leaving.clear();
    // The count is taken once, so an object that joins during the pass waits for the next step.
    // Places are used instead of iterators because a joining object may move the list's storage.
    // Nothing may be taken out of the list during the pass.
    for (std::size_t i = 0, count = list.size(); i < count; ++i) {
        if (step(*list[i]))
            leaving.push_back(i);
    }
}

// `remove` takes the one at the place that it is given out of its list; others may join at the end meanwhile.
template <class Remove>
void RemoveEach(const Places& leaving, Remove remove)
{
    // Each removal moves the later ones down by one, hence the subtraction. With places 1, 3 and 4
    // of a, b, c, d, e, the calls get 1, 2 and 2, and take out b, d and e. The places must be in
    // rising order, as StepEach notes them.
    for (std::size_t removed = 0; removed < leaving.size(); ++removed)
        remove(static_cast<std::ptrdiff_t>(leaving[removed] - removed));
}

template <class T>
void CleanUpThenRemove(std::vector<T*>& list, const Places& leaving)
{
    RemoveEach(leaving, [&list](std::ptrdiff_t place) {
        // Cleaned up while still in the list. The place is looked up afresh for the erase, since
        // CleanUp may add to the list and move its storage.
        list.begin()[place]->CleanUp();
        list.erase(list.begin() + place);
    });
}

template <class T>
void Pass(std::vector<T*>& list, Places& leaving, float frameTime)
{
    // Unlike the actors, these objects are updated even in a paused step.
    StepEach(list, leaving, [frameTime](T& object) {
        object.CustomUpdate(frameTime);
        return object.IsDone();
    });
    CleanUpThenRemove(list, leaving);
}

bool IsFighting(const MonsterActor& monster)
{
    // Rests on the order of EMonsterType: kinds after Boss do not count.
    return !monster.IsDead() && monster.MonsterType() <= EMonsterType::Boss;
}

// The nearest on the screen that is on its feet, else the first. Null when there is none, or one is in view.
MonsterActor* FindIndicated(const std::vector<MonsterActor*>& monsters, const engine::Camera& camera,
                            engine::Vector3 player, const InGameConstants& tuning)
{
    MonsterActor* best = monsters.empty() ? nullptr : monsters.front();
    // Also a limit: a monster at 100 or more never replaces the first one.
    float bestDistance = 100;
    for (MonsterActor* monster : monsters) {
        const engine::Vector3 point = camera.WorldToViewport(monster->GetTransform().Position());
        // Tested before the check for dead and airborne monsters, so one of those in view also
        // ends the search with null.
        if (point.x >= tuning.ActorIndicatorAppearDistanceLeft && point.x <= tuning.ActorIndicatorAppearDistanceRight &&
            point.y >= tuning.ActorIndicatorAppearDistanceBottom && point.y <= tuning.ActorIndicatorAppearDistanceTop)
            return nullptr;
        if (monster->MC().IsAerial() || monster->IsDead())
            continue;
        // Measured on the screen, not in the world. With the player at (0.5, 0.5) and two monsters
        // out of view at (1.5, 0.5) and (0.5, -0.2), the distances are 1.0 and 0.7, so the second
        // is taken.
        const float distance = engine::Distance(engine::Vector2{player.x, player.y}, {point.x, point.y});
        if (distance < bestDistance) {
            best = monster;
            bestDistance = distance;
        }
    }
    return best;
}

}

bool GameLogicManager::BeginStep_In()
{
    GameLogicHandler::ObjectPool().BeginStep();
    // A copy for the whole step: when TryResurrection pauses halfway through, the remaining actors
    // are still updated like those before them.
    m_isStepPaused = m_isPause;
    return m_isStepPaused;
}

void GameLogicManager::CustomUpdate_In(float frameTime)
{
    Tarnwick::UI::IMainUI& hud = IMainUI();
    hud.CustomEarlyUpdate(frameTime);
    LevelDesign().CustomUpdate(frameTime);

    StepPlayers(frameTime);
    const std::int32_t fighting = StepMonsters(frameTime);
    Pass(ProjectileList, m_leaving, frameTime);
    Pass(AreaEffectList, m_leaving, frameTime);
    Pass(ChainDispatcherList, m_leaving, frameTime);
    Pass(IndicatorList, m_leaving, frameTime);
    Pass(FieldDropItemList, m_leaving, frameTime);

    // Comes after all lists have been stepped, so the cache is updated with this step's changes
    // already made.
    m_cache->UpdateBattleCache();
    UpdateIndicator();
    m_cameraController->CustomUpdate(frameTime);
    if (LevelDesign().Data().type == DungeonTable::DungeonType::Defence) {
        // Set before the HUD's own update, so it can show the count of this step. The dirty mark
        // is set even when the number is unchanged.
        hud.mainUIModel->DefenseModeMonsterCount = fighting;
        hud.mainUIModel->DefenseModeMonsterCountDirty = true;
    }
    hud.CustomUpdate(frameTime);
    IEntityUI().CustomUpdate(frameTime);
    m_moduleHandler->CustomUpdate(frameTime);
}

void GameLogicManager::CustomUpdate_Out(float frameTime)
{
    GameLogicHandler::ObjectPool().BeginStep();
    StepPlayers(frameTime);
    StepMonsters(frameTime);
}

// Paused actors are left out: much of what they do goes by steps, whatever their clocks say.
void GameLogicManager::StepPlayers(float frameTime)
{
    StepEach(ActivePlayerList, m_leaving, [&](PlayerActor& player) {
        if (!m_isStepPaused)
            player.CustomUpdate(frameTime);
        // Asked in paused steps too, so a deleted player leaves without waiting for the pause to
        // end.
        return player.IsDelete();
    });
    CleanUpThenRemove(ActivePlayerList, m_leaving);
}

std::int32_t GameLogicManager::StepMonsters(float frameTime)
{
    std::int32_t fighting = 0;
    StepEach(ActiveMonsterList, m_leaving, [&](MonsterActor& monster) {
        if (!m_isStepPaused)
            monster.CustomUpdate(frameTime);
        // Counted after the update: a monster that dies in this step is no longer included, but
        // one that is deleted without being dead still is.
        fighting += IsFighting(monster) ? 1 : 0;
        return monster.IsDelete();
    });
    // A monster may stand in two lists. It leaves both before its CleanUp, so that call no longer
    // finds it there.
    RemoveEach(m_leaving, [this](std::ptrdiff_t place) {
        MonsterActor* monster = ActiveMonsterList.begin()[place];
        ActiveMonsterList.erase(ActiveMonsterList.begin() + place);
        // Kinds without a list of their own are skipped; a negative one would turn into a huge
        // number and fail the same test.
        if (const auto type = static_cast<std::size_t>(monster->MonsterType()); type < MonsterTypeCount)
            std::erase(ActiveMonsterByType[type], monster);
        monster->CleanUp();
    });
    return fighting;
}

void GameLogicManager::UpdateIndicator()
{
    const engine::Camera* camera = engine::Camera::Main();
    // Outside the battle state, or without a camera or player, the indicators are neither set nor
    // released.
    if (camera == nullptr || LevelDesign().State() != ::LevelDesign::EState::Battle || FindPlayer() == nullptr)
        return;
    const engine::Vector3 player = camera->WorldToViewport(Player().GetTransform().Position());
    for (std::size_t type = 0; type < MonsterTypeCount; ++type) {
        // Each monster type has one indicator at most, released when FindIndicated finds none to
        // point at.
        if (MonsterActor* monster = FindIndicated(ActiveMonsterByType[type], *camera, player, InGameConstants()))
            IEntityUI().SetIndicator(*monster);
        else
            IEntityUI().ReleaseIndicator(static_cast<EMonsterType>(type));
    }
}
