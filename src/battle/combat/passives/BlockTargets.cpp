/*
 * Resolves a block of a passive to a list of actors. For each main target, the owner or the
 * caster, it adds that actor unless excepted, then what each sub target type yields: its current
 * target, the event's attacker or victim, or a search by range that is filtered, ordered and cut.
 * New finds go behind the caller's entries, and repeats are dropped at the end from the new part
 * alone, so the first find of an actor sets its place.
 */
#include "battle/combat/passives/BlockTargets.h"

#include "battle/actors/core/Actor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"

#include <algorithm>
#include <span>

namespace {

using Block = PassiveData::Satisfied;
using ESortType = PassiveData::ESortType;
using ESubTargetType = PassiveData::ESubTargetType;

// 0 for all where the type is a filter.
double SortKey(const Actor& origin, const Actor& actor, ESortType type)
{
    switch (type) {
    case ESortType::Distance:
        return origin.DistanceTo(actor);
    case ESortType::HPValue:
        return actor.Status().HP();
    case ESortType::HPRate:
        return actor.Status().HPRate();
    case ESortType::AttackPower:
        return actor.Status().GetValue(ActorStatus::EType::AtkPower);
    case ESortType::Defence:
        return actor.Status().GetValue(ActorStatus::EType::Defence);
    // With one key for all, the stable sort leaves the order in which the search found them.
    default:
        return 0;
    }
}

// By insertion: stable, and without the memory that the library's stable sort takes.
void Sort(std::span<Actor*> actors, const Actor& origin, ESortType type, double sign)
{
    // The sign makes one ascending sort serve both orders: HP 30, 10, 20 with -1 gives the keys
    // -30, -10, -20 and so the order 30, 20, 10. Ties keep the order found either way.
    const auto key = [&](const Actor* actor) { return sign * SortKey(origin, *actor, type); };
    // All before next is sorted already. The rotation puts next behind the last key that is not
    // greater and moves the rest up by one.
    for (auto next = actors.begin(); next != actors.end(); ++next)
        std::rotate(std::ranges::upper_bound(actors.begin(), next, key(*next), {}, key), next, next + 1);
}

// Not the hub's shuffle: each draw is over the whole list, and two stay as they are.
void Shuffle(std::span<Actor*> actors)
{
    const auto count = static_cast<std::int32_t>(actors.size());
    // Five candidates take four draws, for places 4 down to 1; two or fewer take none.
    for (std::int32_t place = count - 1; count > 2 && place > 0; --place)
        std::swap(actors[place], actors[GameLogicHandler::Logic().RollDice(0, count)]);
}

bool IsFilteredOut(const Actor& actor, const Block& block)
{
    return (block.sortType == ESortType::PassiveSubType && !actor.HasPassive(block.sortESubType)) ||
           (block.sortType == ESortType::Passive && !actor.HasPassive(block.sortPassiveID));
}

void AppendInRange(const Actor& origin, bool allies, const Block& block, std::vector<Actor*>& targets)
{
    // The list may hold the caller's entries and earlier finds, so the filter, the order and the
    // cut start here.
    const std::size_t first = targets.size();
    // Sides are relative to the origin: the enemies of a player's origin are monsters, and those
    // of any other origin are players.
    const EActorType side = origin.IsPlayerTeam() == allies ? EActorType::Player : EActorType::Monster;
    GameLogicHandler::Logic().DetectInRange(origin, block.range, side, targets);
    targets.erase(std::remove_if(targets.begin() + static_cast<std::ptrdiff_t>(first), targets.end(),
                                 [&block](const Actor* actor) { return IsFilteredOut(*actor, block); }),
                  targets.end());

    // Taken after the erase, because the span would not follow a change of the vector's size.
    const std::span<Actor*> candidates = std::span(targets).subspan(first);
    if (block.sortOrder == PassiveData::ESortOrder::Ascending)
        Sort(candidates, origin, block.sortType, 1);
    else if (block.sortOrder == PassiveData::ESortOrder::Descending)
        Sort(candidates, origin, block.sortType, -1);
    else if (block.sortOrder == PassiveData::ESortOrder::Random)
        Shuffle(candidates);
    // Cut after ordering: a maxCount of 3 with HP descending keeps the three with the most HP. 0
    // sets no limit.
    if (block.maxCount > 0 && candidates.size() > block.maxCount)
        targets.resize(first + block.maxCount);
}

void AppendSubTargets(const BlockTargets& event, const Actor& origin, ESubTargetType type, const Block& block,
                      std::vector<Actor*>& targets)
{
    switch (type) {
    case ESubTargetType::Target_Ally:
    case ESubTargetType::Target_Enemy:
        // A target of the other kind adds nothing; it is not replaced by a search.
        if (origin.HasTarget() &&
            (origin.TargetActor()->ActorType() == origin.ActorType()) == (type == ESubTargetType::Target_Ally))
            targets.push_back(origin.TargetActor());
        break;
    case ESubTargetType::Attacker:
    case ESubTargetType::Victim:
        // Both are null when the block runs without an event, such as on a tick.
        if (Actor* actor = type == ESubTargetType::Attacker ? event.attacker : event.victim)
            targets.push_back(actor);
        break;
    case ESubTargetType::AllyInRange:
    case ESubTargetType::EnemyInRange:
        AppendInRange(origin, type == ESubTargetType::AllyInRange, block, targets);
        break;
    default:
        break;
    }
}

// The first of each stays.
void DropRepeats(std::vector<Actor*>& targets, std::size_t first)
{
    // Entries from begin to end are those kept, packed in place: A, B, A, C becomes A, B, C. The
    // order matters, as effects are applied in it.
    const auto begin = targets.begin() + static_cast<std::ptrdiff_t>(first);
    auto end = begin;
    for (auto next = begin; next != targets.end(); ++next) {
        if (std::find(begin, end, *next) == end)
            *end++ = *next;
    }
    targets.erase(end, targets.end());
}

}

void BlockTargets::Append(const Block& block, std::vector<Actor*>& targets) const
{
    const std::size_t first = targets.size();
    for (const PassiveData::EMainTargetType mainType : block.mainTargetType) {
        Actor& origin = mainType == PassiveData::EMainTargetType::Caster ? caster : owner;
        if (!block.exceptMainTarget)
            targets.push_back(&origin);
        for (const ESubTargetType subType : block.subTargetType)
            AppendSubTargets(*this, origin, subType, block, targets);
    }
    DropRepeats(targets, first);
}
