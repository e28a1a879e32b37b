#pragma once

#include "lobby/core/LobbyFeature.h"

#include <cstdint>
#include <string>

namespace Tarnwick {

// Choosing a hero, raising him, and what his levels bring.
class HeroLobby final : public LobbyFeature
{
public:
    explicit HeroLobby(OutGameManager& lobby);

    // The screen with all heroes, at one of them; below 1: at the one who fights.
    void OpenCharacterSelect(std::int32_t characterID);
    // To the inventory, or home while that is locked.
    void LeaveCharacterSelect();
    void TryEnterCharacterUpgradeSubUI(std::int32_t characterID);
    void OpenCharacterDetailStatusPopup(const std::string& statusID, std::int32_t level);
    void OpenCharacterDetailSkillPopup(const std::string& statusID, std::int32_t level, std::int32_t moduleID);
    void OpenCharacterUnlockPopup(std::int32_t characterID);
    void OpenCharacterUpgradeRewardPopup(std::int32_t characterID, std::int32_t level);

    // Asks who plays a main stage, if the player can pay for it, and enters it with him.
    void EnterStageAfterCharacterSelect(std::int32_t groupLv, std::int32_t stepLv);
    void SelectForStage(std::int32_t groupLv, std::int32_t stepLv, std::int32_t characterID);

    void CharacterSelect(std::int32_t characterID);
    void ResultCharacterSelect(std::int32_t characterID);
    void CharacterLevelUp(std::int32_t characterID);
    void ResultCharacterLevelUp(std::int32_t characterID, std::int32_t level);
    // For an answer that comes when he has left the heroes' screens: home and inventory show the chosen one, too.
    void ShowLateChange();
    // For the materials that he costs.
    void CharacterBuyConsume(std::int32_t characterID);
    // The player has a new hero, paid in whatever way.
    void ResultCharacterBuy(std::int32_t characterID);
    // The popup of a completed star was closed.
    void ResultCharacterCompleteGrade();

    // Both are noted on the device only.
    void RemoveIsNewCharacter(std::int32_t characterID);
    void SetEvolveHash(std::int32_t characterID);
};

}
