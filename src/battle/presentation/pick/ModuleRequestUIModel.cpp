/*
 * Stores what the pick screen draws from. These methods write data and call none of the Call_
 * functions, so the writer has to notify the view afterwards, or it keeps showing the old state.
 */
#include "battle/presentation/pick/ModuleRequestUIModel.h"

namespace Tarnwick::UI {

// Empties both lists and sets the reroll count to 0. The flags, the pool ID, the series count and
// the installed functions keep their values.
void ModuleRequestUIModel::Init()
{
    OwnedModuleListData = {};
    UpdateModel_ResetList({}, 0);
}

void ModuleRequestUIModel::UpdateModel(OwnedModuleData ownedInfos, PlayerRequestModuleAssembly growthInfos,
                                       std::int32_t randomModuleID, std::int32_t resetCount, bool isDefaultPick,
                                       bool isTutorial, bool useFadeOut, bool showStartProduction,
                                       Tarnwick::SelectCountInfo selectCountInfo)
{
    OwnedModuleListData = std::move(ownedInfos);
    UpdateModel_ResetList(std::move(growthInfos), resetCount);
    RandomModuleID = randomModuleID;
    DefaultPick = isDefaultPick;
    IsTutorial = isTutorial;
    UseFadeOut = useFadeOut;
    ShowStartProduction = showStartProduction;
    SelectCountInfo = selectCountInfo;
}

// Replaces the owned modules and the one offer at slot; the other offers stay.
void ModuleRequestUIModel::UpdateModel_UpModule(OwnedModuleData newList, std::int32_t slot,
                                                std::shared_ptr<UserRequestModuleData> resultInfo)
{
    OwnedModuleListData = std::move(newList);
    RequestModuleListInfo.TryUpdate(slot, std::move(resultInfo));
}

void ModuleRequestUIModel::UpdateModel_ResetList(PlayerRequestModuleAssembly newList, std::int32_t remainResetCount)
{
    RequestModuleListInfo = std::move(newList);
    ListResetCount = remainResetCount;
}

void ModuleRequestUIModel::UpdateModel_ChangeLock(std::int32_t slot, bool lockState)
{
    // A slot outside the list is ignored: with three offers, 0 to 2 are written, while -1 and 3
    // change nothing.
    if (slot >= 0 && slot < std::ssize(RequestModuleListInfo.RequestModuleInfos))
        RequestModuleListInfo.RequestModuleInfos[slot].userData->isLock = lockState;
}

}
