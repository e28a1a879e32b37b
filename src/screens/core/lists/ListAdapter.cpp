/*
 * Finds the list view beside the adapter on the first call of View and ties its events to the
 * virtual handlers of the derived list. Later calls return the same view without subscribing
 * again.
 */
#include "screens/core/lists/ListAdapter.h"

#include "engine/Error.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ListAdapter, "Tarnwick.UI.ListAdapter")
{
    record.Base<engine::Component>();
}

engine::ListView& ListAdapter::View()
{
    if (m_view)
        return *m_view;
    m_view = GetComponent<engine::ListView>();
    // The member stays null after the throw, so a later call searches again.
    if (!m_view)
        throw engine::Error("The object " + Object().Name() + " has no list");
    using engine::ListHolder;
    // The handlers capture this adapter; their subscriptions are kept in it.
    m_subscriptions.push_back(m_view->Created().Subscribe([this](ListHolder& holder) { OnHolderCreated(holder); }));
    m_subscriptions.push_back(m_view->Filled().Subscribe([this](ListHolder& holder) { OnHolderFilled(holder); }));
    m_subscriptions.push_back(m_view->Hidden().Subscribe([this](ListHolder& holder) { OnHolderHidden(holder); }));
    m_subscriptions.push_back(m_view->GroupFilled().Subscribe([this](ListHolder& group) { OnGroupFilled(group); }));
    m_subscriptions.push_back(m_view->SizesAsked().Subscribe(std::bind_front(&ListAdapter::SizeLines, this)));
    return *m_view;
}

void ListAdapter::SizeLines(engine::EListChange change, std::int32_t first, std::int32_t count)
{
    // Removed lines have no size left to set.
    if (change == engine::EListChange::Remove)
        return;
    for (std::int32_t line = first; line < first + count; ++line) {
        if (const float size = SizeOf(line); size > 0)
            m_view->Resize(line, size);
    }
}

}
