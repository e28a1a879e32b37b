#include "engine/render/Screen.h"
#include "engine/ui/CheckScreen.h"
#include "features/cores/CorePopupModels.h"
#include "features/heroes/CharacterPopupModels.h"
#include "lobby/core/controller/LobbyTest.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"
#include "support/Pictures.h"
#include "support/ScreenParts.h"

using namespace Tarnwick;
using namespace Tarnwick::UI;
using testing::Contains;
using testing::ElementsAre;

namespace {

class CardPopupTest : public LobbyTest
{
protected:
    static constexpr EUIType Unlock = EUIType::CharacterUnlockPopupUI;
    static constexpr EUIType Result = EUIType::CharacterUpgradeResultPopupUI;
    static constexpr EUIType Cores = EUIType::CoreDetailUI;

    engine::SceneObject& On(EUIType type) { return lobby.Screen(type).Object(); }

    void Look(EUIType type, std::string_view state)
    {
        lobby.RunSeconds(1);
        EXPECT_THAT(engine::CheckScreen(On(type)), testing::IsEmpty());
        lobby.TakePicture(PictureOf(type, state));
    }

    void OpenUnlock(int characterID, int shards)
    {
        auto model = std::make_shared<CharacterUnlockPopupUIModel>(*lobby);
        auto stacks = std::make_shared<HeldRecords<int, UserItemStackData>>();
        ((*stacks)[2003] = std::make_shared<UserItemStackData>())->Count = shards;
        model->UserItemStackData = stacks;
        model->CharacterID = characterID;
        model->PopupToast = [this](std::string_view text) { calls.emplace_back(text); };
        model->CharacterBuyConsume = [this](int id) { calls.push_back("unlock " + std::to_string(id)); };
        model->TryShopProudct = [this](int id) { calls.push_back("buy " + std::to_string(id)); };
        model->GetStorePrice = [](const std::string&) { return std::pair(std::string("USD"), engine::Decimal(5)); };
        model->CheckCanShortCutEx = [](EShortCutEx, int) { return true; };
        model->OnShortcutEx = [this](EShortCutEx, int value, EUIType) {
            calls.push_back("go " + std::to_string(value));
        };
        lobby->OpenUI(Unlock, model);
    }

    void OpenResult(int characterID, int level)
    {
        auto model = std::make_shared<CharacterUpgradeResultPopupUIModel>(*lobby);
        model->CharacterID = characterID;
        model->CharacterLevel = level;
        model->ResultCharacterCompleteGrade = [this] { calls.push_back("new star"); };
        model->OpenCharacterDetailSkillPopup = [this](auto, int, int id) {
            calls.push_back("skill " + std::to_string(id));
        };
        lobby->OpenUI(Result, model);
    }

    void OpenCores(const std::map<int, int>& levels, int accountLevel)
    {
        auto model = std::make_shared<CoreDetailUIModel>(*lobby);
        auto cores = std::make_shared<HeldRecords<int, UserCoreData>>();
        for (const auto [id, level] : levels)
            (*cores)[id] = std::make_shared<UserCoreData>(UserCoreData{id, level});
        model->coreList = cores;
        model->accountExp.NowLevel = accountLevel;
        lobby->OpenUI(Cores, model);
        lobby.RunFrames(2);
    }

    std::vector<std::string> calls;
};

TEST_F(CardPopupTest, ACharacterIsUnlockedWithEnoughMaterial)
{
    lobby.content.TakeShippedTable("PlayerActorTable/Players");
    lobby.content.SetCells("PlayerActorTable/Players", 1, {{"unlockIAPShopID", "0"}});
    lobby.Start();
    OpenUnlock(2, 49);
    EXPECT_FALSE(IsShown(On(Unlock), "m_storeProductButtonGroup"));
    EXPECT_FALSE(IsShown(On(Unlock), "m_shortCutExButton"));
    Look(Unlock, "lacking");
    lobby.Tap(Unlock, "m_btnBuy");
    OpenUnlock(2, 50);
    lobby.Tap(Unlock, "m_btnBuy");
    EXPECT_THAT(calls, ElementsAre("You do not have enough materials.", "unlock 2"));
    lobby.PressBackKey();
    EXPECT_FALSE(lobby.IsOpen(Unlock));

    OpenUnlock(77, 0);
    EXPECT_FAULTS("77로 PlayerActorTable");
    EXPECT_FALSE(lobby.IsOpen(Unlock));
}

TEST_F(CardPopupTest, AShortCutIsOfferedOnlyWhereAPriceIsMissingAndABrokenPriceBuysNothing)
{
    const std::string table = "PlayerActorTable/Players";
    lobby.content.TakeShippedTable(table);
    lobby.content.SetCells(
        table, 1, {{"unlockIAPShopID", "1"}, {"unlockShortCutEx", "HardMode"}, {"unlockShortCutExValue", "0"}});
    lobby.content.SetCells(table, 0,
                           {{"unlockShortCutEx", "HardMode"},
                            {"unlockIAPShopID", "0"},
                            {"unlockConsumeID", "9999"},
                            {"unlockShortCutExValue", "7"},
                            {"unlockShortCutExDescription", "[UI_CORE_DETAIL_EMPTY_TEXT]"}});
    lobby.Start();
    OpenUnlock(2, 50);
    EXPECT_FALSE(IsShown(On(Unlock), "m_shortCutExButton"));
    EXPECT_EQ(TextOf(On(Unlock), "m_textPrice"), "$ 5");
    Look(Unlock, "ready");
    lobby.Tap(Unlock, "m_btnBuy");

    OpenUnlock(1, 50);
    EXPECT_FAULTS("9999에 의한 데이터가 없습니다.");
    EXPECT_FALSE(IsShown(On(Unlock), "m_consumeSlot"));
    Look(Unlock, "short-cut");
    lobby.Tap(Unlock, "m_btnBuy");
    lobby.Tap(Unlock, "m_shortCutExButton");
    EXPECT_THAT(calls, ElementsAre("buy 1", "You do not have enough materials.", "go 7"));
}

TEST_F(CardPopupTest, AnUpgradeShowsWhatIsNewAndTakesTouchesOnlyAfterItsOwnDelay)
{
    lobby.Start();
    OpenResult(1, 2);
    EXPECT_FALSE(IsShown(On(Result), "m_rootSkillSlot"));
    EXPECT_FALSE(IsShown(On(Result), "m_rootStatus"));
    lobby.RunSeconds(0.6);
    OpenResult(1, 3);
    lobby.RunSeconds(0.4);
    lobby.Tap(Result, "m_skillSlot2");
    lobby.Tap(Result, "Hint");
    EXPECT_TRUE(lobby.IsOpen(Result));

    Look(Result, "result");
    EXPECT_EQ(TextOf(On(Result), "m_skillSlot1/m_textLevel"), "2");
    EXPECT_FALSE(IsShown(On(Result), "m_skillSlot3"));
    EXPECT_EQ(TextOf(On(Result), "m_textStatus"), "Attack +5");
    lobby.Tap(Result, "m_skillSlot2");
    lobby.Tap(Result, "Hint");
    EXPECT_FALSE(lobby.IsOpen(Result));
    EXPECT_THAT(calls, ElementsAre("skill 802", "new star"));
}

TEST_F(CardPopupTest, TheStarsOfAnUpgradeNeedNoRows)
{
    lobby.Start();
    const std::pair<int, const char*> cases[] = {{11, "A new star! 1 2"}, {12, "Upgraded! 2 2"}, {27, "Upgraded! 5 0"}};
    for (const auto& [level, texts] : cases) {
        OpenResult(77, level);
        EXPECT_FAULTS("77로 PlayerActorTable");
        engine::SceneObject& popup = On(Result);
        EXPECT_EQ(TextOf(popup, "m_textTitle") + " " + TextOf(popup, "m_textPrevGrade") + " " +
                      TextOf(popup, "m_textCurrentGrade"),
                  texts);
        EXPECT_EQ(IsShown(popup, "m_go6Star"), level == 27);
    }
}

TEST_F(CardPopupTest, CoresAreSummedUp)
{
    lobby.Start();
    OpenCores({{1, 5}, {2, 2}}, 3);
    EXPECT_THAT(ShownTexts(PartOf(On(Cores), "m_effectSlotUIList")), ElementsAre("Attack", "25", "Health", "100"));
    EXPECT_THAT(ShownTexts(PartOf(On(Cores), "m_specialEffectSlotUIList")),
                ElementsAre("Core of might", "Lv.5", "Lv.12", "Lv.20", "Core of life", "Lv.2", "Lv.5", "Lv.12", "Lv.20",
                            "Core of precision"));
    Look(Cores, "filled");
    lobby.Tap(Cores, "CorePassiveSlotUI(Clone)");
    EXPECT_TRUE(lobby.IsOpen(EUIType::TooltipPopupUI));
    Look(EUIType::TooltipPopupUI, "core");
    lobby.PressBackKey();
    EXPECT_FALSE(IsShown(On(Cores), "m_selectImage"));

    OpenCores({{2, -1}}, 1);
    EXPECT_TRUE(IsShown(On(Cores), "m_emptyStatusImage"));
    EXPECT_THAT(ShownTexts(PartOf(On(Cores), "m_specialEffectSlotUIList")),
                ElementsAre("Core of might", "Lv.0", "Lv.5", "Lv.12", "Lv.20", "Core of life", "Core of precision"));
    Look(Cores, "empty");
    lobby.Tap(Cores, "m_btnClose");
    EXPECT_FALSE(lobby.IsOpen(Cores));
}

TEST_F(CardPopupTest, ACoreWithoutLevelsLeavesTheOthersWhole)
{
    lobby.content.TakeShippedTable("CoreTable");
    lobby.content.SetCells("CoreTable", 0, {{"coreLevelID", "99"}});
    lobby.Start();
    OpenCores({{1, 5}, {2, 2}}, 3);
    EXPECT_THAT(TakeFaults(), Contains(testing::HasSubstr("1에 대한 최대 레벨")));
    EXPECT_THAT(ShownTexts(PartOf(On(Cores), "m_effectSlotUIList")), ElementsAre("Health", "100"));
}

TEST_F(CardPopupTest, ClosingOneNoticeLetsTheQueueShowTheNext)
{
    lobby.Start();
    const auto modules = std::make_shared<LobbyCoreUnlockPopupUIModel>(*lobby);
    const auto question = lobby->NewModel<CoreEvolveGuideModel>();
    const std::tuple<EUIType, Model, std::function<void()>> popups[] = {
        {EUIType::LobbyCoreUnlockPopupUI, modules, [&] { modules->TryClose(); }},
        {EUIType::CoreEvolveGuideUI, question, [&] { question->TryClose(); }}};
    for (const auto& [type, model, close] : popups)
        lobby->RegisterOpenQueueingUI(type, model);
    for (const auto& [type, model, close] : popups) {
        lobby.RunFrames();
        ASSERT_TRUE(lobby.IsOpen(type));
        close();
        EXPECT_FALSE(lobby.IsOpen(type));
    }
}

TEST_F(CardPopupTest, KoreanTextsFitOnASquatScreen)
{
    lobby.Start();
    ResourceHandler::Instance()->Text().SetLocale(ELaunguageType::KR);
    engine::Screen::SetWindow({720, 960});
    OpenUnlock(2, 49);
    Look(Unlock, "ready");
    lobby.PressBackKey();
    OpenCores({{1, 5}, {2, 2}}, 3);
    Look(Cores, "filled");
    lobby.PressBackKey();
    OpenResult(1, 3);
    Look(Result, "result");
}

}
