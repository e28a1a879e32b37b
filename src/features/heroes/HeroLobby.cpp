/*
 * Opens the screens and popups about heroes, passes the player's orders to HeroMaster and brings
 * the results back to the screens. An order and its outcome are separate methods: CharacterLevelUp
 * sends, and ResultCharacterLevelUp updates what is shown. The player may have moved on in
 * between, so the result methods look for an open model first and skip the screens that are gone.
 * The class keeps no hero data; it reads the user's state and notes new heroes in the local store.
 */
#include "features/heroes/HeroLobby.h"

#include "engine/Enumeration.h"
#include "engine/text/Format.h"
#include "features/heroes/CharacterDetailModels.h"
#include "features/heroes/CharacterPopupModels.h"
#include "features/heroes/CharacterSelectUIModel.h"
#include "features/heroes/HeroMaster.h"
#include "features/heroes/LobbyCharacterSelectUIModel.h"
#include "features/heroes/LobbyCharacterUpgradeUIModel.h"
#include "features/heroes/arrival/ArrivalLobby.h"
#include "features/stage/entry/StageEntryLobby.h"
#include "lobby/core/OutGameManager.h"
#include "net/orders/EOrderResponse.h"
#include "screens/widgets/WidgetParts.h"
#include "services/store/ILocalDB.h"
#include "user/rules/Design.h"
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
    // An ID of 0 or less means no particular hero, and the model keeps its own default focus.
    if (characterID > 0)
        model->initFocusActorID = characterID;
    Lobby().OpenSubUI(LobbySubUI::CharacterSelect, model, true);
}

void HeroLobby::LeaveCharacterSelect()
{
    // The inventory is preferred; the stage screen is the fallback when the inventory cannot be
    // entered.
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
    // The constructor binds the callbacks to the lobby, but the toast, the items and the character
    // are left to this method. They must be set before OpenUI, because the popup reads them as it
    // opens.
    const auto model = std::make_shared<UI::CharacterUnlockPopupUIModel>(Lobby());
    model->CharacterID = characterID;
    model->UserItemStackData = User().GetStackItemList();
    model->PopupToast = Lobby().Bind(&IOutGameManager::PopupToast);
    Lobby().OpenUI(model->Screen, model);
}

void HeroLobby::OpenCharacterUpgradeRewardPopup(std::int32_t characterID, std::int32_t level)
{
    const auto model = std::make_shared<UI::CharacterUpgradeResultPopupUIModel>(Lobby());
    model->CharacterID = characterID;
    // The level just reached; the model takes the earlier one as this less 1.
    model->CharacterLevel = level;
    Lobby().OpenUI(model->Screen, model);
}

// Checks that the stage exists and that its cost can be paid before asking for a hero, so the
// player does not choose in vain. A failed check ends in a toast and opens nothing.
void HeroLobby::EnterStageAfterCharacterSelect(std::int32_t groupLv, std::int32_t stepLv)
{
    if (IsBusy())
        return;
    const DungeonTable* stage = nullptr;
    if (!Design().TryFindDungeon(DungeonTable::DungeonType::MainStage, groupLv, stepLv, stage))
        return Lobby().PopupToast(engine::Format("{0}<br>{1}", UI::Translated("[CODE_SYSTEM_ERROR_NOTI_TEXT]"),
                                                 engine::EnumerationText(EOrderResponse::DUNGEON_NOT_EXIST)));
    if (!User().CheckCanConsume(stage->consumeID).canConsume)
        return Lobby().PopupToastLocal("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
    const auto model = Lobby().NewModel<UI::CharacterSelectUIModel>();
    // The stage is bound now and the hero is added when chosen: for group 3, step 5 and hero 2,
    // the call becomes SelectForStage(3, 5, 2).
    model->RequestSelect = Lobby().Bind(&HeroLobby::SelectForStage, groupLv, stepLv);
    Lobby().OpenUI(model->UIType(), model);
}

void HeroLobby::SelectForStage(std::int32_t groupLv, std::int32_t stepLv, std::int32_t characterID)
{
    // Tested again because the choice comes later than the opening. It stands before CloseUI, so a
    // tap while busy leaves the choice open for another try.
    if (IsBusy())
        return;
    Lobby().CloseUI(UI::CharacterSelectUIModel::Screen);
    // The hero already in use needs no change, so the stage is entered directly. Otherwise the
    // stage goes along with the order to change heroes.
    if (characterID == User().GetEternalState().CharacterID)
        Lobby().Get<StageEntryLobby>().EnterMainStage(groupLv, stepLv);
    else
        Master<HeroMaster>().CharacterSelectForStage(characterID, groupLv, stepLv);
}

void HeroLobby::CharacterSelect(std::int32_t characterID)
{
    Master<HeroMaster>().CharacterSelect(characterID);
}

void HeroLobby::ResultCharacterSelect(std::int32_t characterID)
{
    // A hero who has been selected no longer counts as new.
    RemoveIsNewCharacter(characterID);
    if (const auto screen = Lobby().OpenModel<LobbyCharacterSelectUIModel>()) {
        // Read takes in the user's current state first, so the reaction that follows works on the
        // new data.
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
    Lobby().Refresh(&LobbyCharacterSelectUIModel::Draw); // the answer came late
    // Runs whether or not the upgrade screen is still open, since the player may be looking at a
    // screen that shows the old level.
    ShowLateChange();
}

void HeroLobby::ShowLateChange()
{
    const LobbySubUI shown = Lobby().FocusSubUI();
    // Opens the focused sub screen again, without a model, if it is the stage or the inventory.
    // Other sub screens are left as they are.
    if (shown == LobbySubUI::Stage || shown == LobbySubUI::Inven)
        Lobby().OpenSubUI(shown, nullptr, true);
}

void HeroLobby::CharacterBuyConsume(std::int32_t characterID)
{
    Master<HeroMaster>().CharacterBuyConsume(characterID);
}

void HeroLobby::ResultCharacterBuy(std::int32_t characterID)
{
    // Noted before the screens are read again; RemoveIsNewCharacter ends this state later.
    Local().RegisterNewCharacter(characterID);
    if (const auto screen = Lobby().OpenModel<LobbyCharacterSelectUIModel>()) {
        screen->Read(Lobby().UserHandler());
        screen->OnResultCharacterBuy(characterID);
    }
    if (const auto screen = Lobby().OpenModel<LobbyCharacterUpgradeUIModel>()) {
        screen->Read(Lobby().UserHandler());
        // The upgrade screen is turned to the hero just bought before it reacts, even if it showed
        // another one.
        screen->CharacterID = characterID;
        screen->OnResultCharacterBuy(characterID);
    }
    // The popup closes on the result and not on the click, so it is still there if no purchase
    // comes through.
    Lobby().CloseUI(UI::CharacterUnlockPopupUIModel::Screen);
    Lobby().Get<ArrivalLobby>().AnnounceNewCharacter(characterID);
}

// Called by the upgrade result popup once it has closed, so the animation plays on the screen
// beneath it.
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
    // Stored under the user's ID as well as the hero's, which keeps accounts on the same device
    // apart.
    Local().RegisterEvolveHash(Local().GetLoginCookie().UserID, characterID);
}

}
