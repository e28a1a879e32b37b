#pragma once

#include "engine/ui/Image.h"
#include "screens/core/controls/DisplayLook.h"

#include <cstdint>

namespace CorvexSDK::Legacy::UI {

// Gives an image the sprite of a grade from 1 to 10; any other leaves it without one.
class GradeImageHolder : public engine::Component
{
public:
    void SetGrade(std::int32_t grade);
    std::shared_ptr<const engine::Sprite> GetImage(std::int32_t grade);

private:
    ENGINE_DESCRIBES_PRIVATE(GradeImageHolder);

    void OnCreated() override;

    SpriteField m_grade1Sprite, m_grade2Sprite, m_grade3Sprite, m_grade4Sprite, m_grade5Sprite, m_grade6Sprite,
        m_grade7Sprite, m_grade8Sprite, m_grade9Sprite, m_grade10Sprite;
    bool m_useAwakeSet = false; // begins with the grade below
    std::int32_t m_awakeSetGrade = 0;
    engine::Ref<engine::Image> m_image; // none: that of its object
};
ENGINE_RECORD(GradeImageHolder);

}
