/*
 * Builds accounts for tours of the lobby and drives the program to a chosen screen by its buttons.
 * An account is made on the server first, as a copy of the veteran or a nearly blank player, and
 * then named in the deployment settings for the next sign-in. Moving about starts from GoHome,
 * which closes whatever is open; Approach then presses the buttons of a Stop up to the last one,
 * and GoTo presses that too. The table of stops, the server and the settings are shared, so the
 * order of the stops and of the changes to the server matters.
 */
#include "support/game/TouredGame.h"

#include "app/Presses.h"
#include "engine/Clock.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/Canvas.h"
#include "features/heroes/arrival/CutSceneObject.h"
#include "master/GameMaster.h"
#include "server/NewPlayer.h"
#include "server/People.h"
#include "server/World.h"
#include "services/DeploymentSettings.h"

#include <algorithm>

using EUIType = Tarnwick::UIManager::EUIType;

namespace {

// The amounts that both FillUp functions aim for. Lists are only filled up to them: one that is
// longer already keeps its length.
constexpr std::size_t PiecesOfEquipment = 300;
constexpr std::int64_t Mails = 100;
constexpr std::size_t Members = 50;
constexpr std::int64_t LevelForMembers = 24'000; // the guild's experience
constexpr std::int32_t LargestLeague = 7;        // the tier, with 150 players
constexpr std::int64_t ScoreInItsMiddle = 180'000;

void FillUp(LocalServer::Player& player)
{
    auto& pieces = player.equipment.ItemEquipList;
    // Kept from before the loop, as the list grows while its first pieces are copied in turn. With
    // 8 pieces at first, the new places 8, 9 and 10 copy the pieces 0, 1 and 2, and place 16
    // starts again at piece 0. The player must own at least one piece, since this number is the
    // divisor.
    const std::size_t kinds = pieces.size();
    while (pieces.size() < PiecesOfEquipment) {
        pieces.push_back(pieces[pieces.size() % kinds]);
        // A copy needs a UID of its own. Taking it from the player's counter also leaves the
        // counter at the last UID given out.
        pieces.back().ItemUID = ++player.lastEquipmentUid;
        pieces.back().Level = 1;
    }
    auto& mails = player.mail.PostList;
    // IDs go on from the length of the list: with 3 mails there, the copies get the IDs 4 to 100.
    // There must be a first mail to copy unless the list is full already.
    for (std::int64_t id = std::ssize(mails) + 1; id <= Mails; ++id) {
        mails.push_back(mails.front());
        mails.back().PostID = id;
    }
    // A player without a league stays without one. The score is the same that the world's FillUp
    // writes into the league's records, so that the player and the league agree.
    if (player.league) {
        player.league->TierID = LargestLeague;
        player.league->UserScore = ScoreInItsMiddle;
    }
}

// The player takes the place of whoever was toured before, among as many others as there can be.
void FillUp(LocalServer::World& world, std::int64_t userID)
{
    namespace People = LocalServer::People;
    for (LocalServer::Guild& guild : world.guilds) {
        // The first member who is not one of the server's rivals is taken for the player toured
        // before. A guild that has rivals only is left as it is.
        const auto place =
            std::ranges::find_if(guild.members, [](const auto& member) { return !People::IsRival(member.UserID); });
        if (place == guild.members.end())
            continue;
        // Only the ID changes, so the new player inherits the rest of the member's entry, such as
        // the class. A second call for another account finds this same entry again and hands it
        // on.
        place->UserID = userID;
        guild.info.Exp = LevelForMembers;
        // Rivals are added from the highest ID downwards. For a guild of 10 these are 40 rivals,
        // from FirstRival + RivalCount - 1 to FirstRival + RivalCount - 40. In a guild that has 50
        // members the loop adds nobody.
        for (std::int64_t rival = People::FirstRival + People::RivalCount; guild.members.size() < Members;)
            guild.members.push_back({.UserID = --rival, .Class = Tarnwick::Shared::EGuildMemberClass::Member});
        // The count is stored apart from the list of members, so it has to be set along with it.
        guild.info.MemberCount = Members;
    }
    for (LocalServer::League& league : world.leagues) {
        league.tierID = LargestLeague;
        // All records of a league go to this one user with one score, whoever held them before.
        for (auto& record : league.records) {
            record.UserID = userID;
            record.Score = ScoreInItsMiddle;
        }
    }
}

}

std::span<const Stop> TouredGame::Stops()
{
    // Built at the first call and kept until the program ends, which the returned span relies on.
    // The last button of a way opens the screen, and those before it lead there. A screen may
    // stand here several times: LobbyEventUI has a line for each tab toured, and some tabs are
    // reached through another, as Tab20002 is through Tab20009. The third value names the button
    // that closes the screen where that is not m_btnClose.
    static const std::vector<Stop> stops{
        {EUIType::StaminaChargePopupUI, {"m_buttonStamina"}},
        {EUIType::StageSelectUI, {"m_btnFocusDungeon"}, "m_btnExit"},
        {EUIType::HardModeMissionToolTipPopupUI, {"m_btnFocusDungeon", "m_btnStars"}},
        {EUIType::MainStageStarRewardPopupUI, {"m_btnStageRewardTotal"}},
        {EUIType::HardModeStageSelectUI, {"m_btnHardMode"}},
        {EUIType::HardModeStageInfoUI, {"m_btnHardMode", "m_btnStart"}},
        {EUIType::StageIdleSimplePopupUI, {"m_btnStageIdle"}},
        {EUIType::StageIdleRapidPopupUI, {"m_btnStageIdle", "m_btnRapid"}},
        {EUIType::HelpCenterPopupUI, {"m_btnStageIdle", "m_btnHelpCenter"}},
        {EUIType::LobbyEventDungeonModeUI, {"m_btnEventDungeon"}},
        {EUIType::EventDungeonModeSelectUI, {"m_btnEventDungeon", "m_btnEnter"}},
        {EUIType::LobbyEventDungeonShopUI, {"m_btnEventDungeon", "m_btnShop"}},
        {EUIType::BossChallengeUI, {"m_btnBossChallenge"}},
        {EUIType::StageInfoUI, {"m_btnBossChallenge", "m_btnDungeon"}},
        {EUIType::BossChallengeQuickRaidUI, {"m_btnBossChallenge", "m_btnQuickRaid"}},
        {EUIType::BossChallengeRankingUI, {"m_btnBossChallenge", "m_btnRanking"}},
        {EUIType::RankingUserInfoUI, {"m_btnBossChallenge", "m_btnRanking", "m_topRankingSlots"}},
        {EUIType::BossChallengeRoundRewardPreviewUI, {"m_btnBossChallenge", "m_btnRoundReward"}},
        {EUIType::BossChallengeSeasonRewardPreviewUI, {"m_btnBossChallenge", "m_btnSeasonReward"}},
        {EUIType::BossChallengeShopUI, {"m_btnBossChallenge", "m_btnShop"}},
        {EUIType::LobbyEventUI, {"m_btnEvent", "m_slotTemplate(Clone)"}},
        {EUIType::LobbyEventUI, {"m_btnEvent", "m_slotTemplate(Clone)", "Tab20001"}},
        {EUIType::DailyQuestDetailUI, {"m_btnEvent", "m_slotTemplate(Clone)", "Tab20001", "m_btnOpenPos0RewardList"}},
        {EUIType::LobbyEventUI, {"m_btnEvent", "m_slotTemplate(Clone)", "Tab20009", "Tab20002"}},
        {EUIType::LobbyEventUI, {"m_btnEvent", "m_slotTemplate(Clone)", "Tab20006"}},
        {EUIType::UseMultipleItemPopupUI, {"m_btnEvent", "m_slotTemplate(Clone)", "Tab20006", "m_btnMultiple"}},
        {EUIType::LobbyEventUI, {"m_btnEvent", "m_slotTemplate(Clone)", "Tab20009", "Tab20002", "Tab20008"}},
        {EUIType::LobbyEventUI, {"m_btnEvent", "m_slotTemplate(Clone)", "Tab20009"}},
        {EUIType::LobbyEventUI, {"m_btnEvent", "m_slotTemplate(Clone)", "Tab20012"}},
        {EUIType::NormalRoulettePopupUI, {"m_btnNormalRoulette"}},
        {EUIType::LobbyEventUI, {"m_btnEvent", "m_slotTemplate(Clone)", "Tab20013"}},
        {EUIType::SeasonPassUI, {"m_btnSeasonPass"}, "m_btnBack"},
        {EUIType::ConsumeActionUI, {"m_btnSeasonPass", "btnJumpStep"}},
        {EUIType::LobbyInvenUI, {"m_slot2"}, "m_slot3"},
        {EUIType::LobbyEquipPopupUI, {"m_slot2", "m_slotWeapon"}},
        {EUIType::LobbyInvenUI, {"m_slot2", "m_btnMerge"}, "m_slot3"},
        {EUIType::LobbyCharacterSelectUI, {"m_btnCharacterChange"}},
        {EUIType::LobbyCharacterUpgradeUI, {"m_btnCharacterChange", "m_btnLevelUp"}},
        {EUIType::CharacterDetailStatusUI, {"m_btnCharacterChange", "m_btnDetailStatus"}},
        {EUIType::CharacterDetailSkillUI, {"m_btnCharacterChange", "CharacterSkillSlotUIList"}},
        {EUIType::CharacterIntroduceUI, {"m_btnCharacterChange", "m_btnCutScene"}},
        {EUIType::CharacterIntroduceDetailUI, {"m_btnCharacterChange", "m_btnCutScene", "m_btnDetail"}},
        {EUIType::LobbyCoreUI, {"m_slot4"}, "m_slot3"},
        {EUIType::CoreDetailUI, {"m_slot4", "m_btnDetail"}},
        {EUIType::LobbyGuildMainUI, {"m_slot5"}, "m_slot3"},
        {EUIType::ProfileViewUI, {"m_slot5", "m_btnInfo"}},
        {EUIType::LobbyGuildRequestPopupUI, {"m_slot5", "m_btnRequest"}},
        {EUIType::LobbyGuildSettingPopupUI, {"m_slot5", "m_btnSetting"}},
        {EUIType::LobbyGuildSettingEmblemPopupUI, {"m_slot5", "m_btnSetting", "m_btnEmblem"}},
        {EUIType::LobbyGuildSettingTitlePopupUI, {"m_slot5", "m_btnSetting", "m_btnTitle"}},
        {EUIType::LobbyGuildSettingNoticePopupUI, {"m_slot5", "m_btnSetting", "m_btnNotice"}},
        {EUIType::LobbyGuildSettingLanguagePopupUI, {"m_slot5", "m_btnSetting", "m_btnLanguage"}},
        {EUIType::GuildBenefitPopupUI, {"m_slot5", "m_btnBenefit"}},
        {EUIType::LobbyGuildGuideInfoPopupUI, {"m_slot5", "m_btnGuide"}},
        {EUIType::LobbyGuildShopUI, {"m_slot5", "m_btnShop"}},
        {EUIType::LobbyGuildQuestUI, {"m_slot5", "m_btnQuest"}},
        {EUIType::LobbyGuildDungeonUI, {"m_slot5", "m_btnDungeon"}},
        {EUIType::GuideQuestUI, {"btnOpenUI"}},
        {EUIType::ProfileUI, {"m_buttonProfile"}},
        {EUIType::ProfileUICustomizePortrait, {"m_buttonProfile", "m_btnPortrait"}},
        {EUIType::ProfileUICustomizeTitle, {"m_buttonProfile", "m_btnTitle"}},
        {EUIType::NickNameChangeUI, {"m_buttonProfile", "m_btnNickname"}},
        {EUIType::QuestUI, {"m_btnQuest"}},
        {EUIType::GoodsInventoryUI, {"m_btnInventory"}},
        {EUIType::DailyAttendanceUI, {"m_btnDailyAttendance"}, "btnCloseList"},
        {EUIType::NoticePopupUI, {"m_btnSideMenu", "m_btnNotice"}},
        {EUIType::MailPopupUI, {"m_btnSideMenu", "m_btnMail"}},
        {EUIType::MailDetailPopupUI, {"m_btnSideMenu", "m_btnMail", "m_btnOpen"}},
        {EUIType::FirstIAPRewardPopupUI, {"m_btnFirstPurchase"}},
        {EUIType::SubscriptionUI, {"m_btnSubscription"}},
        {EUIType::SettingPopupUI, {"m_btnSideMenu", "m_btnSetting"}},
        {EUIType::SettingPopupUI, {"m_btnSideMenu", "m_btnSetting", "AccountTab"}},
        {EUIType::LanguageUI, {"m_btnSideMenu", "m_btnSetting", "m_btnLanguage"}},
        // Last: what is bought there changes the home screen.
        {EUIType::BattlePassExtensionUI, {"m_btnSeasonPass", "m_store"}},
        {EUIType::PeriodHotDealPackageUI, {"m_btnHotDeal"}},
        {EUIType::LobbyHotDealPackageUI, {"m_btnPackage"}},
        {EUIType::BoxProbabilityNewUI, {"m_slot1", "m_btnProbability"}},
        {EUIType::LobbyWishListUI, {"m_slot1", "m_btnWishList"}},
        {EUIType::LobbyShopUI, {"m_slot1"}, "m_slot3"},
    };
    return stops;
}

TouredGame::TouredGame(const TemporaryDevice& device, engine::ESystemLanguage language)
    : PlayedGame(device, {.language = language})
{
    // Comes after the base has been constructed, because it needs the server and replaces the
    // account in the settings.
    UseAccount("first");
}

void TouredGame::UseAccount(const std::string& account)
{
    MakeFullAccount(server, account);
    Tarnwick::DeploymentSettings::Current().Account = account;
}

// Works on a copy of the veteran, so the veteran's own account stays unchanged. The account keeps
// its own linkID and userID; everything else in it is overwritten, so a second call starts afresh
// from the veteran.
void TouredGame::MakeFullAccount(LocalServer::GameServer& server, const std::string& account)
{
    LocalServer::Player veteran;
    server.ChangePlayer(std::string(LocalServer::VeteranAccount),
                        [&veteran](const LocalServer::Player& player) { veteran = player; });
    FillUp(veteran);
    server.ChangePlayer(account, [&veteran](LocalServer::Player& player) {
        // The IDs go into the copy before it replaces the player. Done afterwards, the account
        // would already carry the veteran's IDs.
        veteran.linkID = player.linkID;
        veteran.userID = player.userID;
        player = veteran;
    });
    // Must follow the change of the player: only now does veteran.userID hold the ID of the
    // account, which is the one that guilds and leagues have to name.
    server.ChangeWorld([&veteran](LocalServer::World& world) { FillUp(world, veteran.userID); });
}

void TouredGame::UseEmptyAccount(const std::string& account)
{
    MakeEmptyAccount(server, account);
    Tarnwick::DeploymentSettings::Current().Account = account;
}

// Starts from a default Player and takes over only what is listed. Identity, profile, characters,
// attendance and idle state come from the account itself, while experience and stages come from
// the veteran. What is not named here, such as equipment and mail, falls back to the default.
void TouredGame::MakeEmptyAccount(LocalServer::GameServer& server, const std::string& account)
{
    LocalServer::Player veteran;
    server.ChangePlayer(std::string(LocalServer::VeteranAccount),
                        [&veteran](const LocalServer::Player& player) { veteran = player; });
    server.ChangePlayer(account, [&veteran](LocalServer::Player& player) {
        LocalServer::Player empty;
        empty.linkID = player.linkID;
        empty.userID = player.userID;
        empty.profile = player.profile;
        empty.eternal = player.eternal;
        empty.characters = player.characters;
        empty.attendance = player.attendance;
        empty.idle = player.idle;
        empty.experience = veteran.experience;
        empty.stages = veteran.stages;
        // Charging counts from this moment and not from the default time.
        empty.stamina.LastChargeTime = engine::Clock::UtcNow();
        // So that today brings nothing more.
        empty.quests.DailyUpdatedTime = empty.quests.WeeklyUpdatedTime = engine::Clock::UtcNow();
        player = std::move(empty);
    });
    server.ChangeWorld([](LocalServer::World& world) {
        for (LocalServer::Guild& guild : world.guilds)
            guild.info.JoinType = Tarnwick::Shared::EGuildJoinType::SignUp;
    });
}

// Each round lets the program settle, removes one obstacle and looks again, because closing one
// screen may uncover or open another. Home is checked before a way out is pressed, so a program
// that stands there already is not touched. After 20 rounds it keeps a picture of what is in the
// way and throws.
void TouredGame::GoHome()
{
    for (int step = 0; step < 20; ++step) {
        Pass(0.3);
        // The server's word on an interrupted battle takes real time.
        clock.RunUntil([this] { return Master().MaybyVoidGameFocus() == nullptr || Shows("m_buttonOk"); });
        AwaitTouches();
        // A battle is ended and left before anything else is tried, since the ways out below
        // belong to the screens around it.
        if (Master().MaybeInGameFocus() != nullptr) {
            EndBattle(false);
            LeaveBattle();
            Pass(1);
        }
        DismissRewards();
        if (IsHome())
            return;
        PressWayOut();
    }
    TakePicture("failed/tour");
    throw engine::Error("Nothing leads home; see the picture failed/tour");
}

// Needs both buttons, as one name is not enough: the way to HardModeStageInfoUI presses a button
// called m_btnStart too, after leaving home through m_btnHardMode.
bool TouredGame::IsHome()
{
    return Shows("m_btnFocusDungeon") && Shows("m_btnStart");
}

void TouredGame::PressWayOut()
{
    constexpr std::string_view WaysOut[] = {"m_btnClose",  "m_buttonClose", "m_btnExit", "m_buttonOk",
                                            "m_btnEscape", "m_btnBack",     "m_slot3"}; // the home screen's tab
    // The order of the names decides when several buttons show: with m_btnClose and m_btnBack both
    // there, m_btnClose is tapped. The tab comes last, so that it is used only when none of the
    // others shows. Press would not do here, as it may tap again and waits for a button that has
    // already gone.
    if (const auto* out = std::ranges::find_if(WaysOut, Shows); out != std::end(WaysOut))
        player.Tap(*app::FindButton(*out)); // once: it may go by itself
    else
        player.Tap({4, engine::Screen::Size().y / 2}); // beside whatever is open
}

void TouredGame::AwaitTouches()
{
    const auto isPlaying = [] { return !engine::SceneManager::FindComponents<Tarnwick::UI::CutSceneObject>().empty(); };
    // Waits 30 times 0.3 seconds at most, about 9 seconds in all, and then returns even if
    // something still blocks the touches. Callers find that out at their next step.
    for (int step = 0; step < 30 && (IsOpen(EUIType::BlockUI) || isPlaying()); ++step)
        Pass(0.3);
}

// Presses all buttons of the way but the last, with a pause after each for the next screen to
// open. The way must not be empty, since its length less one is the number of buttons pressed;
// GoTo handles an empty way itself. The result is what a touch on the last button would meet, so
// it differs from that button, or is null, when something lies over it.
engine::Ref<engine::Button> TouredGame::Approach(const Stop& stop)
{
    GoHome();
    for (const std::string_view button : std::span(stop.way).first(stop.way.size() - 1)) {
        Press(button);
        Settle();
        Pass(0.3);
    }
    WaitFor(stop.way.back());
    return ButtonAt(*app::FindButton(stop.way.back()));
}

// A stop without a way stands for the home screen. Otherwise it returns once the screen has
// settled and touches work again, or the wait for them has run out.
void TouredGame::GoTo(const Stop& stop)
{
    if (stop.way.empty())
        return GoHome();
    Approach(stop);
    Press(stop.way.back());
    Settle();
    Pass(0.3);
    AwaitTouches();
}

// The object under a touch is often a label or picture inside a button, so the button is looked
// for from there up through the parents. Null stands both for nothing at the place and for an
// object outside any button.
engine::Button* TouredGame::ButtonAt(engine::Vector2 place)
{
    engine::SceneObject* touched = engine::Canvas::FindAt(place);
    return touched != nullptr ? touched->GetComponentInParent<engine::Button>() : nullptr;
}
