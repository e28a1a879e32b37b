/*
 * Adds, updates, searches and ends the passives on an actor. A new one goes from its ID to its
 * data, through the overlap rule, out of the object pool and into m_passiveList. Passives can
 * change that list while it is being walked, so ending one empties its slot instead of erasing it,
 * and UpdatePassive closes the gaps afterwards. Loops that call into passives therefore go by
 * index and skip null slots.
 */
#include "battle/actors/core/Actor.h"
#include "battle/combat/passives/Passive.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/pools/IObjectPool.h"
#include "engine/Log.h"
#include "gamedesign/json/IJsonDataHandler.h"
#include "gamedesign/tuning/ActorConstants.h"
#include "resources/ResourceHandler.h"

void Actor::AppendPassive(Actor* caster, const PassiveID& passiveID, bool force)
{
    // Without force, a passive on an actor that can't be targeted is dropped silently, before the
    // ID is looked up.
    if (!force && !CanTarget())
        return;
    if (const PassiveData* data = GameLogicHandler::Resource().Json().FindPassiveData(passiveID)) {
        AppendPassiveData(caster, *data);
        return;
    }
    const std::string& casterName = (caster != nullptr ? caster : this)->BaseData().name;
    engine::Log::Error("<b>" + casterName + "</b> cannot find PassiveData : <b>" + std::string(passiveID.ID()) +
                       "</b>");
}

void Actor::AppendPassive(Actor* caster, std::string_view passiveID, bool force)
{
    AppendPassive(caster, PassiveID(passiveID), force);
}

void Actor::AppendPassives(Actor* caster, std::span<const PassiveID> ids, bool force)
{
    for (const PassiveID& id : ids)
        AppendPassive(caster, id, force);
}

void Actor::AppendPassives(Actor* caster, std::span<const std::string> ids, bool force)
{
    for (const std::string& id : ids)
        AppendPassive(caster, id, force);
}

void Actor::ApeendPassiveToSelf()
{
    // Forced, so the starting passives are applied even while the actor can't be targeted.
    if (!m_ignoreStartPassive)
        AppendPassives(this, m_actorConstants->passiveID, true);
}

void Actor::AppendPassiveData(Actor* caster, const PassiveData& data)
{
    // Runs before the spawn, so passives that the new one replaces are already back in the pool
    // when it asks for an instance.
    if (!ApplyOverlapRule(data))
        return;
    Passive* passive = GameLogicHandler::ObjectPool().SpawnPassive();
    if (passive == nullptr)
        return;
    const Passive::Desc desc{caster, this, &data, GameLogicHandler::Logic().GenerateUID()};
    // A delayed passive is reserved rather than initialised, but it joins the list at once and so
    // counts for later overlap checks.
    if (data.activeDelay > 0)
        passive->Reserve(desc);
    else
        passive->Init(desc);
    // Listed after Init, so searches made during Init don't find the new passive, and one appended
    // from there ends up ahead of it.
    m_passiveList.push_back(passive);
}

bool Actor::ApplyOverlapRule(const PassiveData& data)
{
    using EOverlap = PassiveData::EOverlap;
    // Override_SubType compares subtypes, so passives with different IDs can replace each other.
    // The other rules compare IDs.
    const auto isSame = [&data](const Passive& passive) {
        return data.overlap == EOverlap::Override_SubType ? passive.Data().subType == data.subType
                                                          : passive.Data().ID == data.ID;
    };
    switch (data.overlap) {
    case EOverlap::Ignore:
        return FindPassive(isSame) == nullptr;
    case EOverlap::Stack: {
        // The first append finds nothing and returns true, which spawns the passive. Later ones
        // raise the stack of that instance and return false, so no second one appears.
        Passive* present = FindPassive(isSame);
        if (present != nullptr)
            present->StackUp();
        return present == nullptr;
    }
    case EOverlap::Override_SubType:
        // A present passive with a negative duration wins over a newcomer of its subtype: one with
        // -1 stays and the new one is refused, while one with 5 is replaced below.
        if (FindPassive([&](const Passive& passive) { return isSame(passive) && passive.Data().duration < 0; }))
            return false;
        [[fallthrough]];
    case EOverlap::Override:
        // Ends all matches, not just the first. The count is taken beforehand, so passives
        // appended by a CleanUp are left alone.
        for (std::size_t i = 0, count = m_passiveList.size(); i < count; ++i) {
            if (m_passiveList[i] != nullptr && isSame(*m_passiveList[i]))
                EndPassiveAt(i);
        }
        return true;
    case EOverlap::Several:
        break;
    }
    return true;
}

void Actor::EndPassiveAt(std::size_t index)
{
    // The slot is emptied before CleanUp runs, so a nested call for the same index finds null and
    // the passive can't return to the pool twice. The pointer must not be used after
    // DespawnPassive.
    if (Passive* passive = std::exchange(m_passiveList[index], nullptr)) {
        passive->CleanUp();
        GameLogicHandler::ObjectPool().DespawnPassive(*passive);
    }
}

void Actor::UpdatePassive(float dt)
{
    // The count is fixed at the start, so passives appended during this pass get their first
    // update in the next one.
    for (std::size_t i = 0, count = m_passiveList.size(); i < count; ++i) {
        if (m_passiveList[i] != nullptr && !m_passiveList[i]->IsDone())
            m_passiveList[i]->CustomUpdate(dt);
        // The slot is read again because CustomUpdate may have ended this passive or made the
        // vector reallocate.
        if (m_passiveList[i] != nullptr && m_passiveList[i]->IsDone())
            EndPassiveAt(i);
    }
    // Erasing waits until the loop is over, as it would shift the indexes still in use.
    std::erase(m_passiveList, nullptr);
}

void Actor::CleanUpPassiveAndFunction()
{
    // Reads the size anew on each step, so passives appended by a CleanUp are ended too. The empty
    // slots remain until UpdatePassive erases them.
    for (std::size_t i = 0; i < m_passiveList.size(); ++i)
        EndPassiveAt(i);
}

void Actor::ForEachPassive(engine::FunctionRef<void(Passive&)> visit)
{
    // The visitor may append or end passives: appended ones are not visited, ended ones are
    // skipped as null.
    for (std::size_t i = 0, count = m_passiveList.size(); i < count; ++i) {
        if (m_passiveList[i] != nullptr)
            visit(*m_passiveList[i]);
    }
}

Passive* Actor::FindPassive(engine::FunctionRef<bool(const Passive&)> matches) const
{
    // Walks with iterators, so the predicate must not change the list. Finished passives still in
    // their slots are found as well; callers that want live ones test IsDone themselves.
    for (Passive* passive : m_passiveList) {
        if (passive != nullptr && matches(*passive))
            return passive;
    }
    return nullptr;
}

void Actor::SetPassiveDuration(std::string_view passiveID, float duration)
{
    ForEachPassive([&](Passive& passive) {
        if (passive.Data().ID == passiveID)
            passive.SetDuration(duration);
    });
}

void Actor::RemovePassiveIf(engine::FunctionRef<bool(const PassiveData&)> matches)
{
    // Calls Remove on the matches and leaves their slots filled; UpdatePassive ends them once they
    // report IsDone.
    ForEachPassive([matches](Passive& passive) {
        if (matches(passive.Data()))
            passive.Remove();
    });
}

void Actor::RemovePassive(std::string_view passiveID)
{
    RemovePassiveIf([passiveID](const PassiveData& data) { return data.ID == passiveID; });
}

void Actor::RemovePassive(PassiveData::EPassiveType type)
{
    RemovePassiveIf([type](const PassiveData& data) { return data.type == type; });
}

void Actor::RemovePassive(PassiveData::ESubType subType)
{
    RemovePassiveIf([subType](const PassiveData& data) { return data.subType == subType; });
}

void Actor::RemovePassives(std::span<const PassiveID> ids)
{
    for (const PassiveID& id : ids)
        RemovePassive(id.ID());
}

bool Actor::TryGetPassive(const PassiveID& id, Passive*& passive) const
{
    // The out parameter is overwritten even on failure, when it becomes null.
    passive = FindPassive([name = id.ID()](const Passive& each) { return !each.IsDone() && each.Data().ID == name; });
    return passive != nullptr;
}

bool Actor::HasPassive(const PassiveID& id) const
{
    Passive* passive = nullptr;
    return TryGetPassive(id, passive);
}

bool Actor::HasPassive(PassiveData::ESubType subType) const
{
    return FindPassive([subType](const Passive& each) { return !each.IsDone() && each.Data().subType == subType; }) !=
           nullptr;
}

bool Actor::HasPassive(PassiveData::EPassiveType type) const
{
    return FindPassive([type](const Passive& each) { return !each.IsDone() && each.Data().type == type; }) != nullptr;
}

void Actor::CheckLinkPassive(const PassiveData& linkData)
{
    ForEachPassive([&linkData](Passive& passive) { passive.CheckLinkPassive(linkData); });
}

void Actor::TryDonePassive()
{
    ForEachPassive([](Passive& passive) { passive.TryDone(); });
}

void Actor::ResumePassive()
{
    ForEachPassive([](Passive& passive) { passive.Resume(); });
}

void Actor::LockPassiveSubModuleCleanUp()
{
    ForEachPassive([](Passive& passive) { passive.LockSubModuleCleanUp(); });
}
