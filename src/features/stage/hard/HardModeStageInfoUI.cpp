/*
 * Fills the popup shown before a hard stage: its title, the modules on both sides, the price and
 * the star rewards. All but the rewards are set once on opening, and the model's RefreshUI redraws
 * only the rewards. The buttons go through the model to the list's shared actions.
 */
#include "features/stage/hard/HardModeStageInfoUI.h"

#include "gamedesign/tables/ModuleTable.h"
#include "resources/items/ItemInfo.h"
#include "screens/widgets/StageTexts.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/convert/StringKey.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(HardModeStageInfoUI, "Tarnwick.UI.HardModeStageInfoUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnDimmed, m_btnClose, m_btnStart, m_textStage, m_textDebuff, m_textBuff, m_rewardSlots, m_imgCost,
                   m_textCost);
}

namespace {

using namespace StringKey::HardMode;

// A line for each module that has a row.
std::string MakeModuleDesc(std::span<const DungeonTable::Module> modules)
{
    // Only an empty list gives the "none" line. If there are modules but no row is found for them,
    // the text stays empty.
    if (modules.empty())
        return "- " + Translated(Buff_Debuff_None);
    std::string lines;
    for (const DungeonTable::Module& module : modules) {
        if (const ModuleTable* row = nullptr; Design().TryFindModule(module.ID, module.Level, row))
            lines += "- " + Translated(row->shortDescription) + "\n";
    }
    return lines;
}

}

void HardModeStageInfoUI::Bind()
{
    On(m_btnDimmed->Clicked(), &HardModeStageInfoUIModel::Close);
    On(m_btnClose->Clicked(), &HardModeStageInfoUIModel::Close);
    On(m_btnStart->Clicked(), &HardModeStageInfoUIModel::PlayHardMode);
}

void HardModeStageInfoUI::InitOpenState()
{
    const DungeonTable& stage = *m_model->DungeonInfo.table;
    // Captures the view, so ReleaseModel clears it before the model can outlive the view's use of
    // it.
    m_model->RefreshUI = [this] { SetRewardSlot(); };
    // The player's modules go under debuff and the monsters' under buff, as both make the stage
    // harder.
    m_textDebuff->SetText(MakeModuleDesc(stage.playerModuleID));
    m_textBuff->SetText(MakeModuleDesc(stage.monsterModuleID));
    SetRewardSlot();
    ShowCost();
    m_textStage->SetText(HardStageText(Step, stage) + " - " + Translated(Title));
}

void HardModeStageInfoUI::ShowCost() const
{
    // Read only when hasCost is true. Otherwise the icon is hidden and the text emptied, so
    // nothing of an earlier stage remains.
    std::shared_ptr<ItemInfo> cost;
    const bool hasCost = Design().TryBuildConsumeFirstItemInfo(m_model->DungeonInfo.table->consumeID, cost);
    SetShown(m_imgCost, hasCost);
    m_textCost->SetText(hasCost ? StringConvert::BuildUnitNum(cost->Count()) : "");
    if (hasCost)
        SetIcon(m_imgCost, AtlasOfItem(cost->ItemType()), cost->IconName());
}

void HardModeStageInfoUI::SetRewardSlot() const
{
    // The rewards are drawn from the model's own stage, whose record shows later writes, so a
    // redraw needs no new model.
    HardModeRewardSlotUI::SetRewardSlot(m_rewardSlots, m_model->DungeonInfo, m_model->ActionParams);
}

}
