/*
 * Turns an action's attack events into collision checks and projectiles, which go out through
 * GameLogicHandler::Logic(). An attack strikes at once in OnStart and repeats from OnUpdate, while
 * a salvo only collects its entries in OnStart and fires them from OnUpdate as their delays pass.
 * Single shots and salvos both build on DescribeShot, whose result a salvo then adjusts.
 */
#include "battle/action/events/AttackEvents.h"

#include "battle/actors/ai/BaseAI.h"
#include "battle/actors/core/Actor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/combat/shots/ProjectileBase.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/state/BattleCache.h"
#include "engine/Log.h"
#include "gamedesign/tuning/ProjectileDataGroup.h"

#include <cmath>

namespace CorvexSDK::Legacy::Action::GameDesign {

using engine::Quaternion;
using engine::Vector3;

namespace {

// The result points at data and reaction, so neither may be a temporary that dies before the shot
// is created.
ProjectileDesc DescribeShot(const ActionInfo& action, const ProjectileData& data, const ReactionInfo& reaction)
{
    return {.caster = action.actor,
            .offsetActor = action.actor,
            .projectileData = &data,
            .reactionInfo = &reaction,
            .skillInfo = action.skillInfo,
            .skillActionUID = action.actor->AI().SkillActionUID(),
            .speedMultiplier = data.useCasterClock ? action.Speed() : 1};
}

void LogMissing(const std::string& key)
{
    engine::Log::WarningOnce(key + "로 데이터를 찾을 수 없습니다.");
}

// Taking the absolute value keeps the lower bound first whatever the sign: -2 and 2 both roll
// between -2 and 2.
float RollNoise(float range)
{
    return GameLogicHandler::Logic().RollDice(-std::abs(range), std::abs(range));
}

}

void AttackEvent::OnStart()
{
    m_count = 0;
    Strike();
    Owner().AI().OnFirstAttackEvent(Info());
}

void AttackEvent::OnUpdate(float dt)
{
    m_tick -= dt;
    if (m_tick <= 0)
        Strike();
}

// The count rises before the test, so repeatCount 3 with tick 0.5 strikes at about 0, 0.5 and 1
// second, and the third strike finishes the event. A repeatCount of 0 or 1 still strikes once.
void AttackEvent::Strike()
{
    m_tick = Data().tick;
    if (++m_count >= Data().repeatCount)
        Finish();
    GameLogicHandler::Logic().TryAttackCollision(Owner(), Data().collision, Data().reactionInfo, Info().skillInfo,
                                                 Owner().AI().SkillActionUID());
}

void CreateProjectileEvent::OnStart()
{
    using EDestructionType = ProjectileData::EDestructionType;
    m_projectile = nullptr;
    const ProjectileData& data = Data().Projectile();
    ProjectileBase* shot = GameLogicHandler::Logic().CreateProjectile(DescribeShot(Info(), data, Data().reactionInfo));
    // A shot that could not be created counts as None, which keeps the dereferences below away
    // from null and finishes the event.
    const EDestructionType end = shot != nullptr ? data.destructionType : EDestructionType::None;
    if (end == EDestructionType::Dead)
        Owner().RegisterDeadDestructionProjectile(*shot);
    if (end == EDestructionType::LoopActionFinish)
        Owner().RegisterLoopActionFinishDestructionProjectileList(*shot);
    // Only this kind keeps the event open, so that OnEnd can end the shot with the action.
    if (end == EDestructionType::ActionFinish)
        m_projectile = shot;
    else
        Finish();
    Owner().AI().OnFirstAttackEvent(Info());
}

void CreateProjectileEvent::OnEnd()
{
    if (m_projectile)
        m_projectile->Done();
}

void GroupProjectileEvent::OnStart()
{
    m_pending.clear();
    GameLogicManager& logic = GameLogicHandler::Logic();
    const GroupProjectileDataGroup* group = nullptr;
    if (!logic.HasCache() || !logic.Cache().TryGetProjectileGroupData(Data().groupProjectileID, group)) {
        LogMissing(Data().groupProjectileID);
        return Finish();
    }
    // These pointers lead into the cached group, which must stay unchanged until the last entry
    // has fired.
    for (const GroupProjectileData& entry : group->data)
        m_pending.push_back(&entry);
    m_skillInfo = Info().skillInfo;
    m_elapsed = 0;
    // Rolled once, so the whole salvo turns by the same angle; Fire rolls the position noise anew
    // for each shot.
    m_noiseAngle = logic.RollDice(-Data().rotationNoiseRange, Data().rotationNoiseRange);
}

void GroupProjectileEvent::OnUpdate(float dt)
{
    m_elapsed += dt;
    const auto isDue = [this](const GroupProjectileData* entry) { return entry->delay < m_elapsed; };
    for (const GroupProjectileData* entry : m_pending) {
        if (isDue(entry))
            Fire(*entry);
    }
    // m_elapsed has not changed since the loop, so this removes just the entries handed to Fire,
    // including those whose data was missing.
    std::erase_if(m_pending, isDue);
    if (m_pending.empty() || (Data().disableIfCasterDead && Owner().IsDead()))
        Finish();
}

void GroupProjectileEvent::Fire(const GroupProjectileData& entry) const
{
    GameLogicManager& logic = GameLogicHandler::Logic();
    const ProjectileDataGroup* found = nullptr;
    if (!logic.Cache().TryGetProjectileData(entry.projectileKey, found) || !found->projectileData)
        return LogMissing(entry.projectileKey);

    ProjectileDesc shot = DescribeShot(Info(), *found->projectileData, found->reactionInfo);
    shot.skillInfo = m_skillInfo;
    shot.isNoneFly = true;
    if (Data().createPosition == GroupProjectileEventData::ECreatePositionType::Target)
        shot.offsetActor = Owner().TargetActor();
    shot.addRot =
        Data().areaRotationNoise ? entry.rotation * Quaternion::FromEuler(0, m_noiseAngle, 0) : entry.rotation;
    // With attach the offset turns with the caster's facing; the noise is added afterwards and
    // does not turn.
    shot.addPos = Data().attach ? Quaternion::LookRotation(Owner().MC().Forward()) * entry.position : entry.position;
    const Vector3 noise = entry.objectPositionNoise;
    shot.addPos += Vector3{RollNoise(noise.x), RollNoise(noise.y), RollNoise(noise.z)}; // braces draw from the left
    logic.CreateProjectile(shot);
}

}
