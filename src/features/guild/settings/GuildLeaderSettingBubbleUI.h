#pragma once

#include "engine/ui/LayoutRect.h"
#include "net/packets/GuildRecords.h"
#include "screens/core/controls/OxButton.h"

#include <functional>
#include <vector>

namespace Tarnwick::UI {

// What a guild's leader can do with a member, above the button of that member's row. It closes when anything else is
// touched.
class GuildLeaderSettingBubbleUI : public engine::Component
{
public:
    using EGuildMemberClass = Shared::EGuildMemberClass;

    void SetUIPos(const engine::LayoutRect& anchor, const Shared::CGuildMemberInfo& member);
    void SetUI(const Shared::CGuildMemberInfo& member);
    std::int64_t SelectUserID() const { return m_member.UserID; }

    std::function<void(const Shared::CGuildMemberInfo&)> OnClickKick;
    std::function<void(const Shared::CGuildMemberInfo&, EGuildMemberClass)> OnClickClass;

private:
    ENGINE_DESCRIBES_PRIVATE(GuildLeaderSettingBubbleUI);

    void OnCreated() override;
    void OnUpdate() override;

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnKick;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnLeader;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnSubLeader;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnMember;
    engine::Ref<engine::SceneObject> m_goLeaderMark; // what the member is now
    engine::Ref<engine::SceneObject> m_goSubLeaderMark;
    engine::Ref<engine::SceneObject> m_goMemberMark;

    Shared::CGuildMemberInfo m_member;
    std::vector<engine::Subscription> m_clicks;
};
ENGINE_RECORD(GuildLeaderSettingBubbleUI);

}
