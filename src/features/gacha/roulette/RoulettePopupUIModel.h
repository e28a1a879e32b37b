#pragma once

#include "engine/OrderedMap.h"
#include "features/events/core/EventLobby.h"
#include "features/gacha/roulette/NextSpin.h"
#include "features/gacha/roulette/RouletteLobby.h"
#include "gamedesign/tables/EContentsType.h"
#include "lobby/core/ScreenModel.h"
#include "lobby/home/guides/HelpLobby.h"
#include "screens/widgets/items/ItemClicks.h"

namespace Tarnwick {

class ICheckItemEnough;

}

namespace Tarnwick::UI {

// The wheel of the running roulette event of one kind.
struct RoulettePopupUIModel : ScreenModelBase
{
    using ScreenModelBase::ScreenModelBase;

    virtual EEventType EventType() const = 0;
    void Read(const IUserHandler& player) override;
    // Not while the wheel turns, or its results are being shown.
    void TryClose() override
    {
        if (!IsShowingResult || !IsShowingResult())
            Leave();
    }
    virtual void Leave() { ScreenModelBase::TryClose(); }

    std::shared_ptr<const Tarnwick::EventUserInfo> EventUserInfo; // null when none runs
    const RouletteTable* Roulette = nullptr;                      // null without a row
    std::optional<UserRouletteInfoData> State;
    engine::OrderedMap<std::int32_t, std::int32_t> Pieces; // of the jackpot: how many the player has
    std::shared_ptr<const ICheckItemEnough> CheckerItemEnough;
    std::int32_t TotalSpinCount = 0; // in an event that counts them

    std::function<std::shared_ptr<const Tarnwick::EventUserInfo>(EEventType)> FindEvent =
        Bind(&EventLobby::FindProcessedEventInfo);
    std::function<void(std::int32_t eventID, Shared::ERouletteSpinType)> SpinRouletteRequest =
        Bind(&RouletteLobby::SpinRouletteRequest);
    std::function<void(const PureItemList&, std::function<void()> close)> ResultRouletteReward =
        Bind(&RouletteLobby::ResultRouletteReward);
    std::function<void(std::int32_t rouletteID)> TryViewProbability = Bind(&RouletteLobby::TryViewRouletteProbability);
    std::function<void(EHelpCenter)> TryHelpCenterOpen = Bind(HelpLobby::OpenTopic);
    std::function<void(const CellClickData&, std::int32_t sortingOrder)> OnClickItemCell =
        Bind(&IOutGameManager::OnClickItemCell);
    std::function<void(EContentsType, const CellContentsData&)> RegisterContentsCellGuide =
        Bind(&IOutGameManager::RegisterContentsGuidsCellData);
    std::function<void(EContentsType)> UnRegisterContentsCellGuide =
        Bind(&IOutGameManager::UnRegisterContentsGuideCellData);
    std::function<void(EContentsType)> OnRunExperienceContents = Bind(&IOutGameManager::RunExperienceContents);
    std::function<void(ELobbySideSwitchingType)> TrySwitchingLobbySide = Bind(&IOutGameManager::SwitchingLobbySide);
    std::function<void(LobbySubUI)> TryEnterSubUI = Bind(&IOutGameManager::TryEnterSubUI);
    std::function<IOutGameManager::TouchBlock(std::int32_t sortingOrder)> BlockTouches =
        Bind(&IOutGameManager::BlockTouches);
    std::function<void(std::string_view key)> PopupToastLocal = Bind(&IOutGameManager::PopupToastLocal);

    // Installed by the view
    std::function<void(std::shared_ptr<const Network::OrderListen::CSpinRouletteResponse>)> SpinRouletteResponse;
    std::function<bool()> IsShowingResult;
};

// A sub-screen of its own.
struct NormalRoulettePopupUIModel : ScreenModel<UIManager::EUIType::NormalRoulettePopupUI, RoulettePopupUIModel>
{
    using ScreenModel::ScreenModel;

    EEventType EventType() const override { return EEventType::NormalRoulette; }
    void Leave() override { TryEnterSubUI(LobbySubUI::Stage); }
};

// Ends with its event, counts what each slot has given, and takes tickets. No event opens it yet.
struct EventRoulettePopupUIModel : ScreenModel<UIManager::EUIType::EventRoulettePopupUI, RoulettePopupUIModel>
{
    using ScreenModel::ScreenModel;

    EEventType EventType() const override { return EEventType::EventRoulette; }
};

}
