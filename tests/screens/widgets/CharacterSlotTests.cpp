/*
 * Shows character cells, star rows, skill slots and status rows with chosen levels and reads back
 * the sprites, texts and animation states that are visible. Most expectations rest on how a level
 * becomes stars, so Stars turns the active images into a short text and Playing does the same for
 * animators. Widgets are often updated twice on purpose, because whatever the former model left
 * behind would show up in that text.
 */
#include "gamedesign/tables/PlayerActorTable.h"
#include "resources/ResourceHandler.h"
#include "screens/widgets/WidgetTest.h"
#include "screens/widgets/characters/CharacterDetailStatusSlotUI.h"
#include "screens/widgets/characters/CharacterSelectSlotUI.h"
#include "screens/widgets/characters/CharacterSkillSlotUI.h"
#include "support/ScreenParts.h"

using namespace Tarnwick;
using namespace Tarnwick::UI;
using testing::ElementsAre;

namespace {

class CharacterSlotTest : public WidgetTest
{
protected:
    using Character = CharacterSelectSlotUI::CharacterSelectSlotModel;

    // Builds a model whose character can be unlocked just at level 0. The two callbacks capture by
    // value since they outlive this call.
    static std::shared_ptr<Character> Hero(int id, int level, bool hasJustEvolved = false)
    {
        auto model = std::make_shared<Character>();
        ResourceHandler::Instance()->TryFindPlayerActorTable(id, model->PlayerActorTable);
        model->Level = level;
        model->CheckPlayerCanUnlock = [level](int) { return level == 0; };
        model->IsPostEvolveTime = [hasJustEvolved](int) { return hasJustEvolved; };
        return model;
    }

    // The sprites of the shown stars and pieces, a run as "3 star5".
    static std::string Stars(const engine::Component& widget)
    {
        std::vector<std::pair<std::string, int>> runs;
        widget.Object().Visit(engine::ESearch::Active, [&](engine::SceneObject& object) {
            auto* image = object.GetComponent<engine::Image>();
            const auto sprite = image != nullptr ? image->GetSprite() : nullptr;
            if (sprite != nullptr && sprite->name.starts_with("star")) {
                // A new run starts at 0 and is raised below, so equal neighbours share an entry.
                // Equal sprites that are apart stay apart, which keeps the star order readable.
                if (runs.empty() || runs.back().first != sprite->name)
                    runs.emplace_back(sprite->name, 0);
                ++runs.back().second;
            }
            return true;
        });
        std::string text;
        for (const auto& [name, count] : runs)
            text += (text.empty() ? "" : ", ") + std::to_string(count) + " " + name;
        return text;
    }

    // Lists the states of the active character animators, in the order of the visit.
    static std::vector<std::string> Playing(const engine::Component& widget)
    {
        std::vector<std::string> states;
        widget.Object().Visit(engine::ESearch::Active, [&](engine::SceneObject& object) {
            auto* animator = object.GetComponent<engine::Animator>();
            // The prefix is 18 characters long; cutting it leaves names such as StarLvUp.
            if (animator != nullptr && animator->StateName().starts_with("UI_ANIM_Character_"))
                states.emplace_back(animator->StateName().substr(18));
            return true;
        });
        return states;
    }
};

TEST_F(CharacterSlotTest, ACellShowsTheStarsOfItsLevel)
{
    engine::SceneObject& tiles = Add(R"({"Tiles": "", "cellSize": [200, 250], "columns": 3})");
    // Five levels make a star5, counted from level 1: 6 gives one and 26 gives five. The 36 levels
    // from 26 to 62 carry six star6, six levels to a star, so 33 shows one and a second begun.
    // Level 26 has two looks, and the evolve flag decides between them.
    const std::tuple<int, bool, const char*> cases[] = {
        {0, false, ""},         {1, false, "1 star5_empty"}, {6, false, "1 star5, 1 star5_empty"},
        {26, false, "5 star5"}, {26, true, "1 star6_empty"}, {33, false, "1 star6, 1 star6_empty"},
        {62, false, "6 star6"}};
    for (const auto& [level, hasJustEvolved, stars] : cases) {
        auto& cell = Add<CharacterSelectSlotUI>("CharacterSelectSlotUI", &tiles);
        // Leaves the stars of level 40 in the cell, so that the next update has something to
        // clear.
        cell.UpdateViews(Hero(1, 40)); // a reused cell
        const auto model = Hero(level % 2 == 0 ? 2 : 1, level, hasJustEvolved);
        model->IsNew = level == 1;
        model->IsFocus = model->IsEquipped = level == 6;
        model->IsConsumable = level == 33;
        cell.UpdateViews(model);
        EXPECT_EQ(Stars(cell), stars) << level;
        // Lock and red dot coincide here because the model allows unlocking at level 0 alone.
        EXPECT_EQ(Shows(cell, "m_imgLock"), level == 0);
        EXPECT_EQ(Shows(cell, "m_goRedDotCanUnlock"), level == 0);
    }
    TakePicture("character-cells");
}

TEST_F(CharacterSlotTest, TheFirstClickEndsTheNewMarkOfTheClickedCharacterAlone)
{
    auto& cell = Add<CharacterSelectSlotUI>("CharacterSelectSlotUI");
    const auto first = Hero(1, 1), second = Hero(2, 1);
    first->IsNew = second->IsNew = true;
    std::vector<std::string> calls;
    cell.OnClickCharacter = [&](int id) {
        calls.push_back("click " + std::to_string(id));
        // Swaps the model in the middle of the click. The cell must still end the mark of the
        // character that was clicked, not of the one it shows now.
        cell.UpdateViews(second); // the list is sorted anew
    };
    cell.RemoveIsNewCharacter = [&](int id) { calls.push_back("seen " + std::to_string(id)); };
    cell.UpdateViews(first);
    clock.RunFrame();

    player.Tap(cell);
    EXPECT_FALSE(first->IsNew);
    // The mark seen now belongs to the second character, which is still new.
    EXPECT_TRUE(Shows(cell, "m_imgNewMark"));
    player.Tap(cell);
    EXPECT_FALSE(Shows(cell, "m_imgNewMark"));
    player.Tap(cell);
    // The third tap finds no mark to end, so it clicks without a "seen".
    EXPECT_THAT(calls, ElementsAre("click 1", "seen 1", "click 2", "seen 2", "click 2"));
}

TEST_F(CharacterSlotTest, StarsAreBuiltFromPiecesAndAnimationsDoNotOutliveAnUpdate)
{
    auto& row = Add<CharacterGradeGroupSlotUI>("CharacterGradeGroupSlotUI");
    row.UpdateViews_CharacterUpgrade(1, true, true);
    // Level 1 has earned no piece; the one shown is the next piece, which is why it is animated.
    EXPECT_EQ(Stars(row), "1 star5_empty, 1 star5_piece");
    EXPECT_THAT(Playing(row), ElementsAre("Star_NextPiece"));

    row.UpdateViews_CharacterUpgrade(8, true, false);
    // Level 8 is seven levels past 1: five pieces fill the first star and two lie in the second,
    // with each star's empty sprite before its pieces.
    EXPECT_EQ(Stars(row), "1 star5_empty, 5 star5_piece, 1 star5_empty, 2 star5_piece");
    row.ShowOverlay(ECharacterGradeType::Grade1, 2);
    row.ShowOverlay(ECharacterGradeType::Grade1, 7);
    clock.RunFrame();
    EXPECT_THAT(Playing(row), ElementsAre("StarLvUp_GetStar", "StarLvUp", "Star_GetPiece"));

    row.UpdateViewsEvolve();
    EXPECT_EQ(Stars(row), "1 star6_empty");
    // The overlays started above must stop with the update, or they would play over the new stars.
    EXPECT_THAT(Playing(row), testing::IsEmpty());
    // Level 62 is the last with stars, so 63 shows none and is reported.
    row.UpdateViews_CharacterUpgrade(63, true, true);
    EXPECT_EQ(Stars(row), "");
    TakeFaults("63");
}

TEST_F(CharacterSlotTest, ASkillIsLockedUntilItsLevelAndARowIsDimUntilItsOwn)
{
    for (const int level : {8, 49})
        Add<CharacterGradeGroupSlotUI>("CharacterGradeGroupSlotUI").UpdateViews_CharacterUpgrade(level, false, true);

    engine::SceneObject& skills = Add("Row");
    // The first and third cases differ only in the second number, 2 and 3, and just the 3 is
    // locked, so the lock hangs on that number together with the last one. A second number of 0 is
    // shown as 1. The flags of the last case hide the text.
    const std::tuple<CharacterSkillSlotUI::CharacterSkillSlotModel, bool, std::vector<std::string>> cases[] = {
        {{801, 2, "PLAYER_1", 3}, false, {"2"}},
        {{801, 0, "PLAYER_1", 1}, false, {"1"}},
        {{801, 3, "PLAYER_1", 3}, true, {"1"}}, // at level 5, on the way to the first star
        {{802, 1, "PLAYER_1", 0}, true, {"1"}},
        {{802, 1, "PLAYER_1", 1, true, true, true, true}, false, {}}};
    for (const auto& [model, isLocked, texts] : cases) {
        auto& slot = Add<CharacterSkillSlotUI>("CharacterSkillSlotUI", &skills);
        slot.UpdateViews(model);
        EXPECT_EQ(Shows(slot, "m_imgLock"), isLocked);
        EXPECT_EQ(Shows(slot, "m_imgDimmed"), isLocked);
        EXPECT_EQ(Shows(slot, "m_gradeGroup"), isLocked);
        EXPECT_EQ(ShownTexts(slot.Object()), texts);
    }

    auto& list = Add<CharacterDetailStatusSlotUIList>(R"({"List": "", "cell": "CharacterDetailStatusSlotUI",
        "size": [-1, 360], "pad": [10, 10, 10, 10], "components": [{"Tarnwick.UI.CharacterDetailStatusSlotUIList": {}}]})");
    using enum EActorStatusType;
    // The third number is the level that opens a row and the fourth the level reached. At 7 the
    // rows for 26 and 62 are dim, while the one for 11 stays bright through its extra flag.
    list.UpdateModel({{AtkPower, 5, 1, 7}, {MaxHP, 50, 11, 7, true}, {AtkPower, 10, 26, 7}, {MaxHP, 90, 62, 7}});
    TakePicture("character-rows");
    EXPECT_THAT(ShownTexts(list.WidgetAt(0)->Object()), ElementsAre("On unlocking", "Attack +5"));
    // The index is raised by hand in the body, as this loop walks over the expected stars.
    for (int index = 0; const char* stars : {"", "2 star5", "5 star5", "6 star6"}) {
        EXPECT_EQ(Stars(*list.WidgetAt(index)), stars);
        EXPECT_EQ(Shows(*list.WidgetAt(index), "m_goDimmed"), index > 1);
        ++index;
    }

    // No table knows 999, and both lookups, for the module and for the unlock level, report it.
    Add<CharacterSkillSlotUI>("CharacterSkillSlotUI").UpdateViews({999, 1, "PLAYER_1", 1});
    EXPECT_FAULTS("999, 1로 ModuleTable", "PLAYER_1, 999로 해금 레벨");
}

}
