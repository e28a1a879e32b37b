/*
 * Supplies the name strings and member lists for the mail messages of MailPackets.h, requests
 * first and then the notification and responses. Member order follows the header, and the header
 * and this list must be edited together when a field is added.
 */
#include "net/packets/MailPackets.h"

namespace Tarnwick::Packet::C2GSPacketData {

ENGINE_DESCRIBE(CReceivePostRewardRequest, "Tarnwick.Packet.C2GSPacketData+CReceivePostRewardRequest")
{
    ENGINE_MEMBERS(IsAll, PostID);
}

ENGINE_DESCRIBE(CReadPostRequest, "Tarnwick.Packet.C2GSPacketData+CReadPostRequest")
{
    ENGINE_MEMBERS(PostIDList);
}

ENGINE_DESCRIBE(CDeletePostRequest, "Tarnwick.Packet.C2GSPacketData+CDeletePostRequest")
{
    ENGINE_MEMBERS(PostIDList);
}

// The body is empty because the struct has no fields; the message is told apart by its type name
// alone.
ENGINE_DESCRIBE(CRefreshPostRequest, "Tarnwick.Packet.C2GSPacketData+CRefreshPostRequest") {}

}

namespace Tarnwick::Packet::GS2CPacketData {

ENGINE_DESCRIBE(CNotifyPostInfo, "Tarnwick.Packet.GS2CPacketData+CNotifyPostInfo")
{
    // Whole mail records sit beside bare IDs of the mails to delete, so the two lists need
    // separate handling.
    ENGINE_MEMBERS(PostList, DeletePostIDList);
}

ENGINE_DESCRIBE(CReceivePostRewardResponse, "Tarnwick.Packet.GS2CPacketData+CReceivePostRewardResponse")
{
    ENGINE_MEMBERS(ErrorCode, RewardList);
}

ENGINE_DESCRIBE(CReadPostResponse, "Tarnwick.Packet.GS2CPacketData+CReadPostResponse")
{
    ENGINE_MEMBERS(ErrorCode);
}

ENGINE_DESCRIBE(CDeletePostResponse, "Tarnwick.Packet.GS2CPacketData+CDeletePostResponse")
{
    ENGINE_MEMBERS(ErrorCode);
}

ENGINE_DESCRIBE(CRefreshPostResponse, "Tarnwick.Packet.GS2CPacketData+CRefreshPostResponse")
{
    ENGINE_MEMBERS(ErrorCode);
}

}
