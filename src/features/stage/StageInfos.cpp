/*
 * Builds the lists of stages by joining table rows with the player's records. ClosedStages turns
 * the rows of one type into closed stages, then RecordOf finds the record for each by group and
 * step level. The hard list consults the main records first, because they decide whether a hard
 * stage may open. The remaining functions give the lists their unlock text, tooltip place and
 * icons.
 */
#include "features/stage/StageInfos.h"

#include "gamedesign/tables/DungeonTable.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/widgets/StageTexts.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemSlotUI.h"
#include "services/store/ILocalDB.h"
#include "user/convert/StringConvert.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

namespace {

// Gives null both when there are no records at all and when this stage has none, so callers need a
// single check.
std::shared_ptr<const UserDungeonData> RecordOf(const StageRecords& records, const DungeonTable& row)
{
    if (records == nullptr)
        return nullptr;
    const auto found = records->find({row.groupLevel, row.stepLevel});
    return found != records->end() ? found->second : nullptr;
}

// A type without rows gives an empty list rather than an error.
std::vector<UserDungeonInfo> ClosedStages(DungeonTable::DungeonType type)
{
    std::vector<UserDungeonInfo> stages;
    if (std::vector<const DungeonTable*> rows; Design().TryFindDungeons(type, rows)) {
        for (const DungeonTable* row : rows)
            stages.push_back(UserDungeonInfo::Closed(row));
    }
    return stages;
}

}

NowDungeonState FocusedMainStage(const IUserHandler& player)
{
    // The reached stage comes from the user's data and goes into the local store's lookup, so the
    // answer depends on both.
    const auto [groupLv, stepLv] = player.User()->GetReachedMainStage();
    return player.Local()->GetFocusMainDungeonState(groupLv, stepLv);
}

std::vector<UserDungeonInfo> MainStageInfos(const StageRecords& mainRecords)
{
    std::vector<UserDungeonInfo> stages = ClosedStages(DungeonTable::DungeonType::MainStage);
    // A stage without a record keeps a null user.
    for (UserDungeonInfo& stage : stages)
        stage.user = RecordOf(mainRecords, *stage.table);
    return stages;
}

std::vector<UserDungeonInfo> HardStageInfos(const StageRecords& mainRecords, const StageRecords& hardRecords)
{
    std::vector<UserDungeonInfo> stages = ClosedStages(DungeonTable::DungeonType::HardStage);
    for (UserDungeonInfo& stage : stages) {
        const std::shared_ptr<const UserDungeonData> main = RecordOf(mainRecords, *stage.table);
        // Without a main record the stage stays closed, and a hard record for the same levels is
        // not even looked up.
        if (main == nullptr)
            continue;
        stage.user = RecordOf(hardRecords, *stage.table);
        // An existing hard record is taken as it is. If main stage 3-2 is cleared and hard 3-2 has
        // no record, a fresh open record for 3-2 is made. It belongs to this list alone and is not
        // written back to hardRecords, so the next call makes it again.
        if (stage.user == nullptr && main->isClear())
            stage.user = std::make_shared<UserDungeonData>(UserDungeonData::Open(stage.GroupLv(), stage.StepLv()));
    }
    return stages;
}

std::string UnlockText(const DungeonTable& mainStage)
{
    const DungeonTable* previous = nullptr;
    // The first main stage has no stage before it, so there is nothing to name.
    if (!Design().TryFindPrevMainDungeon(mainStage.groupLevel, mainStage.stepLevel, previous))
        return {};
    return StringConvert::SafeStringFormat(Translated("[UI_STAGE_UNLOCK_DESC_TEXT]"), StageTitle(*previous));
}

CellExtraInfo CellOfStar(const ItemSlotUI& reward)
{
    const engine::LayoutRect& item = reward.View();
    return {.CellPosRatioX = item.Position().x,
            .CellPosRatioY = ShareFromTop(item),
            .CellSizeWidth = item.Size().x,
            .CellSizeHeight = item.Size().y * item.LocalScale().y};
}

void ShowStageIcons(const UserDungeonInfo& stage, CorvexSDK::Legacy::UI::ImageHolder& background,
                    CorvexSDK::Legacy::UI::ImageHolder& actor)
{
    SetIcon(&background.Image(), AtlasTarget::StageIcon, stage.StageBgIcon());
    SetIcon(&actor.Image(), AtlasTarget::StageIcon, stage.StageActorIcon());
    background.SetMode(NormalIf(stage.IsOpen()));
    actor.SetMode(NormalIf(stage.IsOpen()));
}

}
