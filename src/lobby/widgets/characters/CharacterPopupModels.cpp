#include "lobby/widgets/characters/CharacterPopupModels.h"

#include "lobby/core/IOutGameManager.h"
#include "master/NotBuilt.h"

namespace Tarnwick::UI {

CharacterUnlockPopupUIModel::CharacterUnlockPopupUIModel(IOutGameManager& manager)
    : OnCloseImmediately(manager.Bind(&IOutGameManager::OnCloseImmediately)),
      OnShortcutEx(manager.Bind(&IOutGameManager::TryShortCutEx)),
      CheckCanShortCutEx(manager.Bind(&IOutGameManager::CheckCanShortCutEx))
{
    const auto tellNotBuilt = manager.Bind(&IOutGameManager::TellNotBuilt);
    CharacterBuyConsume = [=](std::int32_t) { tellNotBuilt("Shop", "unlocking a character with materials"); };
    TryShopProudct = [=](std::int32_t) { tellNotBuilt("Shop", "buying a character"); };
    GetStorePrice = [](const std::string&) {
        NotBuilt("Shop", "a character's price in the store");
        return std::pair<std::string, engine::Decimal>();
    };
}

CharacterUpgradeResultPopupUIModel::CharacterUpgradeResultPopupUIModel(IOutGameManager& manager)
    : OnCloseImmediately(manager.Bind(&IOutGameManager::OnCloseImmediately))
{
    const auto tellNotBuilt = manager.Bind(&IOutGameManager::TellNotBuilt);
    OpenCharacterDetailSkillPopup = [=](auto&&...) { tellNotBuilt("Shop", "a character's skill in detail"); };
    ResultCharacterCompleteGrade = [] { NotBuilt("Shop", "the upgrade screen's new star"); };
}

void CharacterUpgradeResultPopupUIModel::OnClose() const
{
    OnCloseImmediately(UIType);
    if (ResultCharacterCompleteGrade)
        ResultCharacterCompleteGrade();
}

CharacterNoticeModel::CharacterNoticeModel(IOutGameManager& manager, UIManager::EUIType type)
    : UIType(type), OnCloseMethod(manager.Bind(&IOutGameManager::OnClose))
{
}

}
