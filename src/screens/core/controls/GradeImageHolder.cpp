/*
 * Maps a grade to one of ten authored sprites and puts it on the held image, on request or, if so
 * authored, on creation.
 */
#include "screens/core/controls/GradeImageHolder.h"

#include "screens/core/controls/HeldWidget.h"

#include <array>

namespace CorvexSDK::Legacy::UI {

ENGINE_DESCRIBE(GradeImageHolder, "CorvexSDK.Legacy.UI.GradeImageHolder")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_grade1Sprite, m_grade2Sprite, m_grade3Sprite, m_grade4Sprite, m_grade5Sprite, m_grade6Sprite,
                   m_grade7Sprite, m_grade8Sprite, m_grade9Sprite, m_grade10Sprite, m_useAwakeSet, m_awakeSetGrade,
                   m_image);
}

void GradeImageHolder::OnCreated()
{
    if (m_useAwakeSet)
        SetGrade(m_awakeSetGrade);
}

void GradeImageHolder::SetGrade(std::int32_t grade)
{
    HeldWidget(*this, m_image)->SetSprite(GetImage(grade));
}

std::shared_ptr<const engine::Sprite> GradeImageHolder::GetImage(std::int32_t grade)
{
    // Pointers, so that the fields themselves are not copied. The order must be that of the
    // grades.
    const std::array sprites{&m_grade1Sprite, &m_grade2Sprite, &m_grade3Sprite, &m_grade4Sprite, &m_grade5Sprite,
                             &m_grade6Sprite, &m_grade7Sprite, &m_grade8Sprite, &m_grade9Sprite, &m_grade10Sprite};
    // Grade 1 is at index 0 and grade 10 at index 9; 0 and 11 fail the test before any index is
    // formed.
    return grade >= 1 && grade <= std::ssize(sprites) ? sprites[static_cast<std::size_t>(grade - 1)]->Get() : nullptr;
}

}
