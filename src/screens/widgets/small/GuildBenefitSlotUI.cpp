/*
 * Fills one cell of a list of guild levels from its model: the lock, the level, the member limit
 * and the buff's description. Each part is set anew on every call, so nothing of an earlier entry
 * remains.
 */
#include "screens/widgets/small/GuildBenefitSlotUI.h"

#include "gamedesign/tables/GuildLevelTable.h"
#include "gamedesign/tables/ModuleTable.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(GuildBenefitSlotUI, "Tarnwick.UI.GuildBenefitSlotUI")
{
    record.Base<BaseScrollListSlotUI>();
    ENGINE_MEMBERS(m_goLock, m_textLv, m_textMemberCnt, m_textBuffDesc);
}

bool GuildBenefitSlotUI::ShowUI(Entry entry, SelectCallback, bool)
{
    InitUI();
    // The cast gives null for a missing entry as well as for one of another type; both leave the
    // texts untouched.
    const auto* model = dynamic_cast<const GuildBenefitSlotUIModel*>(entry.get());
    if (model == nullptr)
        return false;
    Object().SetActive(true); // the list hides a cell without an entry by way of HideUI

    const GuildLevelTable& row = *model->DataTable;
    // For a guild at level 3, the rows up to 3 are open and row 4 is locked.
    SetShown(m_goLock, model->GuildLv < row.ID);
    m_textLv->SetText(StringConvert::BuildLevelText(row.ID));
    m_textMemberCnt->SetText(StringConvert::SafeStringFormat(Translated("[UI_GUILD_MAX_MEMBER_TEXT]"), row.maxMember));
    const ModuleTable* buff = nullptr;
    Design().TryFindModule(row.playerModuleID, 1, buff);
    // The result of the search is read from buff itself: while it is null, the text is emptied.
    m_textBuffDesc->SetText(buff != nullptr ? Translated(buff->shortDescription) : std::string());
    return true;
}

}
