/*
 * Resumes a saved battle. The switch ends the current focus, puts m_voidGame to sleep, builds the
 * battle's description from the saved record and the player's state, and starts the battle. The
 * server is told last, once StartBattle has finished.
 */
#include "master/GameMaster.h"
#include "modes/IGameMasterSlaveVoidGame.h"
#include "modes/records/InGameDesc.h"
#include "net/orders/INetOrder.h"
#include "net/orders/StageOrders.h"
#include "services/store/ILocalDB.h"
#include "user/records/ContinueGameData.h"
#include "user/rules/Design.h"
#include "user/rules/Loadout.h"
#include "user/state/IUserCacheReader.h"

namespace Tarnwick {

void GameMaster::ContinueGame()
{
    RunSwitch(m_voidGame, [this] { return ActivateContinueGame(); }).Forget();
}

// The battle restores its progress from the record itself.
engine::Task<> GameMaster::ActivateContinueGame()
{
    co_await EndFocus();
    co_await m_voidGame->Sleep();

    // A copy, because stageID and saveCount are read again after StartBattle has been awaited,
    // whatever has become of the stored record by then.
    const ContinueGameData saved = *Local().GetContinueGameData();
    InGameDesc desc = NewBattleDesc();
    AddPlayerToBattle(desc);
    desc.dungeonScheduleInfo = saved.dungeonScheduleInfo.Parse();
    desc.guildLevel = saved.guildLevel;
    // Stands if the table has no such stage; the type then stays as NewBattleDesc set it.
    desc.dungeonLv = {1, 1};
    if (const DungeonTable* stage = nullptr; Design().TryFindDungeon(saved.stageID, stage)) {
        desc.dungeonType = stage->type;
        desc.dungeonLv = {stage->groupLevel, stage->stepLevel};
    }
    co_await StartBattle(std::move(desc));
    RequestContinueStage(saved.stageID, saved.saveCount);
}

// What the server's answer brings to a new battle, a resumed one takes from the player's state.
void GameMaster::AddPlayerToBattle(InGameDesc& desc) const
{
    const auto cores = User().GetCoreList();
    for (const auto& [id, core] : *cores) {
        if (core->coreLevel != 0)
            desc.coreDatas.push_back(*core);
    }
    desc.equipItems = WornEquipment(User());
    desc.ownedCharacters = User().GetCharacters();
    const UserCharacterData hero = SelectedCharacter(User());
    desc.playerID = hero.CharacterID;
    desc.characterLevel = hero.Level;
}

void GameMaster::RequestContinueStage(std::int32_t dungeonID, std::int32_t continueCount)
{
    auto order = std::make_shared<Network::OrderSend::CContinueStageRequest>();
    order->DungeonID = dungeonID;
    order->ContinueCount = static_cast<std::int16_t>(continueCount);
    // Goes past the queue of ShotOrder: no loading overlay opens, HasOrder does not count it, and
    // SendUntilAnswered does not repeat it.
    m_netOrder.SendOrder(std::move(order)).Forget();
}

}
