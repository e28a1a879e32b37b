#include "features/account/AccountLobby.h"

#include "engine/Device.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "user/convert/StringKey.h"

#include <array>

namespace Tarnwick {

void AccountLobby::ShowCommunity(CommunityPlace place)
{
    using namespace StringKey::URL;
    constexpr std::array Pages{Twitter::GetCommunityURL,  Discord::GetCommunityURL, Instagram::GetCommunityURL,
                               Facebook::GetCommunityURL, YouTube::GetCommunityURL, NaverLounge::GetCommunityURL};
    const ELaunguageType language = ResourceHandler::Instance()->Text().GetLocale();
    engine::Device::OpenAddress(std::string(Pages.at(static_cast<std::size_t>(place))(language)));
}

}
