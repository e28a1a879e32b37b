#pragma once

#include "lobby/core/ScreenModel.h"

namespace Tarnwick::UI {

// Tells how the stages of an event work. No button leads there yet.
struct EventStageInfoUIModel : ScreenModel<UIManager::EUIType::EventStageInfoUI>
{
    using ScreenModel::ScreenModel;
};

}
