#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <vector>

namespace Tarnwick::UI {

struct TutorialBinderElement
{
    std::int32_t m_tutorialGropId = 0;
    std::vector<engine::Ref<engine::SceneObject>> m_tutorialBindObjectList; // by step, from 0
};
ENGINE_RECORD(TutorialBinderElement);

// Says which objects of its screen the steps of tutorials point at. The screen registers it with the sign receiver.
class TutorialBinder : public engine::Component
{
public:
    // Registers it with the battle's sign receiver.
    void Bind();
    // Null when no element has one for that step, which counts from 0.
    engine::SceneObject* TryFindTutorialBindedObjectCanBeNull(std::int32_t groupId, std::int32_t step) const;

    std::vector<TutorialBinderElement> m_tutorialBindElementList;
};
ENGINE_RECORD(TutorialBinder);

}
