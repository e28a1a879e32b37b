/*
 * Describes the cheat request and its response to the engine, using one pair of packets for every
 * kind of cheat.
 */
#include "net/packets/CheatPackets.h"

namespace Tarnwick::Packet::C2GSPacketData {

ENGINE_DESCRIBE(CCheatRequest, "Tarnwick.Packet.C2GSPacketData+CCheatRequest")
{
    ENGINE_MEMBERS(CheatType, CheatParams, IsReceivePost);
}

}

namespace Tarnwick::Packet::GS2CPacketData {

ENGINE_DESCRIBE(CCheatResponse, "Tarnwick.Packet.GS2CPacketData+CCheatResponse")
{
    ENGINE_MEMBERS(ErrorCode, CheatType, CoreInfoList, EliminateEquipUIDList, OpenStageList, StageIdleInfos);
}

}
