#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "engine/ui/Label.h"

#include <string>

namespace Tarnwick::UI {

// The text of a player's title. One that is wider than its box runs through it from right to left, over and over.
class ProfileTitleLabelUI : public engine::Component
{
public:
    // It runs only if the label is shown by now.
    void SetText(std::string text);
    void SetActive(bool active);
    // The text returns to the middle.
    void StopMoveTitle();

private:
    ENGINE_DESCRIBES_PRIVATE(ProfileTitleLabelUI);

    engine::Task<> MoveTitle();

    engine::Ref<engine::LayoutRect> m_rectTitle;
    engine::Ref<engine::Label> m_labelTitle;
    float m_moveSpeed = 70; // canvas units per second

    engine::Routine m_move;
};
ENGINE_RECORD(ProfileTitleLabelUI);

}
