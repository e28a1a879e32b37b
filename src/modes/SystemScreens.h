#pragma once

#include "screens/core/SelectPopupUIModel.h"
#include "screens/core/UIManager.h"

#include <cstdint>
#include <memory>
#include <string_view>

namespace Tarnwick {
class ILocalDB;
namespace Shared {
struct CBanInfo;
}
namespace UI {
class UIBase;
}
}

// The screens that belong to no mode and may outlast one: curtain, toast, selection popup and ban. The game master and
// its modes open them past the lobby's registry. A screen whose asset is missing is not shown. Texts come translated.
namespace Tarnwick::SystemScreens {

using Action = UI::SelectPopupUIModel::Action;

constexpr std::int32_t SystemPopupOrder = 1000; // of the canvas: above the network's overlay

// Null when its asset is missing.
UI::UIBase* View(UIManager::EUIType type);
void Show(UIManager::EUIType type, std::shared_ptr<UI::IUIModelBase> model);
void Hide(UIManager::EUIType type);

void OpenCurtain();
void CloseCurtain();
void Toast(std::string_view message);
void OpenBan(const Shared::CBanInfo& banInfo, const ILocalDB& local);

// Every button of these popups closes it, and then acts. With only OK, cancelling counts as that.
void OpenNotice(std::string_view title, std::string_view text, const Action& okAction,
                std::int32_t sortOrder = UI::SelectPopupUIModel::AuthoredOrder);
void OpenQuestion(UI::SelectPopupUIModel::Param_OKnNO question);
// The model for IGameMasterSlave::OpenCommonPopup.
std::shared_ptr<UI::SelectPopupUIModel> CommonPopup(std::string_view title, std::string_view text,
                                                    std::string_view okName, std::string_view noName,
                                                    const Action& okAction, const Action& cancelAction,
                                                    std::int32_t sortOrder);

}
