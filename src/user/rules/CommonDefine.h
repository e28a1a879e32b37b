#pragma once

#include "net/client/EServerGroupType.h"

namespace Tarnwick::CommonDefine {

// The server environment that the front end assigned; Release until then. For Review, contents open earlier.
Ostrafell::Wirestead::NetworkCommon::EServerGroupType ServerGroup();
void SetServerGroup(Ostrafell::Wirestead::NetworkCommon::EServerGroupType group);

}
