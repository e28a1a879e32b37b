#include "features/equipment/EquipLobby.h"
#include "features/events/luckydraw/UseMultipleItemPopupUIModel.h"
#include "features/heroes/CharacterPopupModels.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/core/ScreenModel.h"
#include "lobby/home/side/LobbySideUIModel.h"
#include "lobby/home/stage/LobbyStageUIModel.h"
#include "lobby/rewards/ContentsUnlockUIModel.h"
#include "lobby/rewards/ResultPopupModel.h"
#include "modes/IGameMasterHandler.h"
#include "screens/core/GuideCell.h"
#include "screens/core/SelectPopupUIModel.h"
#include "screens/core/ToastEscapeUI.h"
#include "screens/core/UIBase.h"
#include "screens/popups/TooltipPopupUIModel.h"

namespace Tarnwick {

namespace {

using EUIType = UIManager::EUIType;

// What the key does to an open screen. False: it goes on to the one below.
using Escape = bool(OutGameManager& lobby, EUIType type);

bool ClosePanels(OutGameManager& lobby, EUIType type)
{
    std::shared_ptr<UI::ScreenModelBase> model;
    return lobby.TryGetManagedModel(type, model) && model->ClosePanels && model->ClosePanels();
}

bool Close(OutGameManager& lobby, EUIType type)
{
    if (ClosePanels(lobby, type))
        return true;
    if (std::shared_ptr<UI::ScreenModelBase> model; lobby.TryGetManagedModel(type, model))
        model->TryClose();
    else
        lobby.OnClose(type);
    return true;
}

bool ClosePastQueue(OutGameManager& lobby, EUIType type)
{
    lobby.CloseUI(type);
    return true;
}

bool Keep(OutGameManager&, EUIType)
{
    return true;
}

bool CloseTooltip(OutGameManager& lobby, EUIType type)
{
    std::shared_ptr<UI::TooltipPopupUIModel> tooltip;
    if (lobby.TryGetManagedModel(type, tooltip) && tooltip->order.CellExtraInfo.SwitchSelected)
        tooltip->order.CellExtraInfo.SwitchSelected(false);
    lobby.CloseToolTipPopup();
    return true;
}

bool LeaveMergeTab(OutGameManager& lobby, EUIType type)
{
    return ClosePanels(lobby, type) || lobby.Get<EquipLobby>().TryEscapeMergeUI();
}

bool CloseSidePanels(OutGameManager& lobby, EUIType type)
{
    std::shared_ptr<UI::LobbyStageUIModel> home;
    return lobby.TryGetManagedModel(type, home) && home->LobbySideUIModel != nullptr &&
           home->LobbySideUIModel->ClosePanels && home->LobbySideUIModel->ClosePanels();
}

// Leaves it to an operation of the screen's model.
template <class OwnModel, auto Operation>
bool Call(OutGameManager& lobby, EUIType type)
{
    std::shared_ptr<OwnModel> model;
    if (lobby.TryGetManagedModel(type, model))
        std::invoke(Operation, *model);
    return model != nullptr;
}

struct EscapeEntry
{
    EUIType type;
    Escape* escape = Close;
};

// The screens that have a use for the key; the order is of no account.
constexpr EscapeEntry Escapes[] = {
    {EUIType::TooltipPopupUI, CloseTooltip},
    {EUIType::SelectPopupUI, Keep},
    {EUIType::CharacterRewardPopupUI},
    {EUIType::PurchaseCurrencyUI},
    {EUIType::LobbyEquipUpgradeResultPopupUI},
    {EUIType::LobbyEquipUpgradePopupUI},
    {EUIType::LobbyEquipDisplayPopupUI},
    {EUIType::BoxProbabilityNewUI},
    {EUIType::LobbyEquipPopupUI},
    {EUIType::PackageItemDisplayPopupUI},
    {EUIType::ShopProductDetailPopupUI},
    {EUIType::StaminaChargePopupUI},
    {EUIType::LobbyHotDealPackageUI},
    {EUIType::PeriodHotDealPackageUI},
    {EUIType::FirstIAPRewardPopupUI},
    {EUIType::QuestUI},
    {EUIType::PackageItemPopupUI},
    {EUIType::GoodsInventoryUI},
    {EUIType::StageIdleRapidPopupUI},
    {EUIType::StageIdleSimplePopupUI},
    {EUIType::HardModeMissionToolTipPopupUI},
    {EUIType::CharacterSelectUI},
    {EUIType::StageSelectUI},
    {EUIType::LanguageUI},
    {EUIType::SettingPopupUI},
    {EUIType::MailDetailPopupUI},
    {EUIType::MailPopupUI},
    {EUIType::DailyAttendanceUI, ClosePastQueue},
    {EUIType::CharacterUnlockPopupUI, Call<UI::CharacterUnlockPopupUIModel, &UI::CharacterUnlockPopupUIModel::OnClose>},
    {EUIType::LobbyInvenUI, LeaveMergeTab},
    {EUIType::LobbyStageUI, CloseSidePanels},
    {EUIType::CharacterDetailStatusUI},
    {EUIType::CharacterDetailSkillUI},
    {EUIType::CharacterIntroduceDetailUI},
    {EUIType::CharacterIntroduceUI},
    {EUIType::CharacterUpgradeResultPopupUI,
     Call<UI::CharacterUpgradeResultPopupUIModel, &UI::CharacterUpgradeResultPopupUIModel::OnClose>},
    {EUIType::LobbyCharacterUpgradeUI},
    {EUIType::LobbyCharacterSelectUI},
    {EUIType::CoreEvolveGuideUI},
    {EUIType::LobbyCoreUnlockPopupUI},
    {EUIType::CoreDetailUI},
    {EUIType::GachaEffectUI},
    {EUIType::GachaResultSoloUI},
    {EUIType::GachaResultMultipleUI},
    {EUIType::LobbyWishListUI},
    {EUIType::NormalRoulettePopupUI},
    {EUIType::NoticePopupUI},
    {EUIType::HardModeStageInfoUI},
    {EUIType::HardModeStageSelectUI},
    {EUIType::GuideQuestUI},
    {EUIType::MainStageStarRewardPopupUI},
    {EUIType::DailyQuestDetailUI},
    {EUIType::EventDungeonModeSelectUI},
    {EUIType::LobbyEventDungeonShopUI},
    {EUIType::LobbyEventDungeonModeUI},
    {EUIType::SubscriptionResultUI},
    {EUIType::SubscriptionUI},
    {EUIType::UseMultipleItemPopupUI, Call<UI::UseMultipleItemPopupUIModel, &UI::UseMultipleItemPopupUIModel::Close>},
    {EUIType::LobbyEventUI},
    {EUIType::BattlePassExtensionUI},
    {EUIType::SeasonPassUI},
    {EUIType::ProfileUICustomizePortrait},
    {EUIType::ProfileUICustomizeTitle},
    {EUIType::NickNameChangeUI},
    {EUIType::ProfileUI},
    {EUIType::ProfileViewUI},
    {EUIType::LobbyGuildMainUI, ClosePanels},
    {EUIType::LobbyGuildInfoPopupUI},
    {EUIType::LobbyGuildJoinPopupUI},
    {EUIType::LobbyGuildJoinListPopupUI},
    {EUIType::LobbyGuildRequestPopupUI},
    {EUIType::LobbyGuildGuideInfoPopupUI},
    {EUIType::GuildBenefitPopupUI},
    {EUIType::LobbyGuildSettingLanguagePopupUI},
    {EUIType::LobbyGuildSettingNoticePopupUI},
    {EUIType::LobbyGuildSettingTitlePopupUI},
    {EUIType::LobbyGuildSettingEmblemPopupUI},
    {EUIType::LobbyGuildSettingPopupUI},
    {EUIType::LobbyGuildQuestUI},
    {EUIType::LobbyGuildShopUI},
    {EUIType::LobbyGuildDungeonUI},
    {EUIType::BossChallengeSeasonAlertUI},
    {EUIType::BossChallengeTierPromotionUI},
    {EUIType::BossChallengeRoundRewardPreviewUI},
    {EUIType::BossChallengeSeasonRewardPreviewUI},
    {EUIType::BossChallengeQuickRaidUI},
    {EUIType::StageInfoUI},
    {EUIType::RankingUserInfoUI},
    {EUIType::BossChallengeRankingUI},
    {EUIType::BossChallengeShopUI},
    {EUIType::BossChallengeUI},
};

}

void OutGameManager::TryCheckEscape()
{
    if (Master().IsBusy())
        return;
    if (EscapeTopmost())
        return;
    if (CheckOpenModel(EUIType::ToastEscapeUI))
        Master().TryAppQuit();
    else
        OpenUI(EUIType::ToastEscapeUI);
}

void OutGameManager::EscapeQueuedPopup()
{
    const UI::PopupModelBase head = waitingPopupModels.front();
    if (auto* result = dynamic_cast<UI::ResultPopupModel*>(head.UIModel.get()))
        return result->CloseByPlayer();
    if (const auto* question = dynamic_cast<const UI::SelectPopupUIModel*>(head.UIModel.get()))
        return question->CancelPopup();
    if (auto* screen = dynamic_cast<UI::ScreenModelBase*>(head.UIModel.get()))
        return screen->TryClose();
    if (const auto* notice = dynamic_cast<const ContentsUnlockUIModel*>(head.UIModel.get()))
        Master().NoticeCompleteViewUnlockContents(notice->contentsUnlockID);
    TryCloseQueueingUI(head.UIType);
}

bool OutGameManager::EscapeTopmost()
{
    struct OpenScreen
    {
        EscapeEntry entry;
        std::pair<std::int32_t, std::size_t> height; // of two with the same order the later object lies on top
    };
    std::vector<OpenScreen> open;
    const auto add = [this, &open](const EscapeEntry& entry) {
        const engine::SceneObject& view = managedUIs.at(entry.type)->Object();
        open.push_back({entry, {UI::SortingOrderOf(view), view.SiblingIndex()}});
    };
    const EUIType head = IsHeadOnScreen() ? waitingPopupModels.front().UIType : EUIType::NON;
    if (head != EUIType::NON)
        add({head, [](OutGameManager& lobby, EUIType) {
                 lobby.EscapeQueuedPopup();
                 return true;
             }});
    for (const EscapeEntry& entry : Escapes) {
        if (entry.type != head && CheckOpenModel(entry.type))
            add(entry);
    }
    std::ranges::sort(open, std::ranges::greater(), &OpenScreen::height);
    return std::ranges::any_of(
        open, [this](const OpenScreen& screen) { return screen.entry.escape(*this, screen.entry.type); });
}

OutGameManager::Model OutGameManager::Get_UIModel_ToastEscapeUI()
{
    return std::make_shared<UI::ToastEscapeUIModel>(Bind(&IOutGameManager::OnClose));
}

}
