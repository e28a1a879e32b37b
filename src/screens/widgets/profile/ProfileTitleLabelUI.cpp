/*
 * Sets the text of a title and moves it in a routine if it is too wide for its box. SetText and
 * SetActive both go through StopMoveTitle, so an old run ends and the label is back at its start
 * before a new one begins.
 */
#include "screens/widgets/profile/ProfileTitleLabelUI.h"

#include "engine/Clock.h"
#include "engine/scene/SceneObject.h"
#include "kit/core/UtilRoutine.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ProfileTitleLabelUI, "ProfileTitleLabelUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_rectTitle, m_labelTitle, m_moveSpeed);
}

void ProfileTitleLabelUI::SetText(std::string text)
{
    if (!m_labelTitle)
        return;
    m_labelTitle->SetText(std::move(text));
    StopMoveTitle();
    UtilRoutine::PlayRoutine(m_move, [this] { return MoveTitle(); }, *this);
}

void ProfileTitleLabelUI::SetActive(bool active)
{
    StopMoveTitle();
    Object().SetActive(active);
}

void ProfileTitleLabelUI::StopMoveTitle()
{
    StopRoutine(m_move);
    if (m_labelTitle)
        m_labelTitle->GetTransform().SetLocalPosition({});
}

engine::Task<> ProfileTitleLabelUI::MoveTitle()
{
    co_await engine::NextFrame(); // for the box to have its width
    if (!m_rectTitle)
        co_return;
    const float textWidth = m_labelTitle->PreferredSize(engine::EAxis::Horizontal);
    const float boxWidth = m_rectTitle->Size().x;
    if (textWidth <= boxWidth)
        co_return;

    // The distance from the middle at which the text has just left the box: 300 wide in a box of
    // 200 gives 250, so it leaves at -250 and comes back at 250.
    const float outside = (textWidth + boxWidth) / 2;
    for (engine::Vector3 position = m_labelTitle->GetTransform().LocalPosition();; co_await engine::NextFrame()) {
        position.x = position.x < -outside ? outside : position.x - engine::Time::Delta() * m_moveSpeed;
        m_labelTitle->GetTransform().SetLocalPosition(position);
    }
}

}
