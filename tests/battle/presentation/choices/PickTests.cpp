/*
 * Plays the screen on which the player picks one of three offers, and checks it against the
 * battle's cache. Tests open it on demand through the module handler, or first queue offers of
 * their own in the cache, and then tap an offer or press Return. What a pick did is read from the
 * summed levels of the owned modules, which rise by one for each pick that counts and stay put for
 * one that is refused.
 */
#include "battle/actors/player/PlayerAI.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/offers/ModuleHandler.h"
#include "battle/presentation/choices/ChoiceTest.h"
#include "battle/presentation/pick/ModuleRequestUIModel.h"
#include "engine/animation/Animator.h"
#include "engine/audio/AudioVolumes.h"
#include "resources/ResourceHandler.h"

using namespace Tarnwick;

namespace {

struct Pick : ChoiceTest
{
    static constexpr EUIType Screen = EUIType::ModuleRequestUI;

    // The argument is the number of picks that follow the first: 2 makes a chain of three, counted
    // from "1/3" to "3/3", and 0 a single pick, for which the count is hidden.
    void Open(std::int32_t furtherOpenings)
    {
        battle.Logic().ModuleHandler().TryOpenModuleRequestUI(0, true, -1, false, furtherOpenings);
        battle.Step(40);
    }
    // Reads the model behind the screen, not its widgets. Slots count from zero here and from one
    // on the screen, so Offer(1) is "Offer2".
    static const UserRequestModuleData& Offer(std::size_t slot)
    {
        return *GameLogicHandler::ModuleRequestUIModel()->RequestModuleListInfo.RequestModuleInfos.at(slot).userData;
    }
    bool IsDimmed(std::string_view offer) const
    {
        return Part(Screen, offer).GetComponent<engine::Animator>()->Flag("isSelect");
    }
    // Begin's own picks are in this sum too, so tests compare it with a value taken before they
    // act.
    std::int32_t Levels() const
    {
        std::int32_t levels = 0;
        const OwnedModuleData owned = battle.Logic().Cache().GetOwnedModuleAssembly();
        for (const auto* kind : {&owned.Actives, &owned.Passives, &owned.Cores}) {
            for (const OwnedModuleInfo& module : *kind)
                levels += module.userData.moduleLevel;
        }
        return levels;
    }
    // Puts the next level straight into the cache, with no screen involved. The module must still
    // have a level to gain, as the result of the search is dereferenced at once.
    void Own(std::int32_t moduleID)
    {
        BattleCache& cache = battle.Logic().Cache();
        cache.CompleteUpRequestModule(*cache.FindNextLevel(moduleID), false, false);
    }
};

TEST_F(Pick, AChainCountsItsPicksOpensOnceAndDimsAtItsEnd)
{
    Begin();
    const std::int32_t before = Levels();
    Open(2);
    for (int pick = 1; pick <= 3; ++pick) {
        EXPECT_EQ(TextOf(Screen, "m_textSelectCount"), std::to_string(pick) + "/3");
        // The opening animation belongs to the first pick alone; the later ones follow on a screen
        // that is already open.
        EXPECT_EQ(Root(Screen).GetComponent<engine::Animator>()->StateName() == "UI_ANIM_ModuleRequestUI", pick == 1);
        EXPECT_TRUE(battle.Logic().IsPause() && battle.Logic().isOpendPopup);
        EXPECT_FLOAT_EQ(engine::AudioVolumes::Volume(engine::EAudioKind::Music), 0.4f);
        Look(Root(Screen), "offers");
        Tap(Screen, "Offer2");
        player.Press(engine::EKey::Return); // too late
        // The three rounds must end at before + 1, + 2 and + 3. If the late Return counted as
        // well, a round would add two.
        EXPECT_EQ(Levels(), before + pick);
        // The two offers left over are both dimmed once the last pick of the chain is made, and
        // not earlier.
        EXPECT_EQ(IsDimmed("Offer1") && IsDimmed("Offer3"), pick == 3);
        EXPECT_FALSE(IsDimmed("Offer2"));
        battle.Step(60);
    }
    EXPECT_FALSE(Root(Screen).IsActive() || battle.Logic().IsPause() || battle.Logic().isOpendPopup);
    EXPECT_EQ(engine::AudioVolumes::Volume(engine::EAudioKind::Music), 1);
}

TEST_F(Pick, TheHeroStandsWhenTheFingerWasLiftedMeanwhile)
{
    Begin();
    // The drag gives the hero a direction, which the step carries to his AI. The finger is lifted
    // while the pick covers the battle, and the direction must still be gone when the screen has
    // closed.
    player.Press({300, 400});
    player.MoveTo({330, 400});
    battle.Step();
    ASSERT_TRUE(battle.Player().PlayerAI().HasInputDirection());
    Open(0);
    player.Release();
    ASSERT_TRUE(Root(Screen).IsActive());
    player.Press(engine::EKey::Return);
    battle.Step(60);
    ASSERT_FALSE(Root(Screen).IsActive());
    EXPECT_FALSE(battle.Player().PlayerAI().HasInputDirection());
}

TEST_F(Pick, ARefusedPickLeavesTheScreenAlive)
{
    Begin();
    const std::int32_t before = Levels();
    Open(0);
    EXPECT_FALSE(Shows(Screen, "m_goSelectCount"));
    // This is the entry that the screen itself consults. Clearing its flag refuses the key and the
    // tap alike, and setting it again lets the same offer through, so the refusal has not left the
    // screen stuck.
    const auto& slot = battle.Logic().Cache().RequestModuleDatas()[0];
    slot->isSelectable = false;
    player.Press(engine::EKey::Return);
    Tap(Screen, "Offer1");
    EXPECT_EQ(Levels(), before);
    EXPECT_FALSE(IsDimmed("Offer2"));
    slot->isSelectable = true;
    Tap(Screen, "Offer1");
    EXPECT_EQ(Levels(), before + 1);
}

TEST_F(Pick, ThePauseButtonDoesNothingBetweenTwoPicks)
{
    Begin();
    Open(1);
    Tap(Screen, "Offer1");
    // One of two picks is made, so this tap falls into the gap before the second. Neither it nor
    // the later Escape may open the pause screen or end the pause that the pick holds.
    Tap(EUIType::MainUI, "m_pauseButton");
    battle.Step(40);
    EXPECT_FALSE(Shows(EUIType::MainUI, "m_pauseUI"));
    player.Press(engine::EKey::Escape);
    EXPECT_TRUE(Root(Screen).IsActive() && battle.Logic().IsPause());
}

TEST_F(Pick, AnEmptySlotTakesNeitherTapNorKeyNorLock)
{
    Begin();
    const std::int32_t before = Levels();
    ContinueGameData::ModuleSelectInfo offer;
    // Only the middle slot gets a module; the 0 before it and the absent third entry both come out
    // as empty slots. The offer is queued before Open, which then shows it.
    offer.moduleSelections = {0, 201};
    offer.selectedIndex = -1;
    battle.Logic().Cache().AddContinueReservedModule({&offer, 1});
    Open(0);
    battle.TakePicture("ModuleRequestUI/empty");
    for (const std::string empty : {"Offer1", "Offer3"}) {
        EXPECT_THAT(ShownTexts(Part(Screen, empty)), testing::IsEmpty());
        Tap(Screen, empty + "/m_buttonChangeLock");
        Tap(Screen, empty);
    }
    // Return must not fall through to the one filled slot either: the levels stay as they were
    // until Offer2 is tapped.
    player.Press(engine::EKey::Return);
    EXPECT_FALSE(Offer(0).isLock || Offer(2).isLock);
    EXPECT_EQ(Levels(), before);
    Tap(Screen, "Offer2");
    EXPECT_EQ(Levels(), before + 1);
}

TEST_F(Pick, OneLockedOfferOutlastsTheRerolls)
{
    Begin();
    battle.Logic().Cache().SetResetCount(1);
    Open(0);
    Tap(Screen, "Offer1/m_buttonChangeLock");
    // The second lock takes over from the first, so Offer1 shows its open lock again and Offer2
    // does not.
    Tap(Screen, "Offer2/m_buttonChangeLock");
    EXPECT_TRUE(Shows(Screen, "Offer1/m_goLockOff"));
    EXPECT_FALSE(Shows(Screen, "Offer2/m_goLockOff"));
    const std::int32_t locked = Offer(1).moduleId;

    Tap(Screen, "m_btnReroll");
    EXPECT_EQ(Offer(1).moduleId, locked);
    // Five steps after the reroll the new offers are still popping in. A scale above 1 marks an
    // offer that was replaced, while the locked one rests at exactly 1.
    battle.Step(5);
    const auto scaleOf = [this](const std::string& offer) {
        return Part(Screen, offer + "/m_moduleIconGO").GetTransform().LocalScale().x;
    };
    EXPECT_GT(scaleOf("Offer1"), 1);
    EXPECT_EQ(scaleOf("Offer2"), 1);
    EXPECT_EQ(TextOf(Screen, "m_textRerollDisabled"), "( 0 )");
    EXPECT_FALSE(battle.View(EUIType::ToastUI).IsOpen());
    // The one reroll granted above is spent, so this tap brings up the toast instead of new
    // offers.
    Tap(Screen, "m_btnReroll");
    EXPECT_TRUE(battle.View(EUIType::ToastUI).IsOpen());
}

TEST_F(Pick, ThePartnerOfAnOwnedSkillIsRecommendedAndShowsIt)
{
    constexpr std::int32_t Whirlwind = 201;
    // Launch and not Begin, which would play past the first pick. The owned skill and the queued
    // offers have to be in the cache before that pick opens.
    Launch({});
    battle.RunUntil([this] { return battle.Logic().FindPlayer() != nullptr; });
    Own(Whirlwind);
    Own(Whirlwind);
    const ModuleTable* partner = nullptr;
    ASSERT_TRUE(GameLogicHandler::Resource().TryFindModuleEvolveCondition(Whirlwind, partner));
    ContinueGameData::ModuleSelectInfo offer;
    offer.moduleSelections = {partner->ID, Whirlwind, 601};
    offer.selectedIndex = -1;
    battle.Logic().Cache().AddContinueReservedModule({&offer, 1});
    battle.Step(200);
    Look(Root(Screen), "partners");
    EXPECT_TRUE(Shows(Screen, "Offer1/m_goNewNoti") && Shows(Screen, "Offer1/m_recommendGO"));
    // Two levels are owned, so the second pip is filled and the third is the one that this offer
    // would add.
    EXPECT_TRUE(Shows(Screen, "Offer2/Pip2/Owned") && Shows(Screen, "Offer2/Pip3/Gained"));
    EXPECT_FALSE(Shows(Screen, "Offer2/Pip3/Owned") || Shows(Screen, "Offer2/m_goNewNoti"));
    EXPECT_TRUE(Shows(Screen, "Offer3/m_imgBox"));
    EXPECT_FALSE(Shows(Screen, "Offer3/Levels"));

    // The tooltip opens above the pick, and closing neither of them keeps the battle paused.
    Tap(Screen, "Offer1/Partner1");
    EXPECT_TRUE(Root(EUIType::TooltipPopupUI).IsActive());
    EXPECT_TRUE(battle.Logic().IsPause());
}

}
