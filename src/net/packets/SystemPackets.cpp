/*
 * Describes the bulk answer, whose single member is a list of byte buffers.
 */
#include "net/packets/SystemPackets.h"

namespace Ostrafell::Wirestead::NetworkCommon::S2CSystemPacketData {

ENGINE_DESCRIBE(CBulkMessageResponse, "Ostrafell.Wirestead.NetworkCommon.S2CSystemPacketData+CBulkMessageResponse")
{
    ENGINE_MEMBERS(BulkMessageDataList);
}

}
