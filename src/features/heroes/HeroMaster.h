#pragma once

#include "master/MasterFeature.h"

namespace Tarnwick {

class HeroMaster final : public MasterFeature
{
public:
    using MasterFeature::MasterFeature;

    void CharacterSelect(std::int32_t characterID);
    void CharacterLevelUp(std::int32_t characterID);
    void CharacterSelectResponse(const Result<Listen::CCharacterSelectResponse>& result) override;
    void CharacterLevelUpResponse(const Result<Listen::CCharacterLevelUpResponse>& result) override;
};

}
