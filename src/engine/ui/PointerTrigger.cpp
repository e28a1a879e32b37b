/*
 * Describes the trigger's four lists of operation calls, on top of what Element describes.
 */
#include "engine/ui/PointerTrigger.h"

namespace engine {

ENGINE_DESCRIBE(PointerTrigger, "engine.PointerTrigger")
{
    record.Base<Element>();
    ENGINE_MEMBER_AS(m_onPress, "onPress");
    ENGINE_MEMBER_AS(m_onDrag, "onDrag");
    ENGINE_MEMBER_AS(m_onRelease, "onRelease");
    ENGINE_MEMBER_AS(m_onClick, "onClick");
}

}
