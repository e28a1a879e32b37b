#include "battle/presentation/HudBench.h"
#include "engine/ui/LayoutRect.h"

namespace {

using namespace Tarnwick;
using engine::EKey;
using engine::Vector2;
using UI::EDragCallbackType;

class Pad : public HudBench<SampleBattle>
{
protected:
    Pad()
    {
        engine::Screen::SetWindow({720, 960});
        battle.StartQuiet();
    }

    void Drag(Vector2 by)
    {
        player.Press(Touch);
        player.MoveTo(Touch + by);
        battle.Step();
    }
    Vector2 PadPosition() const { return TestPlayer::MiddleOf(Find("m_virtualPadPanel")); }

    static constexpr Vector2 Touch{300, 400};
};

TEST_F(Pad, JumpsToTheTouchAndSteersInItsOwnUnits)
{
    const Vector2 rest = PadPosition();
    Drag({30, 0});
    EXPECT_LT(Distance(PadPosition(), Touch), 0.01f);
    EXPECT_EQ(AI().InputDirection(), engine::Vector3(1, 0, 0));
    EXPECT_FLOAT_EQ(AI().InputSensitivity(), 0.5f);

    player.MoveTo(Touch + Vector2{0, -300});
    battle.Step();
    EXPECT_EQ(AI().InputDirection(), engine::Vector3(0, 0, -1));
    EXPECT_EQ(AI().InputSensitivity(), 1);
    EXPECT_EQ(Get<engine::LayoutRect>("m_stickTransform").AnchoredPosition(), Vector2(0, -80));

    player.MoveTo(Touch);
    battle.Step();
    EXPECT_TRUE(AI().HasInputDirection()) << "in the dead zone the last movement stands";

    player.Release();
    EXPECT_FALSE(AI().HasInputDirection());
    EXPECT_EQ(PadPosition(), rest);
}

TEST_F(Pad, LockedItStaysAndASecondFingerOnlyTellsTheObserver)
{
    std::vector<EDragCallbackType> heard;
    Hud().BindTouchDrag([&heard](EDragCallbackType type) { heard.push_back(type); });
    Hud().LockVirtualPadPosition(true);
    const Vector2 rest = PadPosition();
    Drag({30, 0});
    heard.clear();

    TestPlayer second(battle.Clock(), 2);
    second.Press({200, 600});
    second.MoveTo({100, 600});
    second.Release();
    using enum EDragCallbackType;
    EXPECT_THAT(heard, testing::ElementsAre(OnDragPointDown, OnDrag, OnDrag, OnDrag, OnDragPointUp, OnDrag))
        << "the first one drags in each step";
    EXPECT_EQ(PadPosition(), rest);
    EXPECT_EQ(AI().InputDirection(), engine::Vector3(1, 0, 0));
}

TEST_F(Pad, FingerAndKeyEachLeadOnWhenTheOtherEnds)
{
    Hold(EKey::D, true);
    Drag({0, 30});
    player.Release();
    battle.Step();
    EXPECT_GT(AI().InputDirection().x, 0.99f);
    Hold(EKey::D, false);

    Drag({0, 30});
    const Vector2 pad = PadPosition();
    Hold(EKey::D, true);
    Hold(EKey::D, false);
    battle.Step();
    EXPECT_GT(AI().InputDirection().z, 0.99f);
    EXPECT_EQ(PadPosition(), pad);
}

TEST_F(Pad, TheHeroStandsWhenFingerOrKeyWasLiftedBehindAnotherScreen)
{
    for (const bool usesKey : {false, true}) {
        usesKey ? Hold(EKey::D, true) : Drag({30, 0});
        battle.Step();
        ASSERT_GT(AI().InputDirection().x, 0.99f);
        Hud().OpenPauseUI();
        battle.Step();
        usesKey ? Hold(EKey::D, false) : player.Release();
        Hud().ClosePauseUI();
        battle.Step(2);
        EXPECT_FALSE(AI().HasInputDirection());
    }
}

TEST_F(Pad, AFingerThatIsDownWhenTheBattleEndsDoesNotSteerTheNext)
{
    const Vector2 rest = PadPosition();
    Drag({30, 0});
    battle.Leave();
    battle.StartQuiet();
    player.MoveTo(Touch + Vector2{60, 0});
    battle.Step();
    EXPECT_FALSE(AI().HasInputDirection());
    EXPECT_EQ(PadPosition(), rest);
}

TEST_F(Pad, TheMouseSteersUntilTheHeroDies)
{
    TestPlayer mouse(battle.Clock(), engine::MousePointer);
    mouse.Press(Touch);
    mouse.MoveTo(Touch + Vector2{0, 50});
    battle.Step();
    ASSERT_TRUE(AI().HasInputDirection());
    battle.Player().OnDead(nullptr, true, false);
    battle.Step();
    EXPECT_FALSE(AI().HasInputDirection());
}

TEST_F(Pad, AutoPlayIsOffAtFirstAndThenAsThePlayerLeftIt)
{
    EXPECT_FALSE(AI().IsAuto());
    battle.Leave();
    battle.StartQuiet();
    Tap("m_autoBtn");
    EXPECT_TRUE(AI().IsAuto()) << "in the second battle too, one tap switches once";

    battle.RestartProcess();
    battle.StartQuiet();
    EXPECT_TRUE(AI().IsAuto());
    EXPECT_EQ(Get<engine::Image>("m_autoOnImage").GetColor().a, 1);
}

}
