/*
 * Supplies the name string and ordered member list for CPostInfo.
 */
#include "net/packets/MailRecords.h"

namespace Tarnwick::Shared {

ENGINE_DESCRIBE(CPostInfo, "Tarnwick.Shared.CPostInfo")
{
    ENGINE_MEMBERS(PostID, PostType, Title, Message, IsRead, IsRewarded, ExpiredTime, RewardInfo);
}

}
