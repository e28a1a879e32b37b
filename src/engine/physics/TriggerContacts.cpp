/*
 * Tells listeners which colliders entered or left a trigger since the step before. Find lists the
 * overlapping pairs as copies, sorted by IDs; Step walks that list and the former one side by side
 * to tell known, new and ended pairs apart. What was told is kept for the next step.
 */
#include "engine/physics/TriggerContacts.h"

#include "engine/physics/Collider.h"
#include "engine/physics/ITriggerListener.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneUpdates.h"

#include <algorithm>

namespace engine {

namespace {

template <class Call>
void TellListeners(const Ref<SceneObject>& object, std::string_view hookName, Call call)
{
    // Most objects have no listener, and the others' list is a copy, since listeners may change it.
    if (!object || object->GetComponent<ITriggerListener>() == nullptr)
        return;
    for (Component* component : object->Components()) {
        auto* listener = dynamic_cast<ITriggerListener*>(component);
        // The copied list may still hold a component that an earlier listener destroyed.
        if (listener != nullptr && !component->IsDestroyed())
            CallHook(*component, hookName, [&] { call(*listener); });
    }
}

}

void TriggerContacts::Step(std::span<ColliderProxy* const> proxies, const ColliderGrid& grid)
{
    Find(proxies, grid);
    // The last step cleared m_former, so m_entered starts empty here and is filled again in order
    // of IDs.
    m_former.swap(m_entered);
    auto former = m_former.begin();
    for (const Contact& found : m_found) {
        bool isKnown = false;
        // Former pairs with lower IDs have ended. Equal IDs with another stay mean that a collider
        // went and came back, so the pair leaves and enters again. With (1, 2) and (3, 4) before
        // and only (3, 4) found, (1, 2) leaves and (3, 4) stays.
        for (; former != m_former.end() && former->IDs() <= found.IDs(); ++former) {
            isKnown = former->first.stay == found.first.stay && former->second.stay == found.second.stay;
            if (!isKnown)
                Leave(*former);
        }
        if (isKnown)
            m_entered.push_back(found);
        else
            Enter(found);
    }
    std::for_each(former, m_former.end(), &Leave);
    m_former.clear();
}

void TriggerContacts::Find(std::span<ColliderProxy* const> proxies, const ColliderGrid& grid)
{
    const auto sideOf = [](const ColliderProxy& proxy) {
        return Side{proxy.id, proxy.stay, proxy.collider, proxy.collider->Object()};
    };
    m_found.clear();
    for (const ColliderProxy* trigger : proxies) {
        if (!trigger->isTrigger)
            continue;
        grid.ForEachIn(trigger->GetBounds(), trigger->MetLayers(), [&](const ColliderProxy& other) {
            const bool isLower = other.id < trigger->id;
            // Two triggers can find each other twice, so only the one with the lower ID reports
            // the pair: of 4 and 9, 4 does.
            if ((other.isTrigger && isLower) || !trigger->Meets(other) || !Overlap(trigger->shape, other.shape))
                return;
            m_found.push_back({sideOf(isLower ? other : *trigger), sideOf(isLower ? *trigger : other)});
        });
    }
    std::ranges::sort(m_found, {}, &Contact::IDs);
}

void TriggerContacts::Enter(const Contact& contact)
{
    Collider* first = contact.first.collider.Get();
    Collider* second = contact.second.collider.Get();
    // An earlier listener may have taken one of them away: a trigger that fires once switches itself off.
    if (first == nullptr || second == nullptr || !first->IsActiveAndEnabled() || !second->IsActiveAndEnabled())
        return;
    // A pair dropped above is not remembered: it gets no exit, and counts as new if a later step
    // finds it.
    m_entered.push_back(contact);
    TellListeners(contact.first.object, "OnTriggerEnter",
                  [second](auto& listener) { listener.OnTriggerEnter(*second); });
    TellListeners(contact.second.object, "OnTriggerEnter",
                  [first](auto& listener) { listener.OnTriggerEnter(*first); });
}

void TriggerContacts::Leave(const Contact& contact)
{
    // The other collider may be gone by now, so only its ID is passed on.
    TellListeners(contact.first.object, "OnTriggerExit",
                  [&](auto& listener) { listener.OnTriggerExit(contact.second.id); });
    TellListeners(contact.second.object, "OnTriggerExit",
                  [&](auto& listener) { listener.OnTriggerExit(contact.first.id); });
}

}
