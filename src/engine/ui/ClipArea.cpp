/*
 * Describes the clip area as an element without members of its own.
 */
#include "engine/ui/ClipArea.h"

namespace engine {

ENGINE_DESCRIBE(ClipArea, "engine.ClipArea")
{
    record.Base<Element>();
}

}
