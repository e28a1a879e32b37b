#include "battle/actors/player/PlayerActor.h"
#include "battle/actors/status/ActorStatus.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/offers/ModuleHandler.h"
#include "battle/flow/state/BattleCache.h"
#include "support/TestLog.h"
#include "support/game/battle/SampleBattle.h"

#include <set>

namespace {

using testing::ElementsAre;
using testing::UnorderedElementsAre;

class RunState : public testing::Test
{
protected:
    BattleCache& Cache() const { return battle.Logic().Cache(); }
    Tarnwick::ModuleHandler& Picks() const { return battle.Logic().ModuleHandler(); }
    const StandInView& PickScreen() const { return battle.View(Tarnwick::UIManager::EUIType::ModuleRequestUI); }

    std::vector<std::int32_t> Offer() const
    {
        std::vector<std::int32_t> ids;
        for (const auto& slot : Cache().RequestModuleDatas())
            ids.push_back(slot->moduleId);
        return ids;
    }
    void OpenOffer(int furtherOnes = 0)
    {
        battle.pickedSlot.reset();
        Picks().TryOpenModuleRequestUI(0, true, -1, false, furtherOnes);
        battle.RunUntil([this] { return PickScreen().IsOpen(); });
    }
    void Pick(std::int32_t moduleID)
    {
        const std::vector<std::int32_t> ids = Offer();
        const auto slot = static_cast<std::int32_t>(std::ranges::find(ids, moduleID) - ids.begin());
        Picks().OrderCommand_TryUpRequestModule(slot, 0, [] {}).Forget();
        battle.Step(30);
    }

    SampleBattle battle;
};

TEST_F(RunState, ExperienceCarriesOverIntoTheNextLevels)
{
    battle.stage.AddRow("PlayerLevelTable", {{"ID", "4"}, {"needEXP", "30"}});
    battle.StartQuiet();
    const auto gain = [this](std::int32_t exp) {
        Cache().ExpUp(exp);
        return std::array{Cache().Level(), Cache().Exp(), Cache().NextLevelExp()};
    };
    EXPECT_THAT(gain(35), ElementsAre(3, 5, 30));
    EXPECT_THAT(gain(24), ElementsAre(3, 29, 30));
    EXPECT_THAT(gain(1), ElementsAre(4, 0, 30));
}

TEST_F(RunState, ASeriesOfPicksPausesTheBattleUntilItsLast)
{
    battle.StartQuiet();
    OpenOffer(2);
    EXPECT_THAT(Offer(), UnorderedElementsAre(201, 202, 203));
    for (int pick = 0; pick < 3; ++pick) {
        EXPECT_TRUE(battle.Logic().IsPause());
        Pick(201);
    }
    EXPECT_FALSE(PickScreen().IsOpen());
    EXPECT_FALSE(battle.Logic().IsPause());
    const Tarnwick::UserOwnedModuleData* owned = nullptr;
    ASSERT_TRUE(Cache().TryGetOwnedModuleData(201, owned));
    EXPECT_EQ(owned->moduleLevel, 3);
    EXPECT_GT(battle.Player().Status().CalcAtkPower(), 75);

    OpenOffer();
    EXPECT_THAT(Offer(), UnorderedElementsAre(202, 203, 0)) << "a module at its last level is not offered";
}

TEST_F(RunState, ARerollCostsOneAndLeavesTheLockedSlot)
{
    for (const char* id : {"204", "205", "206", "207"}) {
        battle.stage.AddRowLike("ModuleTable", 1, {{"ID", id}});
        battle.stage.AddRowLike("ModuleRandomTable", 0, {{"moduleID", id}});
    }
    battle.StartQuiet();
    Cache().SetResetCount(99);
    OpenOffer();
    const std::int32_t locked = Offer()[1];
    Picks().OrderCommand_ChangeLockRequestModule(1);
    std::set<std::vector<std::int32_t>> offers{Offer()};
    for (std::int32_t left = 2; left >= 0; --left) {
        Picks().OrderCommand_ResetRequestModuleList(true, -1);
        EXPECT_EQ(Cache().GetRerollData().rerollCount, left);
        const std::vector<std::int32_t> offer = Offer();
        EXPECT_EQ(offer[1], locked);
        EXPECT_EQ(std::set(offer.begin(), offer.end()).size(), 3u);
        offers.insert(offer);
    }
    EXPECT_GT(offers.size(), 1u);
}

}
