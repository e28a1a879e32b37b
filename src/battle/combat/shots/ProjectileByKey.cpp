/*
 * Fires a shot whose data is looked up by key; an unknown key is logged and fires nothing.
 */
#include "battle/combat/shots/ProjectileByKey.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "engine/Log.h"
#include "gamedesign/tuning/ProjectileDataGroup.h"

void CreateProjectileByKey(std::string_view key, ProjectileDesc desc)
{
    GameLogicManager& logic = GameLogicHandler::Logic();
    const ProjectileDataGroup* found = nullptr;
    if (!logic.Cache().TryGetProjectileData(key, found))
        return engine::Log::WarningOnce(std::string(key) + "로 데이터를 찾을 수 없습니다.");
    // The shot keeps both pointers, so the cached group must outlive it. Whatever the caller had
    // set in these fields is replaced.
    desc.projectileData = found->projectileData.get();
    desc.reactionInfo = &found->reactionInfo;
    desc.skillActionUID = UINT32_MAX;
    logic.CreateProjectile(desc);
}
