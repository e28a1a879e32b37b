#pragma once

#include "features/profile/ProfileLobby.h"
#include "lobby/core/ScreenModel.h"
#include "resources/items/ItemInfo.h"

namespace Tarnwick::UI {

struct NickNameChangeUIModel : ScreenModel<UIManager::EUIType::NickNameChangeUI>
{
    using ScreenModel::ScreenModel;

    void Read(const IUserHandler& player) override;
    void TryClose() override { OnCloseImmediately(UIType()); }

    std::string NickName;         // the user ID stands in for a missing one
    std::int32_t LongestName = 0; // in UTF-16 units
    bool IsFree = false;
    std::shared_ptr<const ItemCurrencyInfo> Price; // null unless the rules name one
    bool CanPay = false;

    std::function<void(UIManager::EUIType)> OnCloseImmediately = Bind(&IOutGameManager::OnCloseImmediately);
    std::function<void(std::string_view key)> PopupToastLocal = Bind(&IOutGameManager::PopupToastLocal);
    std::function<bool(const std::string&)> SendChangeNickName = Bind(&ProfileLobby::SendChangeNickName);
};

}
