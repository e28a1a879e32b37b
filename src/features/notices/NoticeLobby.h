#pragma once

#include "lobby/core/LobbyFeature.h"
#include "lobby/home/side/ENoticeSubUI.h"

#include <memory>

namespace Tarnwick {

namespace UI {
struct NoticePopupUIModel;
}

class NoticeLobby final : public LobbyFeature
{
public:
    static constexpr std::int32_t NoTarget = -1;

    explicit NoticeLobby(OutGameManager& lobby);

    // A target is the ID of a notice that opens unfolded.
    void OnNoticePopup(ENoticeSubUI tab, std::int32_t targetNoticeID);
    // In the popup queue, at the first login of a day.
    void QueueDailyNotice();
    void RegisterOpenedNotice(std::int32_t noticeID);
    void RegisterOpening();

private:
    // Also looks for new notices, which the next opening shows.
    std::shared_ptr<UI::NoticePopupUIModel> MakeModel(ENoticeSubUI tab, std::int32_t targetNoticeID);
};

}
