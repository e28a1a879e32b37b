/*
 * Opens and closes the screens shared by all modes by building a model and passing it to the view
 * of its type. Show and Hide are the common path and look the view up on each call. Both selection
 * popups get their model from PopupModel, which ties the buttons to closing. The resource handler
 * must exist before any of these calls, since its instance is used unchecked.
 */
#include "modes/SystemScreens.h"

#include "resources/ResourceHandler.h"
#include "screens/core/IUIAssetHandler.h"
#include "screens/core/LoadingUI.h"
#include "screens/core/ToastUI.h"
#include "screens/popups/RejectPopupUIModel.h"
#include "services/store/ILocalDB.h"

namespace Tarnwick::SystemScreens {

namespace {

using UI::SelectPopupUIModel;
using EUIType = UIManager::EUIType;

std::shared_ptr<SelectPopupUIModel> PopupModel(std::shared_ptr<SelectPopupUIModel::IModelParam> param,
                                               std::int32_t sortOrder)
{
    // Hiding comes first because the action may open the next selection popup in the same view,
    // which a later Hide would close again. The action may be empty, and then the button only
    // closes. One callback serves all three slots of the model, as the action arrives as its
    // argument.
    const auto process = [](const Action& action) {
        Hide(EUIType::SelectPopupUI);
        if (action)
            action();
    };
    auto model =
        std::make_shared<SelectPopupUIModel>(ResourceHandler::Instance()->Text(), process, process, process, sortOrder);
    model->ModelParam = std::move(param);
    return model;
}

}

UI::UIBase* View(EUIType type)
{
    return ResourceHandler::Instance()->UI().GetUI(type);
}

void Show(EUIType type, std::shared_ptr<UI::IUIModelBase> model)
{
    if (UI::UIBase* view = View(type))
        view->Open(std::move(model));
}

void Hide(EUIType type)
{
    if (UI::UIBase* view = View(type))
        view->Close();
}

void OpenCurtain()
{
    auto model = std::make_shared<UI::LoadingUIModel>();
    model->LoadingType = UI::ELoadingType::Opening;
    Show(EUIType::LoadingUI, std::move(model));
}

void CloseCurtain()
{
    Hide(EUIType::LoadingUI);
}

void Toast(std::string_view message)
{
    auto model = std::make_shared<UI::ToastUIModel>();
    model->message = message;
    Show(EUIType::ToastUI, std::move(model));
}

void OpenBan(const Shared::CBanInfo& banInfo, const ILocalDB& local)
{
    // The user ID is taken from the locally stored login cookie, not from the ban record.
    Show(EUIType::RejectUI, std::make_shared<UI::RejectPopupUIModel>(banInfo, ResourceHandler::Instance()->Text(),
                                                                     local.GetLoginCookie().UserID));
}

void OpenNotice(std::string_view title, std::string_view text, const Action& okAction, std::int32_t sortOrder)
{
    Show(EUIType::SelectPopupUI, CommonPopup(title, text, "", "", okAction, nullptr, sortOrder));
}

void OpenQuestion(SelectPopupUIModel::Param_OKnNO question)
{
    Show(EUIType::SelectPopupUI, PopupModel(std::make_shared<SelectPopupUIModel::Param_OKnNO>(std::move(question)),
                                            SelectPopupUIModel::AuthoredOrder));
}

// Only builds the model; the caller has to open it, as OpenNotice does through Show.
std::shared_ptr<SelectPopupUIModel> CommonPopup(std::string_view title, std::string_view text, std::string_view okName,
                                                std::string_view noName, const Action& okAction,
                                                const Action& cancelAction, std::int32_t sortOrder)
{
    return PopupModel(SelectPopupUIModel::CommonParam(title, text, okName, noName, okAction, cancelAction), sortOrder);
}

}
