/*
 * Tells the front end and the client which group of servers is meant.
 */
#pragma once

#include "engine/Enumeration.h"

namespace Ostrafell::Wirestead::NetworkCommon {

ENGINE_ENUM(EServerGroupType, std::uint8_t, "Ostrafell.Wirestead.NetworkCommon.EServerGroupType", None, Dev, QA, Review,
            Release, TestBed);

}
