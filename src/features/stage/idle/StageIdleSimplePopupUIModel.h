#pragma once

#include "features/stage/idle/IdleModelBase.h"
#include "gamedesign/tables/HelpCenterTable.h"
#include "resources/items/PureItemData.h"
#include "user/records/UserStages.h"

#include <memory>

namespace Tarnwick {
struct CellClickData;
struct IRewardParam;
}

namespace Tarnwick::UI {

// The idle reward that has grown so far: as the server has told it, and as the popup adds to it while it is open.
struct StageIdleSimplePopupUIModel : IdleModelBase
{
    struct ReachedStage
    {
        std::int32_t groupLv = 1;
        std::int32_t stepLv = 1;
        std::shared_ptr<const UserDungeonData> record = std::make_shared<UserDungeonData>();
    };

    explicit StageIdleSimplePopupUIModel(IOutGameManager& manager);

    UIManager::EUIType UIType() const override { return UIManager::EUIType::StageIdleSimplePopupUI; }
    void OnOpen() const { OnRunExperienceContents(EContentsType::StageIdle); }
    void OnRapid() const { OnRunTutoGuide(EContentsType::IntoQuickPatrol); }

    virtual engine::DateTime StartTime() const { return simpleState->StartTime; }
    // Of the clock that the idle time goes by.
    virtual engine::DateTime Now() const;
    // Appends the gold and experience of that much idle time to expectedRewards.
    void AddBaseReward(std::int32_t minutes);

    ReachedStage lastDungeonData;
    PureItemList expectedRewards;
    std::shared_ptr<const UserStageIdleSimpleState> simpleState;

    std::function<void()> OnRunStageIdle; // the claim
    std::function<void()> OnOpenRapid;
    std::function<void()> OnRequestRefresh;
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell;
    std::function<void(EHelpCenter)> TryHelpCenterOpen;
    std::function<void(EContentsType)> OnRunExperienceContents;
    std::function<void(EContentsType)> OnRunTutoGuide;
    std::function<void()> Refresh; // installed by the view

protected:
    void SetLastStage(IRewardParam& param) const;
};

}
