/*
 * Builds the models behind the character popups by binding their requests to the game manager or
 * to a lobby feature, so that a popup calls its model and never the manager itself. Closing passes
 * the popup's own type to the manager.
 */
#include "lobby/widgets/characters/CharacterPopupModels.h"

#include "features/heroes/HeroLobby.h"
#include "features/shop/PurchaseLobby.h"
#include "lobby/core/IOutGameManager.h"
#include "master/NotBuilt.h"

namespace Tarnwick::UI {

CharacterUnlockPopupUIModel::CharacterUnlockPopupUIModel(IOutGameManager& manager)
    : OnCloseImmediately(manager.Bind(&IOutGameManager::OnCloseImmediately)),
      GetStorePrice(manager.Bind(&PurchaseLobby::GetStorePrice)),
      TryShopProudct(manager.Bind(&PurchaseLobby::TryShopProduct)),
      OnShortcutEx(manager.Bind(&IOutGameManager::TryShortCutEx)),
      CheckCanShortCutEx(manager.Bind(&IOutGameManager::CheckCanShortCutEx))
{
    const auto tellNotBuilt = manager.Bind(&IOutGameManager::TellNotBuilt);
    // Takes the ID only to fit the signature and ignores it: nothing is bought. The notice is
    // captured by value because the local ends with the constructor.
    CharacterBuyConsume = [=](std::int32_t) { tellNotBuilt("Shop", "unlocking a character with materials"); };
}

CharacterUpgradeResultPopupUIModel::CharacterUpgradeResultPopupUIModel(IOutGameManager& manager)
    : OnCloseImmediately(manager.Bind(&IOutGameManager::OnCloseImmediately)),
      ResultCharacterCompleteGrade(manager.Bind(&HeroLobby::ResultCharacterCompleteGrade)),
      OpenCharacterDetailSkillPopup(manager.Bind(&HeroLobby::OpenCharacterDetailSkillPopup))
{
}

void CharacterUpgradeResultPopupUIModel::OnClose() const
{
    // The popup is closed before the follow-up runs, so whatever that opens does not meet this
    // popup still on screen.
    OnCloseImmediately(UIType);
    if (ResultCharacterCompleteGrade)
        ResultCharacterCompleteGrade();
}

// The type comes from the caller, so one class can serve several notices.
CharacterNoticeModel::CharacterNoticeModel(IOutGameManager& manager, UIManager::EUIType type)
    : UIType(type), OnCloseMethod(manager.Bind(&IOutGameManager::OnClose))
{
}

}
