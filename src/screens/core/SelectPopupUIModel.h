#pragma once

#include "screens/core/ETextViewType.h"
#include "screens/core/IUIModelBase.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace Tarnwick {

class ITextHandler;

}

namespace Tarnwick::UI {

// A question or a message. Each button hands the action of the caller to a processing action, which decides whether the
// popup closes.
class SelectPopupUIModel : public IUIModelBase
{
public:
    using Action = std::function<void()>; // may be empty
    using Process = std::function<void(const Action&)>;

    using ETextViewType = UI::ETextViewType;

    // The class decides whether there is a No button.
    struct IModelParam
    {
        virtual ~IModelParam() = default;

        std::string Title;
        std::string Text;
        Action CancelMethod;
        Action OkMethod;
        std::string OkName; // empty: the usual one
        ETextViewType TextViewType{};
    };
    struct Param_OnlyOK : IModelParam
    {
    };
    struct Param_OKnNO : IModelParam
    {
        Action NoMethod;
        std::string NoName; // empty: the usual one
    };

    static constexpr std::int32_t AuthoredOrder = -1;

    // What the game master's popups say. Without a name for No there is only OK, and cancelling counts as that.
    static std::shared_ptr<IModelParam> CommonParam(std::string_view title, std::string_view text,
                                                    std::string_view okName, std::string_view noName,
                                                    const Action& okAction, const Action& cancelAction);

    SelectPopupUIModel(ITextHandler& textHandler, Process processOk, Process processCancel, Process processNo,
                       std::int32_t sortOder);

    ITextHandler& TextHandler;
    std::shared_ptr<IModelParam> ModelParam; // set by the caller
    std::int32_t SortOder;                   // of the canvas while the popup is open
    Process ProcessOk;
    Process ProcessNo;
    Process ProcessCancel;

    void OkPopup() const { ProcessOk(ModelParam->OkMethod); }
    void NoPopup() const;
    void CancelPopup() const { ProcessCancel(ModelParam->CancelMethod); }
};

}
