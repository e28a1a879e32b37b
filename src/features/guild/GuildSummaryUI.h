#pragma once

#include "engine/Ref.h"
#include "net/packets/GuildRecords.h"
#include "screens/core/GuildEmblemUI.h"
#include "screens/core/controls/TextHolder.h"

namespace Tarnwick::UI {

// What a player wants to know of a guild before he joins it.
class GuildSummaryUI : public engine::Component
{
public:
    void Show(const Shared::CGuildInfo& guild);

private:
    ENGINE_DESCRIBES_PRIVATE(GuildSummaryUI);

    engine::Ref<GuildEmblemUI> m_emblem;
    engine::Ref<engine::Label> m_textName;
    engine::Ref<engine::Label> m_textID;
    engine::Ref<engine::Label> m_textMember;
    engine::Ref<engine::Label> m_textLanguage;
    engine::Ref<engine::SceneObject> m_goStage; // only if the guild asks for one
    engine::Ref<CorvexSDK::Legacy::UI::TextHolder> m_textStage;
};
ENGINE_RECORD(GuildSummaryUI);

}
