#pragma once

#include "features/league/LeagueLobby.h"
#include "lobby/core/ScreenModel.h"
#include "screens/core/ETextViewType.h"
#include "screens/widgets/WidgetParts.h"
#include "user/records/HeldRecords.h"
#include "user/records/UserBossChallenge.h"

#include <memory>
#include <optional>

namespace Tarnwick {
struct CellClickData;
struct UserItemKeyData;
}

namespace Tarnwick::UI {

// What the two popups about a new standing have in common.
struct LeagueNewsModel : ScreenModelBase
{
    using ScreenModelBase::ScreenModelBase;

    void Read(const IUserHandler& player) override;
    void TryClose() override
    {
        OnClose(UIType());
        CallIfSet(OnCloseCallback);
    }

    std::optional<UserBossChallengeParticipationData> userBossChallengeParticipationData;
    std::function<void()> OnCloseCallback; // may be empty
};

// The player has entered a season.
struct BossChallengeSeasonAlertUIModel : ScreenModel<UIManager::EUIType::BossChallengeSeasonAlertUI, LeagueNewsModel>
{
    using ScreenModel::ScreenModel;
};

// A round has begun, in the tier that the last one has brought.
struct BossChallengeTierPromotionUIModel
    : ScreenModel<UIManager::EUIType::BossChallengeTierPromotionUI, LeagueNewsModel>
{
    using ScreenModel::ScreenModel;

    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
};

// The rewards of the player's best battle once more, for keys.
struct BossChallengeQuickRaidUIModel : ScreenModel<UIManager::EUIType::BossChallengeQuickRaidUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;

    std::shared_ptr<const HeldRecords<std::int32_t, UserItemKeyData>> userItemKeyData; // live
    std::optional<UserBossChallengeRoundRecordData> userBossChallengeRoundRecordData;
    std::function<void(std::int32_t dungeonID)> TryBossChallengeQuickRaid =
        Bind(&LeagueLobby::TryBossChallengeQuickRaid);
    std::function<void(std::string_view key)> PopupToastLocal = Bind(&IOutGameManager::PopupToastLocal);
    std::function<void(std::string_view title, std::string_view text, std::function<void()> ok,
                       std::function<void()> cancel, ETextViewType)>
        PopupOnlyOk = Bind(&IOutGameManager::PopupOnlyOk);
    std::function<void()> ResultSweepBossChallenge; // installed by the view
};

}
