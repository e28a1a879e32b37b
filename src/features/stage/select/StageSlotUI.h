#pragma once

#include "screens/core/controls/ImageHolder.h"
#include "user/records/UserStages.h"

namespace Tarnwick::UI {

// One page of the stage pager: the stage's picture, and a lock while it is closed.
class StageSlotUI : public engine::Component
{
public:
    engine::LayoutRect& Views() const { return *m_rectViews; }
    // An empty entry hides it.
    void SetOn(const UserDungeonInfo& info);
    void SetOff();

private:
    ENGINE_DESCRIBES_PRIVATE(StageSlotUI);

    engine::Ref<engine::LayoutRect> m_rectViews;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imgBg;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imgActor;
    engine::Ref<engine::SceneObject> m_goLock;
};
ENGINE_RECORD(StageSlotUI);

}
