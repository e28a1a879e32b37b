#include "engine/Log.h"
#include "lobby/cheat/LobbyCheatUIModel.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/core/UIBase.h"
#include "lobby/home/LobbyBaseUIModel.h"
#include "lobby/rewards/ResultPopupModel.h"
#include "lobby/system/ReviewTempUI.h"
#include "master/NotBuilt.h"
#include "master/SystemScreens.h"

namespace Tarnwick {

namespace {

// A screen is mostly closed or opened anew by an action of its own model, which must outlive that call.
engine::Task<> KeepUntilNextFrame([[maybe_unused]] OutGameManager::Model model)
{
    co_await engine::NextFrame();
}

std::nullopt_t ModelNotBuilt(std::string_view feature, UIManager::EUIType type)
{
    NotBuilt(feature, engine::EnumerationText(type));
    return std::nullopt;
}

}

std::optional<OutGameManager::Model> OutGameManager::GetUIModel(EUIType type)
{
    switch (type) {
    case EUIType::LobbyBaseUI:
        return std::make_shared<UI::LobbyBaseUIModel>(*this);
    case EUIType::LobbyCheatUI:
        return std::make_shared<UI::LobbyCheatUIModel>(*this);
    case EUIType::ToastEscapeUI:
        return Get_UIModel_ToastEscapeUI();
    case EUIType::ReviewNoticeUI:
        return std::make_shared<UI::ReviewTempUIModel>(*this);

    case EUIType::LobbyBaseTopUI:
        return Get_UIModel_LobbyBaseTopUI();
    case EUIType::LobbyBaseBottomUI:
        return Get_UIModel_LobbyBaseBottomUI();
    case EUIType::LobbyStageUI:
        return Get_UIModel_LobbyStageUI(false);
    case EUIType::StaminaChargePopupUI:
        return Get_UIModel_StaminaChargePopupUI();
    case EUIType::StageSelectUI:
        return Get_UIModel_StageSelectUI();
    case EUIType::MainStageStarRewardPopupUI:
        return Get_UIModel_MainStageStarRewardPopupUI();
    case EUIType::HardModeStageSelectUI:
        return Get_UIModel_HardModeStageSelectUI();
    case EUIType::StageIdlePopupUI:
        return Get_UIModel_StageIdleUI();
    case EUIType::StageIdleRapidPopupUI:
        return Get_UIModel_StageIdleRapidUI();
    case EUIType::LobbyEventDungeonModeUI:
        return Get_UIModel_LobbyEventDungeonModeUI();
    case EUIType::LobbyEventDungeonShopUI:
        return Get_UIModel_LobbyEventDungeonShopUI();
    case EUIType::LanguageUI:
        return Get_UIModel_LanguageUI();

    case EUIType::LobbyInvenUI:
    case EUIType::LobbyCharacterSelectUI:
    case EUIType::LobbyCoreUI:
    case EUIType::LobbyShopUI:
    case EUIType::LobbyHotDealPackageUI:
    case EUIType::SubscriptionUI:
        return ModelNotBuilt("Shop", type);

    case EUIType::GoodsInventoryUI:
    case EUIType::NormalRoulettePopupUI:
        return ModelNotBuilt("Events", type);

    case EUIType::DailyAttendanceUI:
    case EUIType::QuestUI:
    case EUIType::NoticePopupUI:
    case EUIType::SeasonPassUI:
    case EUIType::SettingPopupUI:
    case EUIType::BossChallengeUI:
    case EUIType::BossChallengeRankingUI:
    case EUIType::BossChallengeShopUI:
    case EUIType::LobbyGuildMainStartUI:
    case EUIType::LobbyGuildSettingPopupUI:
    case EUIType::LobbyGuildSettingEmblemPopupUI:
    case EUIType::LobbyGuildSettingTitlePopupUI:
    case EUIType::LobbyGuildSettingNoticePopupUI:
    case EUIType::LobbyGuildSettingLanguagePopupUI:
    case EUIType::LobbyGuildGuideInfoPopupUI:
    case EUIType::LobbyGuildShopUI:
    case EUIType::LobbyGuildQuestUI:
    case EUIType::LobbyGuildDungeonUI:
        return ModelNotBuilt("Social", type);

    default:
        return Model();
    }
}

void OutGameManager::OpenUI(EUIType type)
{
    if (std::optional<Model> model = GetUIModel(type))
        OpenUI(type, std::move(*model));
}

void OutGameManager::OpenUI(EUIType type, Model model)
{
    try {
        UI::UIBase* view = SystemScreens::View(type);
        if (view == nullptr) // its loader has told why
            return MarkIfHead(type, model);
        managedUIs[type] = view;
        if (Model former = std::exchange(managedUIModels[type], model))
            KeepUntilNextFrame(std::move(former)).Forget();
        view->Open(model);
    } catch (const std::exception& failure) {
        engine::Log::Error(engine::EnumerationText(type) + " cannot open: " + failure.what());
        MarkIfHead(type, model);
        if (CheckOpenModel(type) && FindOpenModel(type) == model)
            CloseUI(type); // half filled, it might take all touches
    }
}

void OutGameManager::CloseUI(EUIType type)
{
    if (auto open = managedUIModels.extract(type)) {
        MarkIfHead(type, open.mapped());
        KeepUntilNextFrame(std::move(open.mapped())).Forget();
    }
    if (const auto known = managedUIs.find(type); known != managedUIs.end() && known->second)
        known->second->Close();
}

void OutGameManager::CloseAllScreens()
{
    waitingPopupModels.clear();
    m_isHeadDone = false;
    const auto views = managedUIs;
    for (const auto& [type, view] : views) {
        if (CheckOpenModel(type))
            RunGuarded("Closing a screen", Bind(&OutGameManager::CloseUI, type));
    }
    managedUIModels.clear();
}

OutGameManager::Model OutGameManager::FindOpenModel(EUIType type) const
{
    const auto open = managedUIModels.find(type);
    return open != managedUIModels.end() ? open->second : nullptr;
}

OutGameManager::Model OutGameManager::FindWaitingModel(EUIType type) const
{
    const auto waiting = std::ranges::find(waitingPopupModels.begin() + (m_isHeadDone ? 1 : 0),
                                           waitingPopupModels.end(), type, &UI::PopupModelBase::UIType);
    return waiting != waitingPopupModels.end() ? waiting->UIModel : nullptr;
}

void OutGameManager::RegisterOpenQueueingUI(EUIType type, Model model)
{
    if (type == EUIType::DailyAttendanceUI) {
        if (waitingPopupModels.empty())
            return OpenUI(type, std::move(model));
        if (FindWaitingModel(type) != nullptr) // the side menu asks at every redraw
            return;
    }
    waitingPopupModels.push_back({type, std::move(model)});
    if (waitingPopupModels.size() == 1)
        OpenHead();
}

void OutGameManager::TryCloseQueueingUI(EUIType type)
{
    CloseUI(type);
    if (!m_isHeadDone || waitingPopupModels.front().UIType != type)
        return;
    DropDoneHead();
    OpenHead();
}

// Once per frame: moves on when the head has ended in another way, and brings back one that was covered or replaced.
void OutGameManager::UpdateQueue()
{
    if (m_isHeadDone)
        DropDoneHead();
    if (!CheckOpenModel(EUIType::DailyAttendanceUI))
        OpenHead();
}

void OutGameManager::MarkIfHead(EUIType type, const Model& model)
{
    if (!waitingPopupModels.empty() && waitingPopupModels.front().UIType == type &&
        waitingPopupModels.front().UIModel == model)
        m_isHeadDone = true;
}

bool OutGameManager::IsHeadOnScreen() const
{
    if (waitingPopupModels.empty() || m_isHeadDone)
        return false;
    const UI::PopupModelBase& head = waitingPopupModels.front();
    return CheckOpenModel(head.UIType) && FindOpenModel(head.UIType) == head.UIModel;
}

void OutGameManager::DropDoneHead()
{
    const auto result = std::dynamic_pointer_cast<UI::ResultPopupModel>(waitingPopupModels.front().UIModel);
    waitingPopupModels.pop_front();
    m_isHeadDone = false;
    // Still there if the player has not closed the popup; whoever sent the reward waits for it all the same.
    if (const Action afterwards = result != nullptr ? std::exchange(result->CloseMethod, nullptr) : nullptr)
        afterwards();
}

// Opening may close the popup and open the next one, so it comes last.
void OutGameManager::OpenHead()
{
    if (waitingPopupModels.empty() || m_isHeadDone || CheckOpenModel(waitingPopupModels.front().UIType))
        return;
    const UI::PopupModelBase head = waitingPopupModels.front();
    if (head.UIType == EUIType::DailyAttendanceUI) // its reward must be able to open above it
        waitingPopupModels.pop_front();
    OpenUI(head.UIType, head.UIModel);
}

}
