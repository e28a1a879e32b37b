/*
 * Links the mail screens with MailMaster. The models' callbacks come in here and go on as orders,
 * and the Result methods carry the server's answers back by refreshing the screens through their
 * ForceUpdate.
 */
#include "features/mail/MailLobby.h"

#include "features/mail/MailMaster.h"
#include "features/mail/MailModels.h"
#include "lobby/core/OutGameManager.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

using UI::MailDetailPopupUIModel;
using UI::MailPopupUIModel;

MailLobby::MailLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<MailPopupUIModel>();
    lobby.AddScreen<MailDetailPopupUIModel>();
}

void MailLobby::OnMailPopup()
{
    Lobby().OpenUI(MailPopupUIModel::Screen);
}

void MailLobby::OpenMailDetailUI(const std::shared_ptr<const UserMailData>& mail)
{
    const auto model = Lobby().NewModel<MailDetailPopupUIModel>();
    // The record must be in the model before OpenUI, because the view reads it without a null test
    // as it opens.
    model->MailData = mail;
    Lobby().OpenUI(model->UIType(), model);
}

void MailLobby::OnReadMail(std::int64_t mailUID)
{
    const auto mails = User().GetMails();
    const auto mail = mails->find(mailUID);
    // The detail popup calls this at every refresh. The test for IsRead keeps that from sending an
    // order each time, and a mail that is no longer in the player's record sends none.
    if (mail != mails->end() && !mail->second->IsRead)
        Master<MailMaster>().TryReadMail(mailUID);
}

void MailLobby::OnRewardMail(std::int64_t mailUID)
{
    Master<MailMaster>().TryRewardMailOne(mailUID);
}

void MailLobby::OnReceiveAllMail()
{
    Master<MailMaster>().TryRewardMailAll();
}

void MailLobby::OnRemoveAllMail()
{
    Master<MailMaster>().TryDeleteMailAll();
}

void MailLobby::ResultMailReward(const PureItemList& rewards)
{
    Lobby().ResultRewardList(rewards);
    Lobby().UpdateCurrency();
    Lobby().Refresh(&MailPopupUIModel::ForceUpdate);
    Lobby().Refresh(&MailDetailPopupUIModel::ForceUpdate);
    Lobby().UpdateLobbyStageState();
}

void MailLobby::ResultMailRead()
{
    // The detail popup is left out: its own Refresh calls OnReadMail, the very call that led here.
    Lobby().Refresh(&MailPopupUIModel::ForceUpdate);
    Lobby().UpdateLobbyStageState();
}

void MailLobby::ResultMailDelete()
{
    Lobby().Refresh(&MailPopupUIModel::ForceUpdate);
}

}
