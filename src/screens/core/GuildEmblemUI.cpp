/*
 * Puts a guild's two icons and its level on a widget. The overload that takes ids looks up both
 * rows and hands them to the overload that takes rows, which does the drawing. Callers that
 * already hold the rows can go straight to the second.
 */
#include "screens/core/GuildEmblemUI.h"

#include "engine/text/Format.h"
#include "gamedesign/tables/GuildEmblemTable.h"
#include "resources/ISpriteHandler.h"
#include "resources/ResourceHandler.h"
#include "resources/lookups/IUtilFunction.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(GuildEmblemUI, "Tarnwick.UI.GuildEmblemUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_imgEmblem, m_imgEmblemBack, m_textGuildLV);
}

namespace {

void ShowIcon(const GuildEmblemTable* row, engine::Image* image)
{
    if (row != nullptr)
        ResourceHandler::Instance()->Sprite().AdjustSprite2Image(AtlasTarget::OutGameLobbyGuildEmblem, row->icon,
                                                                 image);
}

}

void GuildEmblemUI::SetEmblemUI(std::int32_t emblemID, std::int32_t backgroundID, std::int16_t guildLevel)
{
    const GuildEmblemTable* emblem = nullptr;
    const GuildEmblemTable* background = nullptr;
    // The lookup counts as a whole: when it fails, both rows are dropped, so a row it may have
    // filled in is not shown alone.
    if (!Design().TryGetGuildEmblem(emblemID, backgroundID, emblem, background))
        emblem = background = nullptr;
    SetEmblemUI(emblem, background, guildLevel);
}

void GuildEmblemUI::SetEmblemUI(const GuildEmblemTable* emblem, const GuildEmblemTable* background,
                                std::int16_t guildLevel)
{
    ShowIcon(emblem, m_imgEmblem.Get());
    ShowIcon(background, m_imgEmblemBack.Get());
    // Level 12 gives "Lv.12"; level 0 writes an empty text, which also wipes the level of a guild
    // shown before.
    if (m_textGuildLV)
        m_textGuildLV->SetText(guildLevel != 0 ? engine::Format("Lv.{0}", guildLevel) : std::string());
}

}
