/*
 * Opens and closes the screens shown beside the battle. Those that go through OpenUI are kept in a
 * map, which lets CloseUI ignore what is not open and Sleep close the rest together. Notices,
 * questions and toasts go straight to SystemScreens and are not in that map.
 */
#include "battle/flow/mode/InGameManager.h"
#include "battle/presentation/meter/DamageMeterPopupUI.h"
#include "battle/presentation/pause/PauseUI.h"
#include "battle/presentation/result/InGameEndResultUIModel.h"
#include "battle/presentation/result/InGameResultUIModel.h"
#include "engine/scene/SceneManager.h"
#include "modes/SystemScreens.h"
#include "screens/core/SelectPopupUI.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick {

void InGameManager::OpenUI(EUIType type, Model model)
{
    // Map and screen share the model; opening a type that is already there replaces its entry.
    m_managedUIModels[type] = model;
    SystemScreens::Show(type, std::move(model));
}

void InGameManager::CloseUI(EUIType type)
{
    if (m_managedUIModels.erase(type) > 0)
        SystemScreens::Hide(type);
}

void InGameManager::CloseManagedUIs()
{
    // The map is emptied before the first Hide, so a callback that comes back into CloseUI finds
    // nothing to erase and cannot disturb the loop.
    for (const auto& [type, model] : std::exchange(m_managedUIModels, {}))
        SystemScreens::Hide(type);
}

bool InGameManager::AwaitsAnswer()
{
    // The scene is searched, not the map, because ShowSelectPopup opens questions that the map
    // does not know.
    return !engine::SceneManager::FindComponents<UI::SelectPopupUI>().empty() &&
           std::ranges::none_of(engine::SceneManager::FindComponents<UI::PauseUI>(), &UI::PauseUI::IsAsking);
}

bool InGameManager::CloseDetails()
{
    // Closes one screen per call, the tooltip first, since it can be opened from the equipment
    // popup.
    for (const EUIType details :
         {EUIType::TooltipPopupUI, EUIType::LobbyEquipDisplayPopupUI, EUIType::PackageItemDisplayPopupUI}) {
        if (m_managedUIModels.contains(details)) {
            CloseUI(details);
            return true;
        }
    }
    // Damage meters are not looked up in the map; unlike the popups above, they all close in one
    // call.
    const std::vector<UI::DamageMeterPopupUI*> meters = engine::SceneManager::FindComponents<UI::DamageMeterPopupUI>();
    for (UI::DamageMeterPopupUI* meter : meters)
        meter->Close();
    return !meters.empty();
}

void InGameManager::Popup(std::string_view title, std::string_view text, Action okAction)
{
    SystemScreens::OpenNotice(title, text, okAction);
}

void InGameManager::OpenCommonPopup(std::string_view title, std::string_view text, std::string_view okName,
                                    std::string_view noName, Action okAction, Action cancelAction,
                                    std::int32_t sortOrder)
{
    // Kept in the map, unlike the notice from Popup, so it closes with the mode.
    OpenUI(EUIType::SelectPopupUI,
           SystemScreens::CommonPopup(title, text, okName, noName, okAction, cancelAction, sortOrder));
}

void InGameManager::ShowSelectPopup(UI::SelectPopupUIModel::Param_OKnNO question)
{
    SystemScreens::OpenQuestion(std::move(question));
}

void InGameManager::PopupToast(std::string_view message)
{
    SystemScreens::Toast(message);
}

void InGameManager::OnRejectUser(const Shared::CBanInfo& banInfo)
{
    SystemScreens::OpenBan(banInfo, *m_masterParam.user->Local());
}

void InGameManager::ShowResult(const StageResult& result)
{
    auto model = std::make_shared<UI::InGameResultUIModel>(*this, result);
    model->CheckContentsUnLock = std::bind_front(&IUserCacheReader::CheckContentsUnlock, m_masterParam.user->User());
    OpenUI(EUIType::InGameResultUI, std::move(model));
}

void InGameManager::ShowFinishResult(const EventModeResult& result)
{
    OpenUI(EUIType::InGameEndResult, std::make_shared<UI::InGameEndResultUIModel>(this, result));
}

void InGameManager::ExitResult(ExitToLobby exit, LobbySubUI subUI, std::int32_t value)
{
    // The result is closed even when there is no exit action to run.
    CloseUI(EUIType::InGameResultUI);
    if (exit)
        exit(subUI, value);
}

void InGameManager::ExitEventModeResult(ExitToLobby exit, LobbySubUI subUI)
{
    CloseUI(EUIType::InGameEndResult);
    // This result carries no value of its own, so the action receives 0.
    if (exit)
        exit(subUI, 0);
}

}
