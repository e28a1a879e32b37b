#include "engine/Log.h"
#include "engine/scene/SceneObject.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/home/LobbyBaseUIModel.h"
#include "lobby/home/bars/LobbyBaseTopUIModel.h"
#include "lobby/rewards/ResultPopupModel.h"
#include "modes/SystemScreens.h"
#include "screens/core/UIBase.h"

namespace Tarnwick {

namespace {

// A screen is mostly closed or opened anew by an action of its own model, which must outlive that call.
engine::Task<> KeepUntilNextFrame([[maybe_unused]] OutGameManager::Model model)
{
    co_await engine::NextFrame();
}

}

void OutGameManager::AddFrameScreens()
{
    AddScreen<UI::LobbyBaseUIModel>();
    AddScreen<UI::LobbyBaseTopUIModel>();
    AddScreen(EUIType::LobbyBaseBottomUI, [this] { return Get_UIModel_LobbyBaseBottomUI(); });
    AddScreen(EUIType::LobbyStageUI, [this] { return Get_UIModel_LobbyStageUI(); });
    AddScreen(EUIType::ToastEscapeUI, [this] { return Get_UIModel_ToastEscapeUI(); });
}

void OutGameManager::OpenUI(EUIType type)
{
    if (const auto maker = m_modelMakers.find(type); maker != m_modelMakers.end())
        OpenUI(type, maker->second());
    else
        OpenUI(type, nullptr);
}

void OutGameManager::OpenUI(EUIType type, Model model)
{
    try {
        UI::UIBase* view = SystemScreens::View(type);
        if (view == nullptr) // its loader has told why
            return MarkIfHead(type, model);
        managedUIs[type] = view;
        if (!CheckOpenModel(type))
            view->Object().SetSiblingIndex(SIZE_MAX); // above what is open with the same sorting order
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
