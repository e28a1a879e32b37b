#include "engine/Log.h"
#include "engine/text/Format.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/core/SelectPopups.h"
#include "lobby/system/BlockUI.h"
#include "lobby/system/DelayVoidPopupUI.h"
#include "modes/SystemScreens.h"
#include "net/packets/EErrorCode.h"
#include "resources/ITextHandler.h"
#include "screens/core/ToastUI.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/convert/StringKey.h"

#include <algorithm>

namespace Tarnwick {

namespace {

using UI::SelectPopupUIModel;

template <class Param>
std::shared_ptr<Param> MakeParam(std::string_view title, std::string_view text, SelectPopupUIModel::Action okAction,
                                 UI::ETextViewType viewType)
{
    auto param = std::make_shared<Param>();
    param->Title = title;
    param->Text = text;
    param->OkMethod = std::move(okAction);
    param->TextViewType = viewType;
    return param;
}

void OpenSelectPopup(OutGameManager& lobby, std::shared_ptr<SelectPopupUIModel::IModelParam> param,
                     std::int32_t sortOrder = SelectPopupUIModel::AuthoredOrder)
{
    auto model = MakeSelectPopup(lobby, sortOrder);
    model->ModelParam = std::move(param);
    lobby.OpenUI(UIManager::EUIType::SelectPopupUI, std::move(model));
}

}

void OutGameManager::PopupOnlyOk(std::string_view title, std::string_view text, Action okAction, Action cancelAction,
                                 UI::ETextViewType viewType)
{
    auto param = MakeParam<SelectPopupUIModel::Param_OnlyOK>(title, text, std::move(okAction), viewType);
    param->CancelMethod = std::move(cancelAction);
    OpenSelectPopup(*this, std::move(param));
}

void OutGameManager::PopupOkAndNo(std::string_view title, std::string_view text, Action okAction, Action noAction,
                                  UI::ETextViewType viewType)
{
    Popup(title, text, std::move(okAction), std::move(noAction), {}, {}, viewType);
}

void OutGameManager::Popup(std::string_view title, std::string_view text, Action okAction, Action noAction,
                           std::string_view okName, std::string_view noName, UI::ETextViewType viewType)
{
    auto param = MakeParam<SelectPopupUIModel::Param_OKnNO>(title, text, std::move(okAction), viewType);
    param->NoMethod = std::move(noAction);
    param->OkName = okName;
    param->NoName = noName;
    OpenSelectPopup(*this, std::move(param));
}

void OutGameManager::OpenCommonPopup(std::string_view title, std::string_view text, std::string_view okName,
                                     std::string_view noName, Action okAction, Action cancelAction,
                                     std::int32_t sortOrder)
{
    OpenSelectPopup(*this, SelectPopupUIModel::CommonParam(title, text, okName, noName, okAction, cancelAction),
                    sortOrder);
}

void OutGameManager::AnswerSelectPopup(const Action& action)
{
    CloseUI(EUIType::SelectPopupUI);
    if (action)
        action();
}

void OutGameManager::PopupToast(std::string_view text)
{
    auto model = std::make_shared<UI::ToastUIModel>();
    model->message = text;
    OpenUI(EUIType::ToastUI, std::move(model));
}

void OutGameManager::PopupToastLocal(std::string_view key)
{
    PopupToast(UI::Translated(key));
}

void OutGameManager::PopupToastLocal(std::string_view key, std::int64_t value)
{
    PopupToast(StringConvert::SafeStringFormat(UI::Translated(key), value));
}

void OutGameManager::PopupToastError(Shared::EErrorCode code)
{
    PopupToastLocal(engine::Format(StringKey::Error::ServerError, static_cast<std::int32_t>(code)));
}

void OutGameManager::NotiDevelopmentING()
{
    PopupToastLocal("[UI_CONTENS_TOASTPOPUP_TEST_TEXT]");
}

OutGameManager::TouchBlock OutGameManager::BlockTouches(std::int32_t sortingOrder)
{
    m_touchBlocks.push_back(sortingOrder);
    ShowTouchBlock();
    const auto end = [end = Bind(&OutGameManager::EndTouchBlock, sortingOrder)](const void*) { end(); };
    return TouchBlock(this, end);
}

void OutGameManager::EndTouchBlock(std::int32_t sortingOrder)
{
    m_touchBlocks.erase(std::ranges::find(m_touchBlocks, sortingOrder));
    ShowTouchBlock();
}

// Above the highest of the screens that ask for it.
void OutGameManager::ShowTouchBlock()
{
    if (m_touchBlocks.empty())
        return CloseUI(EUIType::BlockUI);
    auto model = std::make_shared<BlockUIModel>();
    model->SortingOrder = std::ranges::max(m_touchBlocks);
    OpenUI(EUIType::BlockUI, std::move(model));
}

void OutGameManager::ReOrderDelayVoidPopupTime(engine::TimeSpan delay)
{
    std::shared_ptr<UI::DelayVoidPopupUIModel> model;
    if (TryGetOpenOrWaitingModel(EUIType::DelayVoidPopupUI, model))
        model->Delay = delay;
}

// Past the registry: neither the back key nor the sleep closes it.
void OutGameManager::OnRejectUser(const Shared::CBanInfo& banInfo)
{
    SystemScreens::OpenBan(banInfo, Local());
}

}
