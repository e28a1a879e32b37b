#pragma once

#include "resources/IConstantsHandler.h"

struct GameConstants;

namespace Tarnwick {

class ConstantsManager final : public IConstantsHandler
{
public:
    engine::Color GetEnoughColor() override;
    engine::Color GetNotEnoughColor() override;

private:
    // Loaded when the first colour is asked for; the defaults stand in for a missing asset.
    const GameConstants& Game();
    std::string FindAddress(const engine::RecordType& type, std::string_view assetName) override;

    std::shared_ptr<const GameConstants> game;
};

}
