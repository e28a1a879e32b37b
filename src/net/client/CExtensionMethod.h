#pragma once

#include "net/client/CMessage.h"

#include <string_view>

namespace Ostrafell::Wirestead::NetworkCommon::CExtensionMethod {

// The full name of the packet's class, empty for an unknown ID.
std::string_view ToName(EPacketID packetID);

// From the text form of HTTP bodies, Base64. Throw Error.
CMessage ToMessage(std::string_view text);
PacketData ToPacket(std::string_view text);

}
