#pragma once

#include "lobby/core/ScreenView.h"
#include "lobby/home/LobbyBaseUIModel.h"

namespace Tarnwick::UI {

// A frame for the lobby beyond its two bars; it is only shown and hidden.
class LobbyBaseUIPresenter : public ScreenView<LobbyBaseUIModel>
{
};
ENGINE_RECORD(LobbyBaseUIPresenter);

}
