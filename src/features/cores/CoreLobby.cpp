/*
 * Carries the core actions of the lobby between its screens and CoreMaster. A wish to raise or
 * recycle a core is checked against the player's data here and then passed on as an order. Once
 * the answer has been written to that data, CoreMaster calls back, and the core screen is read
 * anew and told what happened. The popups are opened from here too; those that need data get it in
 * their models beforehand.
 */
#include "features/cores/CoreLobby.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/cores/CoreMaster.h"
#include "features/cores/CorePopupModels.h"
#include "features/cores/LobbyCoreUIModel.h"
#include "lobby/core/OutGameManager.h"
#include "lobby/rewards/EResultGirdType.h"
#include "services/store/ILocalDB.h"
#include "user/convert/ItemConvert.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

using UI::CoreDetailUIModel;
using UI::CoreEvolveGuideModel;
using UI::LobbyCoreUIModel;
using UI::LobbyCoreUnlockPopupUIModel;

namespace {

// Null also for a core that only a newer program knows.
std::shared_ptr<LobbyCoreUIModel> OpenScreenFor(std::int32_t coreID, OutGameManager& lobby)
{
    const CoreTable* core = nullptr;
    if (Design().TryFindCoreTable(coreID, core))
        return lobby.OpenModel<LobbyCoreUIModel>();
    engine::Log::Error(engine::Format("There is no core {0}", coreID));
    return nullptr;
}

}

CoreLobby::CoreLobby(OutGameManager& lobby) : LobbyFeature(lobby)
{
    lobby.AddScreen<LobbyCoreUIModel>();
    lobby.AddScreen<CoreDetailUIModel>();
    lobby.AddScreen<CoreEvolveGuideModel>();
    lobby.AddScreen<LobbyCoreUnlockPopupUIModel>();
}

void CoreLobby::TryCoreLevelUp(std::int32_t coreID, std::int32_t levels)
{
    const auto cores = User().GetCoreList();
    const auto core = cores->find(coreID);
    // While the lobby is busy, no level-up order goes out. The found entry may be used only after
    // this test.
    if (IsBusy() || core == cores->end())
        return;
    const ECheckCanCoreLevelUp check = User().CheckCanCoreLevelUp(*core->second, levels);
    // Only a lack of means is told to the player here; other refusals pass without a message.
    if (check == ECheckCanCoreLevelUp::CanLevelUp)
        Master<CoreMaster>().CoreLevelUp(coreID, levels);
    else if (check == ECheckCanCoreLevelUp::CantNotEnoughConsume)
        Lobby().PopupToastLocal("[UI_TOASTPOPUP_CURRENCY_NOTI_TEXT]");
}

void CoreLobby::TryCoreRecycle(std::int32_t coreID)
{
    const auto cores = User().GetCoreList();
    const auto core = cores->find(coreID);
    // A core at level 0 has no levels to take back, so no order is sent.
    if (core != cores->end() && core->second->coreLevel != 0)
        Master<CoreMaster>().CoreRecycle(coreID);
}

void CoreLobby::UpdateCoreState(const UserCoreData& core)
{
    if (const auto screen = OpenScreenFor(core.coreID, Lobby())) {
        // Read comes first, so that the calls after it work on a model that already has the new
        // level.
        screen->Read(Lobby().UserHandler());
        screen->OnCompleteEvolve(core.coreID);
        screen->ShowUnlockModule(core);
        screen->HideExperienceGuide();
    }
    // Stands outside the test, as the red dot is refreshed even when there is no core screen.
    Lobby().RefreshRedDotCase(ERedDotCase::BottomCore);
}

void CoreLobby::AfterCoreRecycle(std::int32_t coreID, const PureItemList& refund)
{
    // The refund is shown whether or not there is a core screen to update.
    Lobby().PopupItemGrid(ItemConvert::BuildItemInfos(refund), EResultGirdType::Recycle, {});
    if (const auto screen = OpenScreenFor(coreID, Lobby())) {
        screen->Read(Lobby().UserHandler());
        screen->OnCompleteRecycle(coreID);
    }
    Lobby().RefreshRedDotCase(ERedDotCase::BottomCore);
}

void CoreLobby::SetCoreFirstUnlock(std::int32_t coreID, bool isNew)
{
    Local().RegisterCoreFirstUnlock(coreID, isNew);
}

void CoreLobby::OpenCoreUnlockPopup(const std::vector<std::int32_t>& moduleIDs)
{
    const auto model = Lobby().NewModel<LobbyCoreUnlockPopupUIModel>();
    // Set before OpenUI, because the popup builds its list from it on opening.
    model->moduleIdList = moduleIDs;
    Lobby().OpenUI(model->UIType(), model);
}

void CoreLobby::OpenCoreDetailPopup()
{
    Lobby().OpenUI(CoreDetailUIModel::Screen);
}

void CoreLobby::PopupEvolveGuide(std::int32_t coreID, std::int32_t previousLevel, std::int32_t nextLevel)
{
    const auto model = Lobby().NewModel<CoreEvolveGuideModel>();
    // From level 3 to 6 the guide's amount is 3, which is what it later passes to TryCoreLevelUp.
    model->GuideData = {coreID, previousLevel, nextLevel};
    Lobby().OpenUI(model->UIType(), model);
}

}
