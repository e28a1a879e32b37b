/*
 * Holds the state and the callbacks of the mail list and of the single mail. The bound callbacks
 * lead from the views to the lobby, and ForceUpdate leads the other way, so that an answer from
 * the server can redraw an open view.
 */
#pragma once

#include "features/mail/MailLobby.h"
#include "lobby/core/ScreenModel.h"

#include <vector>

namespace Tarnwick {
struct CellClickData;
}

namespace Tarnwick::UI {

struct MailPopupUIModel : ScreenModel<UIManager::EUIType::MailPopupUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    // Shares the records with the player's data: a changed mark shows through at once, while an
    // added or deleted mail appears only after the next Read.
    std::vector<std::shared_ptr<const UserMailData>> mailDatas; // expired ones, too
    std::function<void(const std::shared_ptr<const UserMailData>&)> TryOpenMailDetail =
        Bind(&MailLobby::OpenMailDetailUI);
    std::function<void()> OnReceiveAllMail = Bind(&MailLobby::OnReceiveAllMail);
    std::function<void()> OnRemoveAllMail = Bind(&MailLobby::OnRemoveAllMail);
    // Empty until the view's InitOpenState has run; a std::function called while empty throws.
    std::function<void()> ForceUpdate; // installed by the view
};

struct MailDetailPopupUIModel : ScreenModel<UIManager::EUIType::MailDetailPopupUI>
{
    using ScreenModel::ScreenModel;

    std::shared_ptr<const UserMailData> MailData; // the player's own record: it follows the server's marks
    std::function<void(std::int64_t mailUID)> OnReadMail = Bind(&MailLobby::OnReadMail);
    std::function<void(std::int64_t mailUID)> OnRewardMail = Bind(&MailLobby::OnRewardMail);
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
    std::function<void()> ForceUpdate; // installed by the view
};

}
