#include "server/Operation.h"

namespace LocalServer {

using namespace Tarnwick;
using namespace Tarnwick::Packet;

namespace {

// No points are to be had here. The refusal says what was asked, or the client would not know which order it ends.
EErrorCode RefusePassPoints(Turn&, const Request::CChargeBattlePassPointRequest& request,
                            Answer::CChargeBattlePassPointResponse& answer)
{
    answer.IsAdView = request.IsAdView;
    return EErrorCode::REQUEST_PARAMETER_ERROR;
}

}

std::span<const Operation> PassOperations()
{
    static constexpr Operation operations[] = {On<&RefusePassPoints>()};
    return operations;
}

}
