#pragma once

#include "engine/ui/Label.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/TextHolder.h"
#include "user/records/UserStages.h"

namespace Tarnwick::UI {

// A line of the mission tooltip: the time that earns a star, lit once it was reached.
class HardModeMissionSlotUI : public engine::Component
{
public:
    // A grade without a mission keeps the text.
    void SetData(std::int32_t grade, const UserDungeonInfo& stage);

private:
    ENGINE_DESCRIBES_PRIVATE(HardModeMissionSlotUI);

    void SetConditionText(std::int32_t grade, const DungeonTable& stage);

    engine::Ref<engine::SceneObject> m_goStar;
    engine::Ref<engine::Label> m_textCondition;
    std::vector<engine::Ref<CorvexSDK::Legacy::UI::ImageHolder>> m_imageHolders;
    engine::Ref<CorvexSDK::Legacy::UI::TextHolder> m_textHolder;
};
ENGINE_RECORD(HardModeMissionSlotUI);

}
