#pragma once

#include "lobby/core/UIView.h"
#include "lobby/home/LobbyBaseUIModel.h"

namespace Tarnwick::UI {

// A frame for the lobby beyond its two bars; it is only shown and hidden.
class LobbyBaseUIPresenter : public UIView<LobbyBaseUIModel>
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::LobbyBaseUI; }
};
ENGINE_RECORD(LobbyBaseUIPresenter);

}
