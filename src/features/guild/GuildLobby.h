#pragma once

#include "lobby/core/LobbyFeature.h"
#include "resources/ELaunguageType.h"

#include <cstdint>
#include <functional>
#include <string>

namespace Tarnwick {

class GuildLobby final : public LobbyFeature
{
public:
    explicit GuildLobby(OutGameManager& lobby);

    // Each time the lobby wakes.
    void TryGuildInfoRequest();
    // What is known serves for a minute, unless the new state is wanted at once.
    void TryGuildBundleRequest(bool isForce);
    void ResultGuildBundleInfo(bool pointRequest);

    // The small popups start from what is chosen now, and answer with the player's choice.
    void OpenGuildSelectEmblemPopup(std::int32_t emblemID, std::int32_t emblemBGID,
                                    std::function<void(std::int32_t emblemID, std::int32_t emblemBGID)> select);
    // While the guild is being founded its name costs nothing.
    void OpenGuildSettingTitlePopup(const std::string& name, bool isCreate,
                                    std::function<void(const std::string&)> select);
    void OpenGuildSettingNoticePopup(const std::string& notice, std::function<void(const std::string&)> select);
    void OpenGuildSettingLanguagePopup(ELaunguageType current, std::function<void(ELaunguageType)> select);
    void OpenGuildBenefitPopupUI(std::int32_t guildLv);
    void OpenGuildGuidePopup();
};

}
