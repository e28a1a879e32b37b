#pragma once

#include "resources/ResourceHandler.h"

namespace Tarnwick {

// The look-ups of design rows.
inline const IUtilFunction& Design()
{
    return ResourceHandler::Instance()->UtilFunction();
}

}
