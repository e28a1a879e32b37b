/*
 * Gives ProfileSelectSlotUI a label and two images for title rows. A title is text, so it goes to
 * the label and not through the m_picture of the base class.
 */
#pragma once

#include "engine/ui/Image.h"
#include "screens/widgets/profile/ProfileSelectSlotUI.h"
#include "screens/widgets/profile/ProfileTitleLabelUI.h"

namespace Tarnwick::UI {

// A title, its edge or its background.
class ProfileTitleSelectSlotUI : public ProfileSelectSlotUI
{
private:
    ENGINE_DESCRIBES_PRIVATE(ProfileTitleSelectSlotUI);

    void ShowPicture(const ItemProfileTable& row) override;

    engine::Ref<ProfileTitleLabelUI> m_titleLabelUI;
    engine::Ref<engine::Image> m_sprTitleFrame;
    engine::Ref<engine::Image> m_sprTitleBG;
};
ENGINE_RECORD(ProfileTitleSelectSlotUI);

}
