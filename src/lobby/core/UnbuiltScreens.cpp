#include "lobby/core/UnbuiltScreens.h"

#include <algorithm>
#include <iterator>
#include <utility>

namespace Tarnwick {

namespace {

// One that is built leaves its row.
constexpr std::pair<LobbySubUI, std::string_view> UnbuiltSubScreens[] = {
    {LobbySubUI::PinBall, "Events"},
};

}

std::string_view UnbuiltFeature(LobbySubUI subScreen)
{
    const auto* found =
        std::ranges::find(UnbuiltSubScreens, subScreen, &std::pair<LobbySubUI, std::string_view>::first);
    return found != std::end(UnbuiltSubScreens) ? found->second : std::string_view();
}

}
