#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/state/BattleCache.h"
#include "battle/presentation/HudBench.h"
#include "battle/presentation/pad/SkillSlot.h"

namespace {

using Tarnwick::UI::SkillSlot;

class SkillSlots : public HudBench<ShippedBattle>
{
protected:
    static constexpr std::int32_t Whirlwind = 201;
    static constexpr std::int32_t Quake = 202;

    SkillSlots() { Begin(); }

    // The tutorial's stage offers nothing at its start.
    void Begin()
    {
        battle.Begin({.isTutorial = true});
        battle.RunUntil([this] { return battle.Director().State() == LevelDesign::EState::Battle; });
    }

    void Learn(std::int32_t moduleID)
    {
        BattleCache& run = battle.Logic().Cache();
        run.CompleteUpRequestModule(*run.FindNextLevel(moduleID), false, false);
        battle.Step();
    }
    std::size_t Marks(const std::string& slot) const
    {
        return Find(slot + "/m_levelLayout").GetComponentsInChildren<engine::Image>().size();
    }
};

TEST_F(SkillSlots, ShowWhatIsLearnedAndForgetItInTheNextBattle)
{
    EXPECT_FALSE(Get<SkillSlot>("Skill2/m_skillSlotList").Visible());
    for (const std::int32_t moduleID : {Whirlwind, Quake, Quake})
        Learn(moduleID);
    EXPECT_TRUE(Get<SkillSlot>("Skill2/m_skillSlotList").Visible());
    EXPECT_EQ(Marks("Skill2"), 2u);

    battle.Leave();
    Begin();
    EXPECT_FALSE(Get<SkillSlot>("Skill2/m_skillSlotList").IsUsing());
    EXPECT_FALSE(Get<SkillSlot>("Skill2/m_skillSlotList").Visible());
    for (const std::int32_t moduleID : {Whirlwind, Quake})
        Learn(moduleID);
    EXPECT_TRUE(Get<SkillSlot>("Skill2/m_skillSlotList").Visible());
    EXPECT_EQ(Marks("Skill2"), 1u);
}

TEST_F(SkillSlots, ShowTheCoolDownAsAFillAndWholeSeconds)
{
    struct Case
    {
        float left, whole, fill;
        const char* text;
    };
    for (const Case& expected : {Case{0.4f, 4, 0.1f, "1"}, {2, 4, 0.5f, "3"}, {0.5f, 0, 0.5f, "1"}, {0, 4, 0, ""}}) {
        Model().GetSkillSlotModel(3) = {
            .cooltimeDirty = true, .cooltime = expected.left, .maxCooltime = expected.whole};
        battle.Step();
        EXPECT_EQ(Text("Skill4/m_cooltimeText"), expected.text);
        EXPECT_FLOAT_EQ(Fill("Skill4/m_cooltimeImage"), expected.fill);
    }
}

TEST_F(SkillSlots, EveryShippedSkillCoolsDownOnceItIsCast)
{
    for (const std::int32_t moduleID : {201, 202, 203, 211, 212, 213}) {
        SCOPED_TRACE(moduleID);
        Learn(moduleID);
        Tap("Skill1");
        battle.Step(90);
        EXPECT_GT(Fill("Skill1/m_cooltimeImage"), 0);
        battle.Leave();
        Begin();
    }
}

TEST_F(SkillSlots, CastOrReserveByTapAndKeyUnlessBlocked)
{
    Learn(Whirlwind);
    Learn(Quake);
    Hud().SetSkillBlocker(true);
    Tap("Skill1");
    Hold(engine::EKey::Digit1, true);
    Hold(engine::EKey::Digit4, true); // an empty slot
    EXPECT_EQ(AI().CurrentSkill(), ESkillSlot::EOE);

    Hud().SetSkillBlocker(false);
    battle.Logic().Pause(true);
    Hold(engine::EKey::Digit2, true);
    battle.Logic().Pause(false);
    Hold(engine::EKey::Digit2, false);
    EXPECT_EQ(AI().CurrentSkill(), ESkillSlot::EOE);

    Tap("Skill1");
    EXPECT_EQ(AI().CurrentSkill(), ESkillSlot::Skill1);
    Hold(engine::EKey::Digit2, true);
    battle.Step();
    EXPECT_EQ(AI().ReservedSkill(), ESkillSlot::Skill2);
    EXPECT_TRUE(IsShown("Skill2/m_reserveMark"));
    EXPECT_FALSE(IsShown("Skill1/m_reserveMark"));
}

}
