#pragma once

#include "engine/Event.h"
#include "engine/ui/lists/ListView.h"

#include <functional>
#include <vector>

namespace Tarnwick::UI {

// What SlotList and SlotGrid share whatever their entries are: a component beside an engine::ListView that answers its
// events. It works before its object was ever active.
class ListAdapter : public engine::Component
{
public:
    // For scrolling, dragging and measures.
    engine::ListView& View();

protected:
    // For a widget, which gets its actions once: calls a copy of what the list's member holds at that moment, if
    // anything.
    template <class... Arguments>
    static std::function<void(Arguments...)> Relay(const std::function<void(Arguments...)>& member)
    {
        return [&member](Arguments... arguments) {
            if (const std::function<void(Arguments...)> action = member)
                action(std::forward<Arguments>(arguments)...);
        };
    }

    virtual void OnHolderCreated(engine::ListHolder& holder) = 0;
    virtual void OnHolderFilled(engine::ListHolder& holder) = 0;
    virtual void OnHolderHidden(engine::ListHolder& holder) = 0;
    // Of a grid, after its cells.
    virtual void OnGroupFilled([[maybe_unused]] engine::ListHolder& group) {}
    // For each line that a change of the entries has brought: its size along the list, or 0 for the default.
    virtual float SizeOf([[maybe_unused]] std::int32_t line) const { return 0; }

private:
    void SizeLines(engine::EListChange change, std::int32_t first, std::int32_t count);

    engine::Ref<engine::ListView> m_view;
    std::vector<engine::Subscription> m_subscriptions;
};
ENGINE_RECORD(ListAdapter);

}
