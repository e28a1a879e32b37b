/*
 * Gives ProfileSelectSlotUI the two images it needs for portrait rows, while the base class keeps
 * the selection, the marks and the entry.
 */
#pragma once

#include "engine/ui/Image.h"
#include "screens/widgets/profile/ProfileSelectSlotUI.h"

namespace Tarnwick::UI {

// A portrait or its edge.
class ProfilePortraitSelectSlotUI : public ProfileSelectSlotUI
{
private:
    ENGINE_DESCRIBES_PRIVATE(ProfilePortraitSelectSlotUI);

    void ShowPicture(const ItemProfileTable& row) override;

    engine::Ref<engine::Image> m_sprPortrait;
    engine::Ref<engine::Image> m_sprPortraitBG;
};
ENGINE_RECORD(ProfilePortraitSelectSlotUI);

}
