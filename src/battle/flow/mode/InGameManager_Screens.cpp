#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/mode/InGameManager.h"
#include "battle/presentation/result/InGameEndResultUIModel.h"
#include "battle/presentation/result/InGameResultUIModel.h"
#include "lobby/core/ToastUI.h"
#include "lobby/popups/RejectPopupUIModel.h"
#include "resources/IUIAssetHandler.h"
#include "resources/ResourceHandler.h"
#include "services/store/ILocalDB.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick {

namespace {

using UI::SelectPopupUIModel;
using Question = SelectPopupUIModel::Param_OKnNO;

std::shared_ptr<SelectPopupUIModel::IModelParam> Notice(std::string_view title, std::string_view text,
                                                        const SelectPopupUIModel::Action& okAction)
{
    auto notice = std::make_shared<SelectPopupUIModel::Param_OnlyOK>();
    notice->Title = title;
    notice->Text = text;
    notice->OkMethod = okAction;
    notice->CancelMethod = okAction;
    return notice;
}

// Every button closes it, and then acts.
std::shared_ptr<SelectPopupUIModel> PopupModel(std::shared_ptr<SelectPopupUIModel::IModelParam> param,
                                               std::int32_t sortOrder = SelectPopupUIModel::AuthoredOrder)
{
    const auto process = [](const SelectPopupUIModel::Action& action) {
        GameLogicHandler::Resource().UI().GetUI(UIManager::EUIType::SelectPopupUI)->Close();
        if (action)
            action();
    };
    auto model =
        std::make_shared<SelectPopupUIModel>(GameLogicHandler::Resource().Text(), process, process, process, sortOrder);
    model->ModelParam = std::move(param);
    return model;
}

}

UI::UIBase* InGameManager::View(EUIType type)
{
    return GameLogicHandler::Resource().UI().GetUI(type);
}

void InGameManager::Show(EUIType type, Model model)
{
    if (UI::UIBase* view = View(type))
        view->Open(std::move(model));
}

void InGameManager::Hide(EUIType type)
{
    if (UI::UIBase* view = View(type))
        view->Close();
}

void InGameManager::OpenUI(EUIType type, Model model)
{
    m_managedUIModels[type] = model;
    Show(type, std::move(model));
}

void InGameManager::CloseUI(EUIType type)
{
    if (m_managedUIModels.erase(type) > 0)
        Hide(type);
}

void InGameManager::CloseManagedUIs()
{
    for (const auto& [type, model] : std::exchange(m_managedUIModels, {}))
        Hide(type);
}

void InGameManager::Popup(std::string_view title, std::string_view text, Action okAction)
{
    Show(EUIType::SelectPopupUI, PopupModel(Notice(title, text, okAction)));
}

void InGameManager::OpenCommonPopup(std::string_view title, std::string_view text, std::string_view okName,
                                    std::string_view noName, Action okAction, Action cancelAction,
                                    std::int32_t sortOrder)
{
    std::shared_ptr<SelectPopupUIModel::IModelParam> param = Notice(title, text, okAction);
    if (!noName.empty()) {
        auto question = std::make_shared<Question>();
        static_cast<SelectPopupUIModel::IModelParam&>(*question) = *param;
        question->NoName = noName;
        question->NoMethod = cancelAction;
        question->CancelMethod = cancelAction;
        param = std::move(question);
    }
    param->OkName = okName;
    OpenUI(EUIType::SelectPopupUI, PopupModel(std::move(param), sortOrder));
}

void InGameManager::ShowSelectPopup(Question question)
{
    Show(EUIType::SelectPopupUI, PopupModel(std::make_shared<Question>(std::move(question))));
}

void InGameManager::PopupToast(std::string_view message)
{
    auto model = std::make_shared<UI::ToastUIModel>();
    model->message = message;
    Show(EUIType::ToastUI, std::move(model));
}

void InGameManager::OnRejectUser(const Shared::CBanInfo& banInfo)
{
    const std::int64_t userID = m_masterParam.user->Local()->GetLoginCookie().UserID;
    Show(EUIType::RejectUI,
         std::make_shared<UI::RejectPopupUIModel>(banInfo, GameLogicHandler::Resource().Text(), userID));
}

void InGameManager::ShowResult(const StageResult& result)
{
    auto model = std::make_shared<UI::InGameResultUIModel>(*this, result);
    model->CheckContentsUnLock = std::bind_front(&IUserCacheReader::CheckContentsUnlock, m_masterParam.user->User());
    Show(EUIType::InGameResultUI, std::move(model));
}

void InGameManager::ShowFinishResult(const EventModeResult& result)
{
    Show(EUIType::InGameEndResult, std::make_shared<UI::InGameEndResultUIModel>(this, result));
}

void InGameManager::ExitResult(ExitToLobby exit, LobbySubUI subUI, std::int32_t value)
{
    Hide(EUIType::InGameResultUI);
    if (exit)
        exit(subUI, value);
}

void InGameManager::ExitEventModeResult(ExitToLobby exit, LobbySubUI subUI)
{
    Hide(EUIType::InGameEndResult);
    if (exit)
        exit(subUI, 0);
}

}
