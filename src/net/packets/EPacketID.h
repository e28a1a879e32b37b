#pragma once

#include "engine/Enumeration.h"

namespace Ostrafell::Wirestead::NetworkCommon {

// The number that names a packet's class on the wire. Those up to MaxSystemPacketID belong to the transport itself.
ENGINE_ENUM(EPacketID, std::int32_t, "Ostrafell.Wirestead.NetworkCommon.EPacketID", None, MaxSystemPacketID = 200);

}
