/*
 * Looks up packet names and turns Base64 text into messages and packets.
 */
#include "net/client/CExtensionMethod.h"

#include "engine/Error.h"
#include "engine/formats/Base64.h"

namespace Ostrafell::Wirestead::NetworkCommon::CExtensionMethod {

std::string_view ToName(EPacketID packetID)
{
    const CPacketMeta* meta = nullptr;
    return CPacketMethodManager::TryFindPacketMeta(packetID, meta) ? meta->Name() : std::string_view();
}

CMessage ToMessage(std::string_view text)
{
    const auto datas = engine::FromBase64(text);
    if (!datas)
        throw engine::Error("A message is not in Base64");
    return CMessage(*datas);
}

PacketData ToPacket(std::string_view text)
{
    // Two decodings in a row: Base64 to the envelope, then the envelope's body to the packet.
    // Either may throw.
    return ToMessage(text).ToPacketData();
}

}
