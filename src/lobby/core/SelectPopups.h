#pragma once

#include "screens/core/SelectPopupUIModel.h"

namespace Tarnwick {

class IOutGameManager;

// A notice or a question over the lobby; its buttons all close it. Its ModelParam is still to be set.
std::shared_ptr<UI::SelectPopupUIModel> MakeSelectPopup(IOutGameManager& lobby,
                                                        std::int32_t sortOrder = UI::SelectPopupUIModel::AuthoredOrder);

}
