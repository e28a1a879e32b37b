#include "lobby/core/SelectPopupUIModel.h"

#include <utility>

namespace Tarnwick::UI {

SelectPopupUIModel::SelectPopupUIModel(ITextHandler& textHandler, Process processOk, Process processCancel,
                                       Process processNo, std::int32_t sortOder)
    : TextHandler(textHandler),
      SortOder(sortOder),
      ProcessOk(std::move(processOk)),
      ProcessNo(std::move(processNo)),
      ProcessCancel(std::move(processCancel))
{
}

void SelectPopupUIModel::NoPopup() const
{
    const auto* param = dynamic_cast<const Param_OKnNO*>(ModelParam.get());
    ProcessNo(param != nullptr ? param->NoMethod : Action());
}

}
