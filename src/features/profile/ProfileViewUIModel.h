#pragma once

#include "features/profile/ShownProfile.h"
#include "lobby/core/ScreenModel.h"

namespace Tarnwick::UI {

// Another player's profile.
struct ProfileViewUIModel : ScreenModel<UIManager::EUIType::ProfileViewUI>
{
    using ScreenModel::ScreenModel;

    ShownProfile Profile;
};

}
