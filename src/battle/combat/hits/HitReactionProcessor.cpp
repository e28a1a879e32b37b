/*
 * Decides how a struck body reacts and sets that in motion. Do sorts out hits without a reaction,
 * plays effect and sound, and hands the rest to a BodyReaction that lives for one hit. That object
 * picks the state, the action and the keys for push and pull, lets the groggy gauge overrule them,
 * moves the target, tells its AI and slows time. Keys name entries of the tuning tables, and a
 * group key replaces a single key by a random member. Only the side of the alternating angles
 * outlasts a hit, until BeginRun resets it.
 */
#include "battle/combat/hits/HitReactionProcessor.h"

#include "battle/actors/ai/BaseAI.h"
#include "battle/actors/core/Actor.h"
#include "battle/actors/movement/MovingController.h"
#include "battle/combat/hits/HitEffects.h"
#include "battle/combat/hits/KnockBack.h"
#include "battle/combat/shots/ProjectileBase.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "gamedesign/battle/combat/ReactionInfo.h"
#include "gamedesign/tables/ActorTable.h"
#include "gamedesign/tables/ComboDamageTable.h"
#include "gamedesign/tuning/ActorConstants.h"
#include "gamedesign/tuning/InGameConstants.h"
#include "gamedesign/tuning/ReactionConstants.h"
#include "gamedesign/tuning/WallConstants.h"

#include <cmath>

namespace Tarnwick {

namespace {

using engine::Vector3;
using Group = ReactionConstants::ReactionGroupInfo;

engine::Global<bool> randomLeft; // the side of the next CustomRandom, push or pull

const ReactionConstants& Reactions()
{
    return GameLogicHandler::Logic().ReactionConstants();
}

void WarnOfUnknown(std::string_view what, std::string_view key)
{
    engine::Log::WarningOnce("A hit names the unknown " + std::string(what) + " \"" + std::string(key) + '"');
}

const std::string& PickOne(const std::vector<std::string>& choices)
{
    // The list must not be empty. The dice leave out the upper end, so the size itself is never
    // drawn.
    return choices[GameLogicHandler::Logic().RollDice(0, static_cast<std::int32_t>(choices.size()))];
}

std::string_view PickMember(const std::vector<std::string>& members, std::string_view key, std::string_view groupKey)
{
    // An empty group falls back to the single key, with a warning.
    if (!members.empty())
        return PickOne(members);
    engine::Log::WarningOnce("The reaction group \"" + std::string(groupKey) + "\" is empty");
    return key;
}

// Without a kind's name, an unknown group is no fault.
std::string_view PickKey(std::string_view key, std::string_view groupKey,
                         bool (ReactionConstants::*find)(std::string_view, const Group*&) const, std::string_view kind)
{
    // Without a group, no dice are thrown.
    if (groupKey.empty())
        return key;
    // A group that is found wins over the single key. The member pointer lets push, pull and
    // knock-out share this search.
    if (const Group* group = nullptr; (Reactions().*find)(groupKey, group))
        return PickMember(group->groupList, key, groupKey);
    if (!kind.empty())
        engine::Log::WarningOnce("유효하지 않은 " + std::string(kind) + " 그룹 키(" + std::string(groupKey) +
                                 ")입니다.");
    return key;
}

Vector3 Turned(Vector3 direction, float degrees, bool alternates)
{
    // The exchange flips the side and returns the former one: after BeginRun, an angle of 30 gives
    // 30, then -30, then 30. Calls that do not alternate leave the side alone.
    if (alternates && std::exchange(*randomLeft, !*randomLeft))
        degrees = -degrees;
    return engine::Quaternion::AngleAxis(degrees, Vector3::Up()) * direction;
}

// The reaction to one hit, from its choice to its end.
class BodyReaction
{
public:
    // The record must have a hit, which Do has checked; it is dereferenced here.
    BodyReaction(const HitProcessor::Desc& desc, FunctionContext& context)
        : m_caster(*desc.caster),
          m_target(*desc.target),
          m_projectile(desc.projectile),
          m_hit(*desc.reactionInfo->hit),
          m_context(context)
    {
        m_reaction.hitInfo = &m_hit;
        m_reaction.overrideHitReaction = m_target.RS().overrideHitAction;
    }

    void Run()
    {
        if (m_target.ActorConstants().LookAttackerWhenHit)
            m_target.MC().RotateY((-AwayFromCaster()).Normalized(), m_target.BaseData().pushRotateSpeed, false);
        // The order matters: Choose scales the groggy points before the gauge takes them, the
        // gauge may change the state and drop the push before Move reads both, and Move fills in
        // the wall impact before the AI gets the reaction.
        Choose();
        HitGroggyGauge();
        Move();
        if (m_reaction.state != EHitState::None)
            m_target.AI().OnHitReaction(&m_caster, m_reaction);
        StopTime();
    }

private:
    void Choose()
    {
        // A shielded target, or one that ignores knock-outs, can still be pushed, but no state or
        // action is chosen and TryknockOut is not asked.
        if (m_context.shieldDamage > 0 || m_target.RS().IgnoreKnockOut()) {
            PickKnockBack(m_hit);
            m_reaction.overrideHitReaction = false;
        } else if (m_target.TryknockOut(m_hit.knockOutPoint)) {
            ChooseAtKnockOut();
        } else {
            ChoosePlainHit(m_target.RS().hitActions);
        }
    }

    // Both are drawn, whichever the hit uses.
    template <class Keys>
    void PickKnockBack(const Keys& keys)
    {
        m_pushKey = HitReactionProcessor::ComparePushKey(keys.pushKey, keys.pushGroupKey);
        m_pullKey = HitReactionProcessor::ComparePullKey(keys.pullKey, keys.pullGroupKey);
    }

    void ChoosePlainHit(const std::vector<std::string>& actions)
    {
        // Picked before the test for actions, so a target without any is still pushed or pulled.
        PickKnockBack(m_hit);
        if (actions.empty())
            return;
        m_reaction.actionID = PickOne(actions);
        // The push key alone decides, whatever kind of knock-back the hit asks for.
        m_reaction.state = m_pushKey.empty() ? EHitState::Hit : EHitState::KnockBack;
    }

    void ChooseAtKnockOut()
    {
        // A knock-out weighs more or less on the gauge, rounded down: 10 points at 1.25 make 12.
        const float multiplier = GameLogicHandler::Logic().InGameConstants().GroggyPointMultiplier;
        m_context.groggyPoint =
            engine::SaturateToInt32(std::floor(multiplier * static_cast<float>(m_context.groggyPoint)));

        // Such a target plays an action of its own in place of the knock-out and takes its push
        // and pull from the hit.
        if (const ReactionStatus& settings = m_target.RS(); settings.SupersedeKnockOut()) {
            if (settings.supersedKnockOutActions.empty())
                engine::Log::WarningOnce(m_target.BaseData().name + " has no action in place of a knock-out");
            ChoosePlainHit(settings.supersedKnockOutActions);
        } else {
            ChooseKnockOut();
        }

        // Set after the choice, as it overrules it: an immune target gets neither state nor
        // action. Its push and pull keys stay, so Move still shifts it, at half strength.
        m_reaction.overrideHitReaction = !m_target.DamageImmune();
        if (m_target.DamageImmune()) {
            m_reaction.state = EHitState::None;
            m_reaction.actionID.clear();
        }
    }

    void ChooseKnockOut()
    {
        // Read while the actor still holds its former reaction, for the AI learns of the new one
        // only at the end of Run. A target already knocked out uses the hit's override keys.
        m_isDuringKnockOut = m_target.CurrentHitReaction().state == EHitState::KnockOut;
        std::string_view key =
            m_isDuringKnockOut
                ? HitReactionProcessor::CompareKnockOutKey(m_hit.overrideKnockOutKey, m_hit.overrideKnockOutGroupKey)
                : HitReactionProcessor::CompareKnockOutKey(m_hit.knockOutKey, m_hit.knockOutGroupKey);
        // Neither a key nor a group was given, or the pick was empty.
        if (key.empty())
            key = "KnockOut_Default01";

        const Hit::KnockOutInfo* knockOut = nullptr;
        // With an unknown key the function leaves before any push or pull is picked, so the target
        // is not moved either.
        if (!Reactions().TryGetKnockOutData(key, knockOut))
            return WarnOfUnknown("knock-out", key);
        m_reaction.knockOutInfo = knockOut;
        m_reaction.state = EHitState::KnockOut;
        m_reaction.actionID = knockOut->actionID;
        // The knock-out brings its own keys in place of the hit's, but whether they push or pull
        // is still up to the hit's knockBackType.
        PickKnockBack(*knockOut);
    }

    void HitGroggyGauge()
    {
        // This call can itself make the target groggy, so IsGroggy must be asked after it.
        m_target.TryGroggyHit(m_context, &m_caster);
        if (m_target.IsGroggy()) {
            m_reaction.state = EHitState::Hit;
            m_reaction.overrideHitReaction = true;
            // Only the push is dropped; a pull still applies.
            m_pushKey = {};
        } else if (m_target.IsImmobilized()) {
            // An immobilized target has its action overridden only by a knock-out.
            m_reaction.overrideHitReaction = m_reaction.state == EHitState::KnockOut;
        }
    }

    void Move()
    {
        // At most one side runs, as the type is either push or pull. An empty or unknown key
        // counts as not moved.
        const bool isMoved = (m_hit.knockBackType == Hit::EKnockBackType::Push &&
                              TryKnockBack(m_pushKey, &ReactionConstants::TryGetPushData, "push")) ||
                             (m_hit.knockBackType == Hit::EKnockBackType::Pull &&
                              TryKnockBack(m_pullKey, &ReactionConstants::TryGetPullData, "pull"));
        // A hit that does not shift the target stops it in its walk; after a knock-back this would
        // break into the new movement.
        if (!isMoved && m_target.MC().MoveType() == MovingController::EMoveType::Move)
            m_target.MC().MoveStop();
    }

    template <class Entry>
    bool TryKnockBack(std::string_view key, bool (ReactionConstants::*find)(std::string_view, const Entry*&) const,
                      std::string_view kind)
    {
        if (key.empty())
            return false;
        const Entry* entry = nullptr;
        if (!(Reactions().*find)(key, entry)) {
            WarnOfUnknown(kind, key);
            return false;
        }
        // Kept in the reaction for a later impact on a wall, together with who caused it.
        m_reaction.wallImpactKey = HitReactionProcessor::CompareWallImpactKey(entry->wallKey, entry->wallGroupKey);
        m_reaction.wallImpactAttacker = &m_caster;
        // The last argument halves the knock-back of a target that is immune to damage.
        KnockBack::Start(m_target, *entry, Direction(*entry).Flat(), m_target.DamageImmune() ? 0.5f : 1);
        // A target without a hit state slides but does not spin.
        if (m_reaction.state != EHitState::None)
            KnockBack::Spin(m_target, entry->spinInfo.get());
        return true;
    }

    // Not normalized: its length is the distance between the two.
    Vector3 AwayFromCaster() const { return m_target.MC().Position() - m_caster.MC().Position(); }

    Vector3 Direction(const Hit::PushInfo& push) const
    {
        switch (push.pushType) {
        case Hit::EPush::Radial_Projectile:
            // A hit without a projectile pushes away from the caster instead.
            return m_projectile != nullptr ? m_projectile->GetPushDirection(m_target) : AwayFromCaster();
        case Hit::EPush::Radial_Attacker:
            return AwayFromCaster();
        case Hit::EPush::Custom:
        case Hit::EPush::CustomRandom:
            // The angle counts from the caster's forward direction, and only CustomRandom switches
            // sides.
            return Turned(m_caster.MC().Forward(), push.customAngle, push.pushType == Hit::EPush::CustomRandom);
        case Hit::EPush::HitActorBack:
            return -m_target.MC().Forward();
        default:
            return m_caster.MC().Forward();
        }
    }

    Vector3 Direction(const Hit::PullInfo& pull) const
    {
        switch (pull.pullType) {
        case Hit::EPull::Radial_Projectile:
            // Mirrors the push: toward the projectile, or toward the caster if there is none.
            return m_projectile != nullptr ? m_projectile->Position() - m_target.MC().Position() : -AwayFromCaster();
        case Hit::EPull::Radial_Attacker:
            return -AwayFromCaster();
        case Hit::EPull::Custom:
        case Hit::EPull::CustomRandom:
            // Starts from the reverse of the caster's forward direction, so an angle of 0 draws
            // the target against the way the caster faces. It shares the alternating side with the
            // pushes.
            return Turned(-m_caster.MC().Forward(), pull.customAngle, pull.pullType == Hit::EPull::CustomRandom);
        default:
            // Unlike a push, which defaults to the caster's forward direction, this uses the
            // target's own.
            return m_target.MC().Forward();
        }
    }

    void StopTime()
    {
        // A combo hit slows the level's clock, apart from the stops of the two actors below.
        if (const ComboDamageTable* combo = m_context.comboData) {
            GameLogicHandler::Clock().LevelDesignClock()->AppendInstantTimeScale("Combo", combo->hitStopDuration,
                                                                                 combo->hitStopTimeScale);
        }

        // Both matches either side, so it stops caster and target alike.
        const auto stop = [this](Actor& actor, Hit::EHitStopTarget side) {
            if (m_hit.hitStopType == side || m_hit.hitStopType == Hit::EHitStopTarget::Both)
                actor.StartHitStop("HitStop", m_hit.hitStopDuration, m_hit.hitStopTimeScale);
        };
        stop(m_caster, Hit::EHitStopTarget::Caster);
        // The caster's stop is already under way; a dead target gets neither a stop nor a shake.
        if (m_target.IsDead())
            return;
        stop(m_target, Hit::EHitStopTarget::Target);
        // Comes on top of the ordinary stop and does not depend on hitStopType.
        if (m_isDuringKnockOut)
            m_target.StartHitStop("HitStop", m_hit.duringKnockHitStopDuration, m_hit.duringKnockHitStopTimeScale);
        m_target.MC().Shake(true);
    }

    Actor& m_caster;
    Actor& m_target;
    const ProjectileBase* m_projectile;
    const Hit& m_hit;
    FunctionContext& m_context;

    Actor::Reaction m_reaction;
    // Both keys are views into strings of the hit record or the tuning tables, which must outlive
    // this object.
    std::string_view m_pushKey;
    std::string_view m_pullKey;
    bool m_isDuringKnockOut = false;
};

}

void HitReactionProcessor::BeginRun()
{
    *randomLeft = false;
}

void HitReactionProcessor::Do(HitProcessor::Desc& desc, FunctionContext& context)
{
    Actor& target = *desc.target;
    const Hit* hit = desc.reactionInfo->hit.get();
    // Dodged and blocked hits get no effect, sound or reaction, and neither does a groggy target
    // outside its groggy loop animation.
    if (hit == nullptr || context.dodge || context.block || (target.IsGroggy() && !target.IsGroggyLoopAni()))
        return;

    const HitEffects effects{context.critical, desc.playHitEffect && context.playHitEffect, desc.playHitSound};
    // The flag sits in the caller's desc. It stays set if no clip was found, so the next target of
    // the batch can try.
    if (effects.Play(target, hit->hitEffectKey))
        desc.playHitSound = false;
    BodyReaction(desc, context).Run();
}

std::string_view HitReactionProcessor::ComparePushKey(std::string_view key, std::string_view groupKey)
{
    return PickKey(key, groupKey, &ReactionConstants::TryGetPushGroupData, "Push");
}

std::string_view HitReactionProcessor::ComparePullKey(std::string_view key, std::string_view groupKey)
{
    return PickKey(key, groupKey, &ReactionConstants::TryGetPullGroupData, "Pull");
}

std::string_view HitReactionProcessor::CompareKnockOutKey(std::string_view key, std::string_view groupKey)
{
    // The empty kind keeps an unknown group from being reported.
    return PickKey(key, groupKey, &ReactionConstants::TryGetKnockOutGroupData, "");
}

std::string_view HitReactionProcessor::CompareWallImpactKey(std::string_view key, std::string_view groupKey)
{
    // Searched here and not through PickKey, as these groups lie in WallConstants. An unknown
    // group leaves the single key without a warning.
    if (!groupKey.empty()) {
        const auto& groups = GameLogicHandler::Logic().WallConstants().WallDataGroupDict;
        const auto group =
            std::ranges::find_if(groups, [groupKey](const auto& entry) { return entry.first == groupKey; });
        if (group != groups.end())
            key = PickMember(group->second, key, groupKey);
    }
    // The result is never empty, even when neither key was given or the group's member is blank.
    return key.empty() ? "Default" : key;
}

}
