#pragma once

#include "lobby/core/LobbyFeature.h"
#include "net/packets/GuildRecords.h"
#include "resources/ELaunguageType.h"

#include <cstdint>
#include <functional>
#include <string>

namespace Tarnwick {

// What a guild's leader decides: its settings, and who does what in it.
class GuildSettingLobby final : public LobbyFeature
{
public:
    explicit GuildSettingLobby(OutGameManager& lobby);

    // To found a guild, or to change one's own.
    void OpenGuildSettingPopup(bool isCreate);
    // The guild has its new name.
    void ShowName(const std::string& name);

    // The small popups start from what is chosen now, and answer with the player's choice.
    void OpenGuildSelectEmblemPopup(std::int32_t emblemID, std::int32_t emblemBGID,
                                    std::function<void(std::int32_t emblemID, std::int32_t emblemBGID)> select);
    // While the guild is being founded its name costs nothing.
    void OpenGuildSettingTitlePopup(const std::string& name, bool isCreate,
                                    std::function<void(const std::string&)> select);
    void OpenGuildSettingNoticePopup(const std::string& notice, std::function<void(const std::string&)> select);
    void OpenGuildSettingLanguagePopup(ELaunguageType current, std::function<void(ELaunguageType)> select);

    // Both ask the player before they do it.
    void OnClickKick(const Shared::CGuildMemberInfo& member);
    void OnClickClass(const Shared::CGuildMemberInfo& member, Shared::EGuildMemberClass memberClass);
};

}
