#include "features/guild/GuildSummaryUI.h"

#include "engine/text/Format.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/EnumConvert.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/UserHandler.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(GuildSummaryUI, "Tarnwick.UI.GuildSummaryUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_emblem, m_textName, m_textID, m_textMember, m_textLanguage, m_goStage, m_textStage);
}

namespace {

// In all chapters, as the server counts them.
std::ptrdiff_t ClearedMainStages()
{
    return std::ranges::count_if(*UserHandler::Instance()->User()->GetMainDungeonStates(),
                                 [](const auto& stage) { return stage.second->isClear(); });
}

}

void GuildSummaryUI::Show(const Shared::CGuildInfo& guild)
{
    std::int16_t level = 0;
    std::int32_t maxMember = 0;
    if (Design().TryGetGuildLevel(guild.Exp, level, maxMember)) {
        m_emblem->SetEmblemUI(guild.IconTableID, guild.BackgroundTableID, level);
        m_textMember->SetText(StringConvert::BuildAPerB(guild.MemberCount, maxMember));
    }
    m_textName->SetText(guild.Name);
    m_textID->SetText(engine::Format("UID:{0}", guild.GuildID));
    m_textLanguage->SetText(
        Translated(StringConvert::GetLaunguageKeyword(EnumConvert::ChangeGuildLanguage(guild.Language))));
    SetShown(m_goStage, guild.MinStage > 0);
    m_textStage->SetText(std::to_string(guild.MinStage));
    const bool isReached = ClearedMainStages() >= guild.MinStage;
    m_textStage->SetMode(isReached ? EUIDisplayState::Normal : EUIDisplayState::NonCondition);
}

}
