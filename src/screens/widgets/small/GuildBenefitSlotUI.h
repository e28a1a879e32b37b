#pragma once

#include "engine/Ref.h"
#include "engine/ui/Label.h"
#include "screens/core/lists/BaseScrollListSlotUI.h"

#include <cstdint>

struct GuildLevelTable;

namespace Tarnwick::UI {

struct GuildBenefitSlotUIModel : BaseScrollListData
{
    GuildBenefitSlotUIModel(const GuildLevelTable& row, std::int32_t guildLv) : GuildLv(guildLv), DataTable(&row) {}

    std::int32_t GuildLv; // that the guild has
    const GuildLevelTable* DataTable;
};

// What a guild gains at one level, locked until it has reached that. It cannot be selected.
class GuildBenefitSlotUI : public BaseScrollListSlotUI
{
public:
    bool ShowUI(Entry entry, SelectCallback callback, bool selected) override;

private:
    ENGINE_DESCRIBES_PRIVATE(GuildBenefitSlotUI);

    engine::Ref<engine::SceneObject> m_goLock;
    engine::Ref<engine::Label> m_textLv;
    engine::Ref<engine::Label> m_textMemberCnt;
    engine::Ref<engine::Label> m_textBuffDesc;
};
ENGINE_RECORD(GuildBenefitSlotUI);

}
