#pragma once

#include "engine/Ref.h"
#include "engine/ui/Button.h"
#include "screens/widgets/profile/DecorationImage.h"
#include "screens/widgets/profile/ProfileSlotData.h"

namespace Tarnwick::UI {

// A decoration in the list to choose from, marked as worn, locked or ready to be unlocked. Its entries are
// ProfileSlotData.
class ProfileSelectSlotUI : public BaseScrollListSlotUI
{
public:
    void InitUI() override;
    void SetSelect(bool selected) override;
    bool ShowUI(Entry entry, SelectCallback callback, bool selected) override;

protected:
    void OnCreated() override;
    // Shows the part for that kind of decoration, and hides the others.
    virtual void ShowPicture(const ItemProfileTable& row) = 0;

    DecorationImage m_picture; // of the one image that is shown

private:
    ENGINE_DESCRIBES_PRIVATE(ProfileSelectSlotUI);

    void SetUIData(ProfileSlotData& data);

    engine::Ref<engine::Button> m_btnSlot;
    engine::Ref<engine::SceneObject> m_objSelect, m_objEquipped, m_objReddot, m_objLock;
};
ENGINE_RECORD(ProfileSelectSlotUI);

}
