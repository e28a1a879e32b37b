#include "features/profile/ProfileViews.h"

#include "engine/scene/ComponentRegister.h"
#include "features/profile/ProfileCardUI.h"

namespace Tarnwick::UI {

ENGINE_COMPONENT(NickNameChangeUI);
ENGINE_COMPONENT(ProfileUI);
ENGINE_COMPONENT(ProfileUICustomizePortrait);
ENGINE_COMPONENT(ProfileUICustomizeTitle);
ENGINE_COMPONENT(ProfileViewUI);

void RegisterProfileViews()
{
    engine::ComponentRegister::Add<NickNameChangeUI, ProfileCardUI, ProfileRecordInfoSlotUI, ProfileUI,
                                   ProfileUICustomizePortrait, ProfileUICustomizeTitle, ProfileViewUI>();
}

}
