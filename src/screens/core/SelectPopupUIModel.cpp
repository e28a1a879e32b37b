/*
 * Builds the content of a popup and passes the action of a pressed button to the processing action
 * that belongs to it.
 */
#include "screens/core/SelectPopupUIModel.h"

#include <utility>

namespace Tarnwick::UI {

std::shared_ptr<SelectPopupUIModel::IModelParam>
SelectPopupUIModel::CommonParam(std::string_view title, std::string_view text, std::string_view okName,
                                std::string_view noName, const Action& okAction, const Action& cancelAction)
{
    // Starts as a message with OK alone; a name for No replaces it by a question before the common
    // fields are filled in.
    std::shared_ptr<IModelParam> param = std::make_shared<Param_OnlyOK>();
    if (!noName.empty()) {
        auto question = std::make_shared<Param_OKnNO>();
        question->NoName = noName;
        question->NoMethod = cancelAction;
        param = std::move(question);
    }
    param->Title = title;
    param->Text = text;
    param->OkName = okName;
    param->OkMethod = okAction;
    // With a No name, closing and No both carry cancelAction; without one, closing carries
    // okAction.
    param->CancelMethod = noName.empty() ? okAction : cancelAction;
    return param;
}

// The processing actions come in the order OK, Cancel, No and share one type, so the compiler does
// not notice a swap.
SelectPopupUIModel::SelectPopupUIModel(ITextHandler& textHandler, Process processOk, Process processCancel,
                                       Process processNo, std::int32_t sortOder)
    : TextHandler(textHandler),
      SortOder(sortOder),
      ProcessOk(std::move(processOk)),
      ProcessNo(std::move(processNo)),
      ProcessCancel(std::move(processCancel))
{
}

// A parameter without a No action still reaches ProcessNo, with an empty action it must be able to
// take.
void SelectPopupUIModel::NoPopup() const
{
    const auto* param = dynamic_cast<const Param_OKnNO*>(ModelParam.get());
    ProcessNo(param != nullptr ? param->NoMethod : Action());
}

}
