#pragma once

#include "features/stage/idle/IdleLobby.h"
#include "features/stage/idle/IdleModelBase.h"
#include "lobby/home/guides/HelpLobby.h"
#include "user/records/UserStages.h"

#include <memory>

namespace Tarnwick {
struct CellClickData;
struct IRewardParam;
}

namespace Tarnwick::UI {

// The idle reward that has grown so far: as the server has told it, and as the popup adds to it while it is open.
struct StageIdleSimplePopupUIModel : ScreenModel<UIManager::EUIType::StageIdleSimplePopupUI, IdleModelBase>
{
    struct ReachedStage
    {
        std::int32_t groupLv = 1;
        std::int32_t stepLv = 1;
        std::shared_ptr<const UserDungeonData> record = std::make_shared<UserDungeonData>();
    };

    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    void OnOpen() const { OnRunExperienceContents(EContentsType::StageIdle); }
    void OnRapid() const { OnRunTutoGuide(EContentsType::IntoQuickPatrol); }

    virtual engine::DateTime StartTime() const { return simpleState->StartTime; }
    // Of the clock that the idle time goes by.
    virtual engine::DateTime Now() const;
    // Appends the gold and experience of that much idle time to expectedRewards.
    void AddBaseReward(std::int32_t minutes);

    ReachedStage lastDungeonData;
    PureItemList expectedRewards; // the server's, or rolled by the preview: not read
    std::shared_ptr<const UserStageIdleSimpleState> simpleState;

    std::function<void()> OnRunStageIdle = Bind(&IdleLobby::OnGetStageIdle); // the claim
    std::function<void()> OnOpenRapid = Bind(&IdleLobby::OnOpenStageIdleRapid);
    std::function<void()> OnRequestRefresh = Bind(&IdleLobby::OnRefreshStageIdle);
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
    std::function<void(EHelpCenter)> TryHelpCenterOpen = Bind(HelpLobby::OpenTopic);
    std::function<void(EContentsType)> OnRunExperienceContents = Bind(&IOutGameManager::RunExperienceContents);
    std::function<void(EContentsType)> OnRunTutoGuide = Bind(&IOutGameManager::RunTutoGuide);
    std::function<void()> Refresh; // installed by the view

protected:
    void SetLastStage(IRewardParam& param) const;
};

}
