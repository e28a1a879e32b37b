/*
 * Keeps the throw for empty references out of the Ref template.
 */
#include "engine/Ref.h"

#include "engine/Error.h"

namespace engine::detail {

void FailOnNone()
{
    throw Error("A reference is used that has no target, or whose target was destroyed");
}

}
