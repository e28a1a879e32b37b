/*
 * Shows a small bubble over a member's row, with buttons to kick the member or change his class.
 * SetUIPos activates and places it, and SetUI stores the member and marks his present class. The
 * button handlers are bound once and pass on whichever member is stored at the click, so the owner
 * sets the two callbacks and does the real work. A touch outside deactivates the bubble.
 */
#include "features/guild/settings/GuildLeaderSettingBubbleUI.h"

#include "engine/render/Input.h"
#include "engine/ui/Canvas.h"
#include "screens/widgets/WidgetParts.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(GuildLeaderSettingBubbleUI, "Tarnwick.UI.GuildLeaderSettingBubbleUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_btnKick, m_btnLeader, m_btnSubLeader, m_btnMember, m_goLeaderMark, m_goSubLeaderMark,
                   m_goMemberMark);
}

void GuildLeaderSettingBubbleUI::OnCreated()
{
    const auto bind = [this](const engine::Ref<CorvexSDK::Legacy::UI::OxButton>& button,
                             EGuildMemberClass memberClass) {
        // The class is fixed for each button, but m_member is read at the click, so one binding
        // serves each member shown later.
        m_clicks.push_back(
            button->Clicked().Subscribe([this, memberClass] { CallIfSet(OnClickClass, m_member, memberClass); }));
    };
    bind(m_btnLeader, EGuildMemberClass::Leader);
    bind(m_btnSubLeader, EGuildMemberClass::SubLeader);
    bind(m_btnMember, EGuildMemberClass::Member);
    m_clicks.push_back(m_btnKick->Clicked().Subscribe([this] { CallIfSet(OnClickKick, m_member); }));
}

void GuildLeaderSettingBubbleUI::SetUIPos(const engine::LayoutRect& anchor, const Shared::CGuildMemberInfo& member)
{
    constexpr float Above = 10;
    Object().SetActive(true);
    SetUI(member);
    GetTransform().SetPosition(anchor.Position() + engine::Vector3{0, Above, 0});
}

void GuildLeaderSettingBubbleUI::SetUI(const Shared::CGuildMemberInfo& member)
{
    // A copy is kept, since the clicks come after the caller's reference may have ended.
    m_member = member;
    SetShown(m_goLeaderMark, member.Class == EGuildMemberClass::Leader);
    SetShown(m_goSubLeaderMark, member.Class == EGuildMemberClass::SubLeader);
    SetShown(m_goMemberMark, member.Class == EGuildMemberClass::Member);
}

void GuildLeaderSettingBubbleUI::OnUpdate()
{
    // Only a pointer that went down in this frame counts, so a finger already held does not close
    // the bubble. A touch that hits nothing counts as outside too.
    const bool isTouchedBeside = std::ranges::any_of(engine::Input::Pointers(), [this](const engine::Pointer& pointer) {
        if (!pointer.wentDown)
            return false;
        const engine::SceneObject* touched = engine::Canvas::FindAt(pointer.position);
        return touched == nullptr || !touched->IsBelow(Object());
    });
    if (isTouchedBeside)
        Object().SetActive(false);
}

}
