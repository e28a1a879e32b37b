#pragma once

#include "engine/text/Decimal.h"
#include "gamedesign/tables/EShortCutEx.h"
#include "screens/core/IUIModelBase.h"
#include "screens/core/UIManager.h"
#include "user/records/HeldRecords.h"
#include "user/records/UserItems.h"

#include <functional>
#include <string>
#include <string_view>
#include <utility>

// The models of the small popups round getting and raising a character.
namespace Tarnwick {

class IOutGameManager;

}

namespace Tarnwick::UI {

struct CharacterUnlockPopupUIModel : IUIModelBase
{
    static constexpr UIManager::EUIType Screen = UIManager::EUIType::CharacterUnlockPopupUI;

    explicit CharacterUnlockPopupUIModel(IOutGameManager& manager);

    void OnClose() const { OnCloseImmediately(Screen); }

    std::function<void(UIManager::EUIType)> OnCloseImmediately;
    // The currency's code and the amount; no code when the store has no price.
    std::function<std::pair<std::string, engine::Decimal>(const std::string& storeProductID)> GetStorePrice;
    std::function<void(std::int32_t characterID)> CharacterBuyConsume;
    std::function<void(std::int32_t shopID)> TryShopProudct;
    std::function<void(EShortCutEx, std::int32_t value, UIManager::EUIType requester)> OnShortcutEx;
    std::function<bool(EShortCutEx, std::int32_t value)> CheckCanShortCutEx;

    // The toast, the items and the character are given by its builder.
    std::function<void(std::string_view text)> PopupToast;
    std::shared_ptr<const HeldRecords<std::int32_t, Tarnwick::UserItemStackData>> UserItemStackData;
    std::int32_t CharacterID = 0;
};

struct CharacterUpgradeResultPopupUIModel : IUIModelBase
{
    static constexpr UIManager::EUIType Screen = UIManager::EUIType::CharacterUpgradeResultPopupUI;

    explicit CharacterUpgradeResultPopupUIModel(IOutGameManager& manager);

    std::int32_t CharacterNowLevel() const { return CharacterLevel; }
    std::int32_t CharacterPrevLevel() const { return CharacterLevel - 1; }
    // The upgrade screen under it then plays its new star.
    void OnClose() const;

    std::function<void(UIManager::EUIType)> OnCloseImmediately;
    std::function<void()> ResultCharacterCompleteGrade; // may be empty
    std::function<void(const std::string& statusID, std::int32_t playerLevel, std::int32_t moduleID)>
        OpenCharacterDetailSkillPopup;
    std::int32_t CharacterID = 0;
    std::int32_t CharacterLevel = 0; // just reached
};

}
