#include "server/Operation.h"

namespace LocalServer {

std::span<const Operation> BossChallengeOperations()
{
    return {};
}

}
