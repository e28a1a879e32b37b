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

    // The screen with all heroes, at one of them.
    void OpenCharacterSelect(std::int32_t characterID);
    // To the inventory, or home while that is locked.
    void LeaveCharacterSelect();
    void TryEnterCharacterUpgradeSubUI(std::int32_t characterID);
    void OpenCharacterDetailStatusPopup(const std::string& statusID, std::int32_t level);
    void OpenCharacterDetailSkillPopup(const std::string& statusID, std::int32_t level, std::int32_t moduleID);
    void OpenCharacterUnlockPopup(std::int32_t characterID);
    void OpenCharacterUpgradeRewardPopup(std::int32_t characterID, std::int32_t level);

    void CharacterSelect(std::int32_t characterID);
    void ResultCharacterSelect(std::int32_t characterID);
    void CharacterLevelUp(std::int32_t characterID);
    void ResultCharacterLevelUp(std::int32_t characterID, std::int32_t level);
    // The popup of a completed star was closed.
    void ResultCharacterCompleteGrade();

    // Both are noted on the device only.
    void RemoveIsNewCharacter(std::int32_t characterID);
    void SetEvolveHash(std::int32_t characterID);
};

}
