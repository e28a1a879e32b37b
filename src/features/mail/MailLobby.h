#pragma once

#include "lobby/core/LobbyFeature.h"
#include "resources/items/PureItemData.h"

#include <memory>

namespace Tarnwick {

struct UserMailData;

class MailLobby final : public LobbyFeature
{
public:
    explicit MailLobby(OutGameManager& lobby);

    void OnMailPopup();
    // The popup keeps the record, also when the server has deleted the mail.
    void OpenMailDetailUI(const std::shared_ptr<const UserMailData>& mail);
    // Only the first opening tells the server.
    void OnReadMail(std::int64_t mailUID);
    void OnRewardMail(std::int64_t mailUID);
    void OnReceiveAllMail();
    void OnRemoveAllMail();

    void ResultMailReward(const PureItemList& rewards);
    void ResultMailRead();
    void ResultMailDelete();
};

}
