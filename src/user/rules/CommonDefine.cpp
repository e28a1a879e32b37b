/*
 * Keeps the server group in one global value; callers get a copy, so they must ask again after a
 * change.
 */
#include "user/rules/CommonDefine.h"

#include "engine/Global.h"

namespace Tarnwick::CommonDefine {
namespace {

using Ostrafell::Wirestead::NetworkCommon::EServerGroupType;

struct Assignment
{
    EServerGroupType group = EServerGroupType::Release;
};

engine::Global<Assignment> assignment;

}

EServerGroupType ServerGroup()
{
    return assignment->group;
}

void SetServerGroup(EServerGroupType group)
{
    assignment->group = group;
}

}
