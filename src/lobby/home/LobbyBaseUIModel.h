#pragma once

#include "lobby/core/ScreenModel.h"

namespace Tarnwick::UI {

// The frame of the lobby, which shows no data of its own.
struct LobbyBaseUIModel : ScreenModel<UIManager::EUIType::LobbyBaseUI>
{
    using ScreenModel::ScreenModel;
};

}
