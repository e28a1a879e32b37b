#include "battle/combat/shots/options/CreateProjectileOption.h"

#include "battle/combat/shots/ProjectileBase.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "engine/Log.h"
#include "gamedesign/tuning/ProjectileDataGroup.h"

void CreateProjectileOption::Act()
{
    GameLogicManager& logic = GameLogicHandler::Logic();
    const std::string& key = EntryAs<Data>().projectileID;
    const ProjectileDataGroup* found = nullptr;
    if (!logic.Cache().TryGetProjectileData(key, found) || !found->projectileData)
        return engine::Log::WarningOnce(key + "로 데이터를 찾을 수 없습니다.");
    logic.CreateProjectile({.caster = Shot().Caster().Get(),
                            .parentProjectile = &Shot(),
                            .projectileData = found->projectileData.get(),
                            .reactionInfo = &found->reactionInfo,
                            .skillInfo = Shot().GetSkillInfo(),
                            .skillActionUID = UINT32_MAX,
                            .speedMultiplier = Shot().SpeedMultiplier()});
}
