/*
 * Fills the widgets that show a piece at its new grade, for the preview in the merge panel and for
 * the merge result alike; the caller supplies the piece already raised, along with the table rows
 * of the old and the new grade.
 */
#include "features/equipment/merge/GradeUpGain.h"

#include "features/equipment/EquipTexts.h"
#include "gamedesign/tables/ItemEquipGradeTable.h"
#include "gamedesign/tables/ItemEquipTable.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/records/UserItems.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(GradeUpGain, "Tarnwick.UI.GradeUpGain")
{
    ENGINE_MEMBERS(resultItem, textName, textBeforeLevelLimit, textAfterLevelLimit, goUnLockDesc, statusDesc);
}

void GradeUpGain::Show(const UserItemEquipData& piece, const ItemEquipGradeTable& before,
                       const ItemEquipGradeTable& after) const
{
    resultItem->UpdateView(piece);
    // Without a table row for the piece the name label keeps the text it had.
    if (const ItemEquipTable* row = nullptr; Design().TryFindEquip(piece.ItemEquipID, row))
        textName->SetText(Translated(row->name));
    textBeforeLevelLimit->SetText(StringConvert::BuildLevelText(before.equipLevelLimit));
    textAfterLevelLimit->SetText(StringConvert::BuildLevelText(after.equipLevelLimit));
    // The text comes from the new grade's row alone; when it is empty, the unlock object is
    // hidden.
    const std::string gain = GradeGainText(after);
    SetShown(goUnLockDesc, !gain.empty());
    statusDesc->RegisterGrade(after.grade);
    statusDesc->SetStatus(gain);
}

}
