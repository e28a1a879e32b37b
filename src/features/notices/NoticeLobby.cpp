/*
 * Opens the notice popup, at once or through the queue, and records what the player has seen of
 * it. Both ways, and the screen's own factory, go through MakeModel, which first asks for a reload
 * of the notices and then sets the tab and target that the popup reads when it opens.
 */
#include "features/notices/NoticeLobby.h"

#include "engine/Clock.h"
#include "features/notices/NoticeMaster.h"
#include "features/notices/NoticePopupUIModel.h"
#include "lobby/core/OutGameManager.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "services/store/ILocalDB.h"

namespace Tarnwick {

using UI::NoticePopupUIModel;

NoticeLobby::NoticeLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    // Used when the screen is opened without a ready model: it starts on the events, with nothing
    // unfolded.
    lobby.AddScreen(NoticePopupUIModel::Screen, [this] { return MakeModel(ENoticeSubUI::Event, NoTarget); });
}

std::shared_ptr<NoticePopupUIModel> NoticeLobby::MakeModel(ENoticeSubUI tab, std::int32_t targetNoticeID)
{
    Master<NoticeMaster>().ReloadNotice(ResourceHandler::Instance()->Text().GetLocale());
    const auto model = Lobby().NewModel<NoticePopupUIModel>();
    model->InitSubUI = tab;
    model->InitTargetNoticeID = targetNoticeID;
    return model;
}

void NoticeLobby::OnNoticePopup(ENoticeSubUI tab, std::int32_t targetNoticeID)
{
    Lobby().OpenUI(NoticePopupUIModel::Screen, MakeModel(tab, targetNoticeID));
}

void NoticeLobby::QueueDailyNotice()
{
    Lobby().RegisterOpenQueueingUI(NoticePopupUIModel::Screen, MakeModel(ENoticeSubUI::Event, NoTarget));
}

void NoticeLobby::RegisterOpenedNotice(std::int32_t noticeID)
{
    // Stored before the refresh, so that the side notices are worked out with this one already
    // counted as opened.
    Local().RegisterOpenedNotice(noticeID);
    Lobby().RefreshSideNotices();
}

void NoticeLobby::RegisterOpening()
{
    Local().RegisterRecentTimeOpenNotice(engine::Clock::ToLocal(engine::Clock::UtcNow()));
}

}
