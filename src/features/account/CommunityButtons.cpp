/*
 * Shows the community buttons that suit the player's language and reports a click with its place.
 * The caller decides what a click does.
 */
#include "features/account/CommunityButtons.h"

#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/widgets/WidgetParts.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(CommunityButtons, "Tarnwick.UI.CommunityButtons")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_buttons);
}

namespace {

// Languages without a case of their own get Twitter, Discord and Instagram.
std::vector<CommunityPlace> PlacesFor(ELaunguageType language)
{
    using enum CommunityPlace;
    switch (language) {
    case ELaunguageType::KR:
        return {NaverLounge};
    case ELaunguageType::JP:
        return {Twitter, Youtube};
    case ELaunguageType::CN1:
    case ELaunguageType::CN2:
        return {Discord, Facebook};
    default:
        return {Twitter, Discord, Instagram};
    }
}

}

void CommunityButtons::Open(std::function<void(CommunityPlace)> showCommunity)
{
    const std::vector<CommunityPlace> places = PlacesFor(ResourceHandler::Instance()->Text().GetLocale());
    // Drops the clicks of an earlier Open, so that one tap does not report twice.
    m_clicks.clear();
    for (const auto& [place, button] : m_buttons) {
        // In Japanese the list is Twitter and Youtube, so Discord counts 0 and is hidden. Hidden
        // buttons are subscribed too.
        SetShown(button, std::ranges::count(places, place) > 0);
        m_clicks.push_back(button->Clicked().Subscribe([place, showCommunity] { showCommunity(place); }));
    }
}

}
