#include "lobby/core/UnbuiltScreens.h"

#include <algorithm>
#include <iterator>
#include <utility>

namespace Tarnwick {

namespace {

using EUIType = UIManager::EUIType;

// clang-format off
// A screen that is built leaves its row.
constexpr std::pair<EUIType, std::string_view> UnbuiltScreens[] = {
    {EUIType::GoodsInventoryUI, "Events"},
};

constexpr std::pair<LobbySubUI, std::string_view> UnbuiltSubScreens[] = {
    {LobbySubUI::PinBall, "Events"},
};
// clang-format on

template <class Rows, class Key>
std::string_view FeatureOf(const Rows& rows, Key key)
{
    const auto* found = std::ranges::find(rows, key, &std::ranges::range_value_t<Rows>::first);
    return found != std::end(rows) ? found->second : std::string_view();
}

}

std::string_view UnbuiltFeature(EUIType screen)
{
    return FeatureOf(UnbuiltScreens, screen);
}

std::string_view UnbuiltFeature(LobbySubUI subScreen)
{
    return FeatureOf(UnbuiltSubScreens, subScreen);
}

}
