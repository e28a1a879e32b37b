#include "features/heroes/HeroLobby.h"

#include "features/heroes/CharacterDetailModels.h"
#include "features/heroes/HeroMaster.h"
#include "features/heroes/LobbyCharacterSelectUIModel.h"
#include "features/heroes/LobbyCharacterUpgradeUIModel.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/widgets/characters/CharacterPopupModels.h"
#include "services/store/ILocalDB.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

using UI::CharacterDetailSkillUIModel;
using UI::CharacterDetailStatusUIModel;
using UI::LobbyCharacterSelectUIModel;
using UI::LobbyCharacterUpgradeUIModel;

HeroLobby::HeroLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<LobbyCharacterSelectUIModel>();
}

void HeroLobby::OpenCharacterSelect(std::int32_t characterID)
{
    const auto model = Lobby().NewModel<LobbyCharacterSelectUIModel>();
    model->initFocusActorID = characterID;
    Lobby().OpenSubUI(LobbySubUI::CharacterSelect, model, true);
}

void HeroLobby::LeaveCharacterSelect()
{
    Lobby().OpenSubUI(Lobby().CheckEnterableSubUI(LobbySubUI::Inven) ? LobbySubUI::Inven : LobbySubUI::Stage);
}

void HeroLobby::TryEnterCharacterUpgradeSubUI(std::int32_t characterID)
{
    const auto model = Lobby().NewModel<LobbyCharacterUpgradeUIModel>();
    model->CharacterID = characterID;
    Lobby().OpenSubUI(LobbySubUI::CharacterUpgrade, model);
}

void HeroLobby::OpenCharacterDetailStatusPopup(const std::string& statusID, std::int32_t level)
{
    const auto model = Lobby().NewModel<CharacterDetailStatusUIModel>();
    model->CharacterID = statusID;
    model->CharacterUserLevel = level;
    Lobby().OpenUI(model->UIType(), model);
}

void HeroLobby::OpenCharacterDetailSkillPopup(const std::string& statusID, std::int32_t level, std::int32_t moduleID)
{
    const auto model = Lobby().NewModel<CharacterDetailSkillUIModel>();
    model->CharacterID = statusID;
    model->CharacterUserLevel = level;
    model->FocusSkillID = moduleID;
    Lobby().OpenUI(model->UIType(), model);
}

void HeroLobby::OpenCharacterUnlockPopup(std::int32_t characterID)
{
    const auto model = std::make_shared<UI::CharacterUnlockPopupUIModel>(Lobby());
    model->CharacterID = characterID;
    model->UserItemStackData = User().GetStackItemList();
    model->PopupToast = Lobby().Bind(&IOutGameManager::PopupToast);
    Lobby().OpenUI(model->UIType, model);
}

void HeroLobby::OpenCharacterUpgradeRewardPopup(std::int32_t characterID, std::int32_t level)
{
    const auto model = std::make_shared<UI::CharacterUpgradeResultPopupUIModel>(Lobby());
    model->CharacterID = characterID;
    model->CharacterLevel = level;
    Lobby().OpenUI(model->UIType, model);
}

void HeroLobby::CharacterSelect(std::int32_t characterID)
{
    Master<HeroMaster>().CharacterSelect(characterID);
}

void HeroLobby::ResultCharacterSelect(std::int32_t characterID)
{
    RemoveIsNewCharacter(characterID);
    if (const auto screen = Lobby().OpenModel<LobbyCharacterSelectUIModel>()) {
        screen->Read(Lobby().UserHandler());
        screen->OnResultCharacterSelect(characterID);
    }
    Lobby().PopupToastLocal("[UI_PLAYERINVEN_NOTI_1_TEXT]");
}

void HeroLobby::CharacterLevelUp(std::int32_t characterID)
{
    Master<HeroMaster>().CharacterLevelUp(characterID);
}

void HeroLobby::ResultCharacterLevelUp(std::int32_t characterID, std::int32_t level)
{
    if (const auto screen = Lobby().OpenModel<LobbyCharacterUpgradeUIModel>()) {
        screen->Read(Lobby().UserHandler());
        screen->OnResultCharacterLevelUp(characterID, level);
    }
}

void HeroLobby::ResultCharacterCompleteGrade()
{
    Lobby().Refresh(&LobbyCharacterUpgradeUIModel::PlayEmptyGradeAnim);
}

void HeroLobby::RemoveIsNewCharacter(std::int32_t characterID)
{
    Local().CompleteIsNewCharacter(characterID);
}

void HeroLobby::SetEvolveHash(std::int32_t characterID)
{
    Local().RegisterEvolveHash(Local().GetLoginCookie().UserID, characterID);
}

}
