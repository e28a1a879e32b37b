#pragma once

#include "engine/Ref.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "lobby/widgets/profile/DecorationImage.h"
#include "lobby/widgets/profile/ProfileSlotData.h"
#include "lobby/widgets/profile/ProfileTitleLabelUI.h"

namespace Tarnwick::UI {

// A title, its edge or its background in the list to choose from, marked as worn, locked or ready to be unlocked. Its
// entries are ProfileSlotData.
class ProfileTitleSelectSlotUI : public BaseScrollListSlotUI
{
public:
    void InitUI() override;
    void SetSelect(bool selected) override;
    bool ShowUI(Entry entry, SelectCallback callback, bool selected) override;

private:
    ENGINE_DESCRIBES_PRIVATE(ProfileTitleSelectSlotUI);

    void OnCreated() override;
    void SetUIData(ProfileSlotData& data);

    engine::Ref<engine::Button> m_btnSlot;
    engine::Ref<ProfileTitleLabelUI> m_titleLabelUI;
    engine::Ref<engine::Image> m_sprTitleFrame;
    engine::Ref<engine::Image> m_sprTitleBG;
    engine::Ref<engine::SceneObject> m_objSelect, m_objEquipped, m_objReddot, m_objLock;

    DecorationImage m_picture; // of the one image that is shown
};
ENGINE_RECORD(ProfileTitleSelectSlotUI);

}
