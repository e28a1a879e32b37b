#include "battle/presentation/tutorial/TutorialBinder.h"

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

}
