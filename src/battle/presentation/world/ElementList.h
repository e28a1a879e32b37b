#pragma once

#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/pools/IObjectPool.h"
#include "engine/scene/SceneObject.h"

#include <vector>

namespace Tarnwick::UI {

// The pooled UIObjects of one kind that the world UI has out. One that ends only hides: it stays listed until the next
// pass, and returns to its pool as it leaves the list, so that the pool never hands out one that is still listed.
template <class Element>
class ElementList
{
public:
    std::int32_t Count() const { return static_cast<std::int32_t>(m_elements.size()); }
    const std::vector<engine::Ref<Element>>& Elements() const { return m_elements; }

    // Their pool leaves them where they are, so they wait, hidden, below the root.
    static void Preload(std::string_view address, std::int32_t count, engine::Transform& root)
    {
        for (Element* element : GameLogicHandler::ObjectPool().Preload<Element>(address, count)) {
            element->Init();
            element->Object().SetParent(&root.Object(), false);
        }
    }

    // Initialised, and not yet in use. Null when the template cannot be made.
    Element* Spawn(std::string_view address, engine::Transform& root)
    {
        Element* element = GameLogicHandler::ObjectPool().Spawn<Element>(address, {}, {}, &root);
        if (element != nullptr) {
            element->Init();
            m_elements.emplace_back(element);
        }
        return element;
    }

    void Step(float dt)
    {
        for (const engine::Ref<Element>& element : m_elements) {
            if (element && element->IsUsing())
                element->CustomUpdate(dt);
            else
                Return(element);
        }
        Forget();
    }

    // Ends one at once.
    void Release(Element& element)
    {
        Return(element);
        Forget();
    }

    void ReleaseAll()
    {
        for (const engine::Ref<Element>& element : m_elements)
            Return(element);
        m_elements.clear();
    }

private:
    static void Return(const engine::Ref<Element>& element)
    {
        if (!element)
            return;
        element->CleanUp();
        GameLogicHandler::ObjectPool().Despawn(*element);
    }

    // The pool has ended the references to those that it took back.
    void Forget()
    {
        std::erase_if(m_elements, [](const engine::Ref<Element>& element) { return !element; });
    }

    std::vector<engine::Ref<Element>> m_elements;
};

}
