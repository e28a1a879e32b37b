/*
 * Ties the two popup models to the lobby: the constructors bind their callbacks to the manager and
 * its features, so the popups need not know those classes. What is not bound here, such as the
 * toast, the item stacks and the character, must be filled in before the popup opens.
 */
#include "features/heroes/CharacterPopupModels.h"

#include "features/heroes/HeroLobby.h"
#include "features/shop/PurchaseLobby.h"
#include "lobby/core/IOutGameManager.h"

namespace Tarnwick::UI {

CharacterUnlockPopupUIModel::CharacterUnlockPopupUIModel(IOutGameManager& manager)
    : OnCloseImmediately(manager.Bind(&IOutGameManager::OnCloseImmediately)),
      GetStorePrice(manager.Bind(&PurchaseLobby::GetStorePrice)),
      CharacterBuyConsume(manager.Bind(&HeroLobby::CharacterBuyConsume)),
      TryShopProudct(manager.Bind(&PurchaseLobby::TryShopProduct)),
      OnShortcutEx(manager.Bind(&IOutGameManager::TryShortCutEx)),
      CheckCanShortCutEx(manager.Bind(&IOutGameManager::CheckCanShortCutEx))
{
}

CharacterUpgradeResultPopupUIModel::CharacterUpgradeResultPopupUIModel(IOutGameManager& manager)
    : OnCloseImmediately(manager.Bind(&IOutGameManager::OnCloseImmediately)),
      ResultCharacterCompleteGrade(manager.Bind(&HeroLobby::ResultCharacterCompleteGrade)),
      OpenCharacterDetailSkillPopup(manager.Bind(&HeroLobby::OpenCharacterDetailSkillPopup))
{
}

void CharacterUpgradeResultPopupUIModel::OnClose() const
{
    // Closes first, so the grade callback runs when the popup has already been told to go. The
    // test matters because calling an empty std::function throws.
    OnCloseImmediately(Screen);
    if (ResultCharacterCompleteGrade)
        ResultCharacterCompleteGrade();
}

}
