/*
 * Bundles the ban record, the user's id and the text source for the popup.
 */
#pragma once

#include "net/packets/AccountRecords.h"
#include "screens/core/IUIModelBase.h"

#include <cstdint>

namespace Tarnwick {
class ITextHandler;
}

namespace Tarnwick::UI {

// Why, and until when, a player is banned.
struct RejectPopupUIModel : IUIModelBase
{
    RejectPopupUIModel(Shared::CBanInfo banInfo, ITextHandler& textHandler, std::int64_t userID)
        : TextHandler(textHandler), BanInfo(std::move(banInfo)), UserID(userID)
    {
    }

    // A reference, not owned: the handler must outlive the model, which cannot be assigned.
    ITextHandler& TextHandler;
    Shared::CBanInfo BanInfo;
    std::int64_t UserID;
};

}
