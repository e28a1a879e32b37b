#pragma once

#include "gamedesign/battle/flow/ModuleRecords.h"
#include "screens/core/IUIModelBase.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string_view>

namespace Tarnwick::UI {

// What the pick screen shows. One per battle, held by the locator and filled anew at every opening; the module handler
// writes it and then calls what the view has installed.
struct ModuleRequestUIModel : IUIModelBase
{
    std::int32_t RandomModuleID = -1; // the further pool that the offer was drawn with; -1: none
    bool DefaultPick = false;         // drawn without that pool
    bool IsTutorial = false;
    bool UseFadeOut = false;          // the last opening of a series
    bool ShowStartProduction = false; // the first one
    Tarnwick::SelectCountInfo SelectCountInfo;
    OwnedModuleData OwnedModuleListData;
    PlayerRequestModuleAssembly RequestModuleListInfo;
    std::int32_t ListResetCount = 0; // rerolls left when the offer was made

    std::function<void()> Call_ResetList;
    std::function<void(std::int32_t slot, bool useAnim)> Call_ChangeLock;
    std::function<void(std::int32_t slot)> Call_SuccessGrowth;
    std::function<void(std::string_view text)> Call_Message; // why an order was refused

    void Init();
    void UpdateModel(OwnedModuleData ownedInfos, PlayerRequestModuleAssembly growthInfos, std::int32_t randomModuleID,
                     std::int32_t resetCount, bool isDefaultPick, bool isTutorial, bool useFadeOut,
                     bool showStartProduction, Tarnwick::SelectCountInfo selectCountInfo);
    void UpdateModel_UpModule(OwnedModuleData newList, std::int32_t slot,
                              std::shared_ptr<UserRequestModuleData> resultInfo);
    void UpdateModel_ResetList(PlayerRequestModuleAssembly newList, std::int32_t remainResetCount);
    void UpdateModel_ChangeLock(std::int32_t slot, bool lockState);
};

}
