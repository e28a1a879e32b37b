#pragma once

#include "features/events/core/EventUserInfos.h"
#include "features/events/hub/EventPageModel.h"
#include "features/events/luckydraw/LuckyDrawLobby.h"
#include "gamedesign/tables/EventLuckyDrawTable.h"
#include "lobby/home/guides/HelpLobby.h"
#include "screens/core/CellContentsData.h"
#include "services/store/EventLuckyDrawLocalData.h"
#include "user/records/UserQuests.h"

namespace Tarnwick {
class ICheckItemEnough;
}

namespace Tarnwick::UI {

// The board of a lucky draw, and the points that its draws earn.
struct EventLuckyDrawUIModel : EventPageModel<UIManager::EUIType::EventLuckyDrawUI, EventLuckyDrawUserInfo>
{
    using EventPageModel::EventPageModel;

    void Read(const IUserHandler& player) override;
    std::string TemplateName() const override { return Row().templateName; }
    const EventLuckyDrawTable& Row() const { return Event().eventLuckyDrawTable; }
    // The hub turns to the event, and does not only draw it anew.
    bool IsOpen() const { return RefreshType == EEventType::None; }
    // Both are kept for the next time too.
    void TryRegisterCgSkip(bool isSkipped);
    void TryRegisterGuideShown();

    EventLuckyDrawLocalData LuckyDrawLocalData;
    UserPointStepData PointStep;
    std::shared_ptr<const ICheckItemEnough> CheckItemEnough;

    std::function<bool()> CanDraw = Bind(&LuckyDrawLobby::CanDraw);
    std::function<void(std::int32_t eventID, std::int32_t place)> OnPlayLukcyDrawOnce =
        Bind(&LuckyDrawLobby::TryPlayLuckyDrawOnce);
    std::function<void(std::int32_t eventID)> OnUseMultipleItem = Bind(&LuckyDrawLobby::OnMultipleUseItemWhenLuckyDraw);
    std::function<void(std::int32_t eventID)> OnEventLuckyDrawProbabilityNoticeUI =
        Bind(&LuckyDrawLobby::OnEventLuckyDrawProbabilityNoticeUI);
    std::function<void(std::int32_t pointID)> OnRewardEventGameProgress =
        Bind(&LuckyDrawLobby::TryRewardEventGameProgress);
    std::function<void(std::int32_t eventID)> FitBoard = Bind(&LuckyDrawLobby::FitBoard);
    std::function<void(std::int32_t helpID)> OnHelpCenter = Bind(HelpLobby::OpenRow);
    std::function<IOutGameManager::TouchBlock(std::int32_t sortingOrder)> BlockTouches =
        Bind(&IOutGameManager::BlockTouches);
    std::function<void(EItemExperienceGuide, const CellContentsData&)> registerItemExperienceCellGuide =
        Bind(&IOutGameManager::RegisterItemExperienceGuideCellData);
    std::function<void(EItemExperienceGuide)> unRegisterItemExperienceCellGuide =
        Bind(&IOutGameManager::UnRegisterItemExperienceGuideCellData);
    std::function<void(bool)> RegisterCgSkip;
    std::function<void(bool)> RegisterGuideShown;

    // Installed by the view: the tile shows what it gave, for the seconds that are returned. Null: the draw has failed,
    // and the tile is covered again.
    std::function<float(const CDrawResult*)> ResponseReaction;
};

}
