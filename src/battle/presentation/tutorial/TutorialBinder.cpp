/*
 * Registers a screen's tutorial objects with the running battle, if there is one, and looks them
 * up by group and step.
 */
#include "battle/presentation/tutorial/TutorialBinder.h"

#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/tutorial/SituationSignReceiver.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(TutorialBinderElement, "Tarnwick.UI.TutorialBinderElement")
{
    ENGINE_MEMBERS(m_tutorialGropId, m_tutorialBindObjectList);
}

ENGINE_DESCRIBE(TutorialBinder, "Tarnwick.UI.TutorialBinder")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_tutorialBindElementList);
}

void TutorialBinder::Bind()
{
    if (GameLogicHandler::HasLogic())
        GameLogicHandler::SituationSignReceiver().BindTutorialObjects(*this);
}

engine::SceneObject* TutorialBinder::TryFindTutorialBindedObjectCanBeNull(std::int32_t groupId, std::int32_t step) const
{
    for (const TutorialBinderElement& element : m_tutorialBindElementList) {
        const auto& objects = element.m_tutorialBindObjectList;
        // Three objects answer steps 0 to 2. A step out of range or an empty reference does not
        // end the search: a later element of the same group may still have the object.
        if (element.m_tutorialGropId == groupId && step >= 0 && step < std::ssize(objects) && objects[step])
            return objects[step].Get();
    }
    return nullptr;
}

}
