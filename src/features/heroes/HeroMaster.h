/*
 * Declares the orders about heroes that the player can send, and the overrides that take the
 * answers to them.
 */
#pragma once

#include "master/MasterFeature.h"

namespace Tarnwick {

class HeroMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    void CharacterSelect(std::int32_t characterID);
    // The stage is entered when the server has agreed.
    void CharacterSelectForStage(std::int32_t characterID, std::int32_t groupLv, std::int32_t stepLv);
    void CharacterLevelUp(std::int32_t characterID);
    void CharacterBuyConsume(std::int32_t characterID);
    // Takes the answer to both ways of selecting, since CharacterSelect is CharacterSelectForStage
    // with an empty stage.
    void CharacterSelectResponse(const Result<Listen::CCharacterSelectResponse>& result) override;
    void CharacterLevelUpResponse(const Result<Listen::CCharacterLevelUpResponse>& result) override;
    void CharacterBuyResponse(const Result<Listen::CCharacterBuyResponse>& result) override;
};

}
