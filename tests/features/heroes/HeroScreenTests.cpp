/*
 * Plays through the lobby's hero screens: choosing, unlocking, levelling and evolving heroes, and
 * reading about their skills. A test presses a button, checks the order that was sent, and then
 * answers it by hand. Where an answer changes levels or heroes owned, the test writes the user's
 * state first and delivers the answer afterwards, because the screens read the new values from
 * that state. The member `screen` names the screen that is pressed and read, so a test must change
 * it whenever another screen comes to the front.
 */
#include "engine/ui/CheckScreen.h"
#include "features/heroes/HeroLobby.h"
#include "gamedesign/tables/PlayerStatusLevelTable.h"
#include "lobby/core/controller/LobbyTest.h"
#include "net/orders/CharacterOrders.h"
#include "net/orders/CharacterResults.h"
#include "screens/widgets/characters/CharacterSelectSlotUI.h"
#include "screens/widgets/small/SkillLevelSlotUI.h"
#include "support/Pictures.h"
#include "support/game/Belongings.h"
#include "user/rules/Design.h"

namespace {

using namespace Tarnwick;
using Network::OrderListen::CCharacterBuyResponse;
using Network::OrderListen::CCharacterLevelUpResponse;
using Network::OrderListen::CCharacterSelectResponse;
using Network::OrderSend::CCharacterBuyRequest;
using Network::OrderSend::CCharacterLevelUpRequest;
using Network::OrderSend::CCharacterSelectRequest;

class HeroScreens : public LobbyTest
{
protected:
    static constexpr EUIType Select = EUIType::LobbyCharacterSelectUI;
    static constexpr EUIType Upgrade = EUIType::LobbyCharacterUpgradeUI;
    static constexpr int Book = 2004;
    static constexpr int HeroPiece = 2003;

    HeroScreens()
    {
        screen = Select;
        lobby.notices.accountExp = 14500; // level 12
        lobby.notices.gold = 5000;
        SetMaterials(60);
    }

    // Replaces the whole list of stacks in the login notices, so it has to run before Start. Once
    // the lobby runs, stacks are changed through UpdateStackItems instead.
    void SetMaterials(int count)
    {
        lobby.notices.stackItems = {{Book, Stack(Book, count)}, {HeroPiece, Stack(HeroPiece, count)}};
    }

    // Level 0: the player does not have him.
    void Start(int first, int second = 0)
    {
        lobby.notices.characterData.clear();
        lobby.notices.characterData[1] = {1, first};
        if (second > 0)
            lobby.notices.characterData[2] = {2, second};
        lobby.Start();
        lobby->OpenSubUI(LobbySubUI::CharacterSelect);
        lobby.RunSeconds(1);
    }

    // Expects the select screen in front. The press belongs to that screen, so `screen` may change
    // only after it.
    void OpenUpgrade()
    {
        Press("m_btnLevelUp");
        screen = Upgrade;
        lobby.RunSeconds(1);
    }

    // Asks and answers in one go. The order names only the hero; the level he reaches is whatever
    // the answer says.
    void LevelUp(int level)
    {
        AskForLevel();
        AnswerLevel(level);
    }

    // Leaves the order unanswered, so that a test can move to another hero or screen in between.
    // Hero 1 must be on show, as the order is checked for his ID.
    void AskForLevel()
    {
        Press("m_btnUpgrade");
        EXPECT_EQ(lobby.master.Sent<CCharacterLevelUpRequest>().CharacterID, 1);
    }

    // Speaks of hero 1 whichever hero or screen is on show. The new level goes into the user's
    // state before the answer arrives, since the answer is what makes the screens read it.
    void AnswerLevel(int level)
    {
        lobby.User().UpdateCharacterInfo({{1, {1, level}}});
        auto result = std::make_shared<CCharacterLevelUpResponse>();
        result->ResponseCode = EOrderResponse::Success;
        result->ResultCharacterID = 1;
        result->ResultLevel = level;
        lobby.master.Answer(result);
    }

    bool Shows(std::string_view path) const { return IsShown(lobby.Screen(screen).Object(), path); }

    // Takes the expected attack from the design table, so the tests hold no numbers that go stale
    // when the table changes. Without a row it gives an empty text, which no shown number equals.
    static std::string AttackOf(std::string_view hero, std::int32_t level)
    {
        const PlayerStatusLevelTable* row = nullptr;
        return Design().TryFindPlayerStatusLevelTable(hero, level, row) ? std::to_string(row->atkPower) : "";
    }

    // Hides the base class's Look in order to let a second pass first, so that the screen has time
    // to come to rest.
    void Look(EUIType type, std::string_view state)
    {
        lobby.RunSeconds(1);
        LobbyTest::Look(type, state);
    }
};

TEST_F(HeroScreens, AnotherHeroIsLookedAtAndChosen)
{
    Start(8, 1);
    EXPECT_EQ(Shown("TextAtk"), AttackOf("PLAYER_1", 8));
    EXPECT_FALSE(Shows("m_btnSelect")) << "he plays already";
    Look(Select, "playing");
    const std::string first = Shown("TextName");
    Press("m_btnNext");
    EXPECT_NE(Shown("TextName"), first);
    Look(Select, "another");
    Press("m_btnSelect");
    EXPECT_EQ(lobby.master.Sent<CCharacterSelectRequest>().SelectPlayerActorID, 2);
    auto result = std::make_shared<CCharacterSelectResponse>();
    // A choice of hero is answered with this code, not with Success as levelling and buying are.
    result->ResponseCode = EOrderResponse::CHARACTER_STAGESELECT;
    result->CharacterID = 2;
    lobby.master.Answer(result);
    EXPECT_EQ(lobby.TakeToast(), "Your hero is ready.");
    // The test has not written hero 2 into the state itself, so handling the answer must have done
    // it.
    EXPECT_EQ(lobby.User().GetEternalState().CharacterID, 2);
    EXPECT_TRUE(Shows("m_imgEquipMark"));
    EXPECT_FALSE(Shows("m_btnSelect"));

    lobby.PressBackKey();
    EXPECT_EQ(lobby->FocusSubUI(), LobbySubUI::Stage) << "the inventory is still locked";
}

TEST_F(HeroScreens, AHeroWhomThePlayerLacksCanBeUnlocked)
{
    Start(1);
    // Going back from hero 1 leads to hero 2, so the list goes round. A hero who is not owned is
    // shown with the attack of level 1.
    Press("m_btnPrev");
    EXPECT_EQ(Shown("TextAtk"), AttackOf("PLAYER_2", 1));
    EXPECT_FALSE(Shows("m_btnLevelUp"));
    Look(Select, "locked");
    Press("m_btnEarn");
    screen = EUIType::CharacterUnlockPopupUI;
    Press("m_consumedButtonGroup/m_btnBuy");
    EXPECT_EQ(lobby.master.Sent<CCharacterBuyRequest>().CharacterID, 2);
    lobby.User().UpdateCharacterInfo({{1, {1, 1}}, {2, {2, 1}}});
    auto result = std::make_shared<CCharacterBuyResponse>();
    result->ResponseCode = EOrderResponse::Success;
    result->CharacterID = 2;
    lobby.master.Answer(result);
    EXPECT_FALSE(lobby.IsOpen(EUIType::CharacterUnlockPopupUI));
    // The reward popup follows the unlock popup and has to be closed before the select screen can
    // be used again.
    lobby.Tap(EUIType::CharacterRewardPopupUI, "m_btnDimmed");
    screen = Select;
    EXPECT_TRUE(Shows("m_btnSelect"));
    lobby.RunFrames();
    // The last card belongs to the hero who was just unlocked. The frames before it let the list
    // take in the change.
    const auto& card = *lobby.Screen(screen).Object().GetComponentsInChildren<UI::CharacterSelectSlotUI>().back();
    EXPECT_TRUE(IsShown(card.Object(), "m_imgNewMark"));
    lobby.player.Tap(card);
    EXPECT_FALSE(IsShown(card.Object(), "m_imgNewMark")) << "he was looked at";
    // The mark on the card and the record of new heroes must go together, or the mark would come
    // back.
    EXPECT_TRUE(lobby.Local().GetNewCharacters().empty());
}

TEST_F(HeroScreens, AStageIsEnteredWithTheHeroWhoWasChosenForIt)
{
    Start(1, 1);
    screen = EUIType::CharacterSelectUI;
    // Stage 99 does not exist, so this ends in a message; stage 1 below opens the choice of hero.
    lobby->Get<HeroLobby>().EnterStageAfterCharacterSelect(99, 1);
    EXPECT_THAT(lobby.TakeToast(), testing::HasSubstr("DUNGEON_NOT_EXIST"));
    lobby->Get<HeroLobby>().EnterStageAfterCharacterSelect(1, 1);
    Press("m_btnSelect");
    EXPECT_FALSE(lobby.master.IsBusy()) << "nobody is chosen yet";
    // Two heroes are tapped in turn, and the order must carry the later one.
    Press("m_character1");
    Press("m_character2");
    Look(screen, "second");
    Press("m_btnSelect");
    EXPECT_EQ(lobby.master.Sent<CCharacterSelectRequest>().SelectPlayerActorID, 2);
    auto result = std::make_shared<CCharacterSelectResponse>();
    result->ResponseCode = EOrderResponse::CHARACTER_STAGESELECT;
    result->CharacterID = 2;
    // Empties the recorded calls, so that the stage entry found below can only come from the
    // answer.
    lobby.master.TakeCalls();
    lobby.master.Answer(result);
    EXPECT_THAT(lobby.master.TakeCalls(), testing::Contains(testing::HasSubstr("Stage")));
}

TEST_F(HeroScreens, ALevelIsPaidAndAStarCompleted)
{
    Start(4);
    OpenUpgrade();
    Look(Upgrade, "raise");
    // Level 5 completes no star, so no result popup opens; level 6 does, and the popup comes
    // within two seconds.
    LevelUp(5);
    EXPECT_EQ(Shown("TextAtk"), AttackOf("PLAYER_1", 5));
    lobby.RunSeconds(0.25);
    lobby.TakePicture(PictureOf(Upgrade, "level-up"));
    EXPECT_FALSE(lobby.IsOpen(EUIType::CharacterUpgradeResultPopupUI));
    LevelUp(6);
    lobby.RunSeconds(2);
    EXPECT_TRUE(lobby.IsOpen(EUIType::CharacterUpgradeResultPopupUI));
    lobby.Tap(EUIType::CharacterUpgradeResultPopupUI, "m_dimmed");
    // Input is blocked while the star appears and must be free again once it is done, or no button
    // could be pressed.
    EXPECT_TRUE(Shows("m_block")) << "the new star appears";
    lobby.RunSeconds(2);
    EXPECT_FALSE(Shows("m_block"));
    // Hero 2 was not given to the player, so the unlock button takes the place of levelling.
    Press("m_btnNext");
    EXPECT_TRUE(Shows("m_btnUnlock"));
    lobby->Get<HeroLobby>().ResultCharacterCompleteGrade(); // a deal's popup has closed
    EXPECT_FALSE(Shows("m_block"));
    Press("m_btnClose");
    screen = Select;
    EXPECT_TRUE(Shows("m_btnEarn")) << "the list shows the hero that was looked at last";
}

// The player has given up waiting for it, and looks around.
TEST_F(HeroScreens, ALevelThatComesLateIsShownWhereverHeLooks)
{
    // Opens every feature, as the inventory visited at the end is otherwise locked.
    UnlockAllBut();
    Start(5, 4);
    OpenUpgrade();
    AskForLevel();
    Press("m_btnNext");
    EXPECT_TRUE(Shows("m_btnUpgrade/GrowUp"));
    // The books run out while the order is pending. Hero 2's mark has to go when hero 1's answer
    // arrives, though the answer does not concern him.
    lobby.User().UpdateStackItems({{Book, Stack(Book, 0)}});
    AnswerLevel(6);
    EXPECT_FALSE(Shows("m_btnUpgrade/GrowUp")) << "the other hero costs the same books";
    EXPECT_EQ(Shown("TextAtk"), AttackOf("PLAYER_2", 4));
    EXPECT_FALSE(lobby.IsOpen(EUIType::CharacterUpgradeResultPopupUI)) << "it tells of the hero who is shown";

    // Without books the next request would be refused and no order sent.
    lobby.User().UpdateStackItems({{Book, Stack(Book, 60)}});
    Press("m_btnPrev");
    AskForLevel();
    Press("m_btnClose");
    screen = Select;
    EXPECT_EQ(Shown("TextAtk"), AttackOf("PLAYER_1", 6));
    // The select screen is in front now and has to take the new level without being opened again.
    AnswerLevel(7);
    EXPECT_EQ(Shown("TextAtk"), AttackOf("PLAYER_1", 7));

    lobby->OpenSubUI(LobbySubUI::Inven);
    screen = EUIType::LobbyInvenUI;
    const int before = std::stoi(Shown("m_textAtkValue"));
    // The jump from level 7 to 20 makes the attack rise for certain, so the inventory's figure can
    // be compared without knowing its parts.
    AnswerLevel(20);
    EXPECT_GT(std::stoi(Shown("m_textAtkValue")), before);
}

TEST_F(HeroScreens, EvolvingCostsNothingAndIsAskedForOnce)
{
    Start(26);
    EXPECT_EQ(Shown("m_btnLevelUp/Text"), "Evolve");
    OpenUpgrade();
    EXPECT_FALSE(Shows("m_consumeGroup"));
    // The first press at level 26 only evolves: no order goes out, and the same button then offers
    // a paid level.
    Press("m_btnUpgrade");
    EXPECT_FALSE(lobby.master.IsBusy());
    EXPECT_TRUE(Shows("m_consumeGroup"));
    EXPECT_EQ(Shown("m_btnUpgrade/Text"), "Raise");
    Look(Upgrade, "evolved");
    Press("m_btnClose");
    screen = Select;
    // The evolving is remembered outside the upgrade screen, so the select screen no longer offers
    // it.
    EXPECT_EQ(Shown("m_btnLevelUp/Text"), "Raise");
}

TEST_F(HeroScreens, WhatIsLackingOrCompleteSendsNothing)
{
    SetMaterials(1);
    Start(15, 62); // the next level completes a star, which takes hero pieces too
    OpenUpgrade();
    Look(Upgrade, "star");
    Press("m_btnUpgrade");
    EXPECT_THAT(lobby.TakeToast(), testing::StartsWith("You do not have enough"));
    // Hero 2 stands at level 62, the highest, where the button stays but only tells so.
    Press("m_btnNext");
    EXPECT_EQ(Shown("m_btnUpgrade/Text"), "Highest level");
    Look(Upgrade, "highest-level");
    Press("m_btnUpgrade");
    EXPECT_EQ(lobby.TakeToast(), "This is the highest level.");
    EXPECT_FALSE(lobby.master.IsBusy());
}

TEST_F(HeroScreens, SkillsAndBonusesAreExplained)
{
    Start(4);
    // Opens at skill 802 for a hero of level 4; the buttons then lead to the other skills and
    // back.
    lobby->Get<HeroLobby>().OpenCharacterDetailSkillPopup("PLAYER_1", 4, 802);
    screen = EUIType::CharacterDetailSkillUI;
    const std::string second = Shown("m_textName");
    Look(screen, "reached");
    Press("m_btnNext");
    EXPECT_NE(Shown("m_textName"), second);
    EXPECT_TRUE(Shows("m_textUnlock")) << "the hero comes with it";
    Press("m_btnPrev");
    EXPECT_EQ(Shown("m_textName"), second);
    const auto levels = lobby.Screen(screen).Object().GetComponentsInChildren<UI::SkillLevelSlotUI>();
    ASSERT_EQ(levels.size(), 3);
    // The last of the three slots stands for a level the hero has not reached, so its condition is
    // shown.
    lobby.player.Tap(*levels.back());
    EXPECT_TRUE(Shows("m_gradeGroup"));
    Look(screen, "later-level");
    lobby.PressBackKey();

    lobby->Get<HeroLobby>().OpenCharacterDetailStatusPopup("PLAYER_1", 4);
    Look(EUIType::CharacterDetailStatusUI, "steps");
    lobby.Tap(EUIType::CharacterDetailStatusUI, "m_btnConfirm");
    EXPECT_FALSE(lobby.IsOpen(EUIType::CharacterDetailStatusUI));
}

}
