#pragma once

#include "engine/OrderedMap.h"
#include "features/heroes/HeroLobby.h"
#include "lobby/core/ScreenModel.h"
#include "lobby/home/figure/ActorProfileUIModel.h"
#include "screens/core/CellContentsData.h"
#include "user/records/UserCharacters.h"

#include <set>
#include <vector>

struct PlayerActorTable;

namespace Tarnwick::UI {

// Null, with a line in the log, when there is none.
const PlayerActorTable* FindHero(std::int32_t characterID);

// What the screen that chooses a hero and the one that raises him know of all heroes.
struct HeroScreenModelBase : ScreenModelBase
{
    explicit HeroScreenModelBase(IOutGameManager& lobby)
        : ScreenModelBase(lobby), actorProfileUIModel(std::make_shared<ActorProfileUIModel>(lobby))
    {
    }

    void Read(const IUserHandler& player) override;

    bool IsOwned(std::int32_t characterID) const { return LevelOf(characterID) > 0; }
    std::int32_t LevelOf(std::int32_t characterID) const; // 0: not owned
    bool CheckPlayerCanUnlock(std::int32_t characterID) const { return unlockable.contains(characterID); }
    // He has reached the level at which he evolves, and the player has not pressed for it yet, or has.
    bool IsPreEvolveTime(std::int32_t characterID) const;
    bool IsPostEvolveTime(std::int32_t characterID) const;
    // From a hero to his neighbour in the order of the list, round its ends.
    std::int32_t NeighbourOf(std::int32_t characterID, std::int32_t step) const;

    std::shared_ptr<ActorProfileUIModel> actorProfileUIModel;
    std::int32_t selectedID = 0; // who plays
    engine::OrderedMap<std::int32_t, UserCharacterData> characters;
    std::vector<std::int32_t> OrderCharacterIDList; // all of the game: the selected one, the owned ones, the others
    std::set<std::int32_t> unlockable;              // those whose price the player holds
    std::set<std::int32_t> evolved;                 // by this player, on this device

    std::function<void(const std::string& statusID, std::int32_t level)> OpenCharacterDetailStatusPopup =
        Bind(&HeroLobby::OpenCharacterDetailStatusPopup);
    std::function<void(const std::string& statusID, std::int32_t level, std::int32_t moduleID)>
        OpenCharacterDetailSkillPopup = Bind(&HeroLobby::OpenCharacterDetailSkillPopup);
    std::function<void(std::int32_t characterID)> OpenCharacterUnlockPopup = Bind(&HeroLobby::OpenCharacterUnlockPopup);
    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySideUI = Bind(&IOutGameManager::SwitchingLobbySide);
    std::function<void(EContentsType, const CellContentsData&)> RegisterContentsCellGuide =
        Bind(&IOutGameManager::RegisterContentsGuidsCellData);
    std::function<void(EContentsType)> UnRegisterContentsCellGuide =
        Bind(&IOutGameManager::UnRegisterContentsGuideCellData);
};

}
