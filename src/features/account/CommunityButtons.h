#pragma once

#include "features/account/CommunityPlace.h"
#include "kit/core/AuthoredDictionary.h"
#include "screens/core/controls/OxButton.h"

#include <functional>
#include <vector>

namespace Tarnwick::UI {

// A button for each community that there is in the player's language.
class CommunityButtons : public engine::Component
{
public:
    void Open(std::function<void(CommunityPlace)> showCommunity);

private:
    ENGINE_DESCRIBES_PRIVATE(CommunityButtons);

    CorvexSDK::AuthoredDictionary<CommunityPlace, engine::Ref<CorvexSDK::Legacy::UI::OxButton>> m_buttons;
    std::vector<engine::Subscription> m_clicks;
};
ENGINE_RECORD(CommunityButtons);

}
