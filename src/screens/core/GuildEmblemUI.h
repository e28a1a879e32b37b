#pragma once

#include "engine/Ref.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

#include <cstdint>

struct GuildEmblemTable;

namespace Tarnwick::UI {

// A guild's emblem on its background, and its level. An image without a row stays as it is; level 0 shows no text.
class GuildEmblemUI : public engine::Component
{
public:
    // Both rows must exist.
    void SetEmblemUI(std::int32_t emblemID, std::int32_t backgroundID, std::int16_t guildLevel);
    void SetEmblemUI(const GuildEmblemTable* emblem, const GuildEmblemTable* background, std::int16_t guildLevel);

private:
    ENGINE_DESCRIBES_PRIVATE(GuildEmblemUI);

    engine::Ref<engine::Image> m_imgEmblem;
    engine::Ref<engine::Image> m_imgEmblemBack;
    engine::Ref<engine::Label> m_textGuildLV; // may be missing
};
ENGINE_RECORD(GuildEmblemUI);

}
