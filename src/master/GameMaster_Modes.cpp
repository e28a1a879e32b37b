#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/mode/InGameManager.h"
#include "battle/flow/resume/ContinueGameService.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Format.h"
#include "gamedesign/tables/BossChallengeTierTable.h"
#include "gamedesign/tables/GlobalRuleTable.h"
#include "gamedesign/tables/TutorialTable.h"
#include "kit/core/Well512.h"
#include "lobby/core/OutGameManager.h"
#include "master/GameMaster.h"
#include "master/UnreportedBattle.h"
#include "master/VoidGameManager.h"
#include "modes/SystemScreens.h"
#include "modes/records/VoidGameDesc.h"
#include "net/orders/StageOrders.h"
#include "net/orders/StageResults.h"
#include "screens/widgets/WidgetParts.h"
#include "services/notifications/PushNotificationManager.h"
#include "services/store/ILocalDB.h"
#include "user/rules/CommonDefine.h"
#include "user/rules/Design.h"
#include "user/rules/Loadout.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/UserHandler.h"

#include <algorithm>
#include <limits>

namespace Tarnwick {

namespace {

using DungeonType = DungeonTable::DungeonType;

constexpr double CurtainSeconds = 1; // real time in which the curtain comes down
constexpr std::pair FirstStage{1, 1};
constexpr std::int32_t BattleTutorialGroup = 1;
constexpr LobbySubUIState StageScreen{LobbySubUI::Stage, 0};

template <class Mode, class... Arguments>
Mode& CreateMode(std::string name, Arguments&&... arguments)
{
    Mode& mode = engine::SceneObject::Create(std::move(name)).AddComponent<Mode>();
    mode.Init(std::forward<Arguments>(arguments)...);
    mode.Object().SetActive(false);
    return mode;
}

engine::Wait LowerCurtain()
{
    SystemScreens::OpenCurtain();
    return engine::RealSeconds(CurtainSeconds);
}

UserItemEquipData TutorialWeapon()
{
    UserItemEquipData weapon;
    weapon.ItemEquipID = 100;
    weapon.Grade = weapon.Level = 1;
    return weapon;
}

std::vector<PureItemEquipData> BareEquipment(const std::vector<UserItemEquipData>& pieces)
{
    std::vector<PureItemEquipData> bare;
    for (const UserItemEquipData& piece : pieces) {
        std::shared_ptr<PureItemEquipData> data;
        if (Design().TryBuildPureItemEquipData(piece.ItemEquipID, piece.Grade, piece.Level, data))
            bare.push_back(*data);
        else
            engine::Log::Error(engine::Format("{0}가 유효하지 않습니다.", piece.ItemEquipID));
    }
    return bare;
}

// A newer server can name what this program lacks: the hero whom the lobby shows then fights, without such cores.
void LeaveOutUnknown(InGameDesc& desc, const IUserCacheReader& user)
{
    const PlayerActorTable* actor = nullptr;
    if (!Design().TryFindPlayerActorTable(desc.playerID, actor)) {
        const UserCharacterData hero = SelectedCharacter(user);
        engine::Log::Warning(engine::Format("There is no hero {0}: {1} fights", desc.playerID, hero.CharacterID));
        desc.playerID = hero.CharacterID;
        desc.characterLevel = hero.Level;
    }
    std::erase_if(desc.coreDatas, [](const UserCoreData& core) {
        const CoreTable* row = nullptr;
        if (Design().TryFindCoreTable(core.coreID, row))
            return false;
        engine::Log::Warning(engine::Format("There is no core {0}: it is left out", core.coreID));
        return true;
    });
}

DungeonOverride OverrideFor(DungeonType type, const IUserCacheReader& user)
{
    const auto participation = user.GetBossChallengeParticipation();
    const BossChallengeTierTable* tier = nullptr;
    if (type == DungeonType::BossChallenge && participation &&
        Design().TryFindBossChallengeTier(participation->SeasonID, participation->TierID, tier))
        return {tier->startMonsterStartLevel};
    return {};
}

}

GameManagerSlaveParam GameMaster::SlaveParam()
{
    return {this,           &m_userHandler,     m_gameLogic.get(), m_sound.get(),
            m_effect.get(), m_objectPool.get(), m_clock.get(),     m_adjust};
}

IGameMasterSlaveOutGame& GameMaster::CreateOutGame()
{
    return CreateMode<OutGameManager>("OutGameManager", SlaveParam());
}

IGameMasterSlaveInGame& GameMaster::CreateInGame()
{
    return CreateMode<InGameManager>("InGameManager", SlaveParam());
}

IGameMasterSlaveVoidGame& GameMaster::CreateVoidGame()
{
    VoidGameManager::Outcomes outcomes{
        .FirstActivate = [this] { FirstActivateFromVoid(); },
        .ReplaceUserInitData = std::bind_front(&GameMaster::ReplaceUserCache, this),
        .FirstActivateFromVoidWhenContinueFail = [this] { FirstActivateFromVoidWhenContinueFail(); },
        .ContinueGame = [this] { ContinueGame(); }};
    return CreateMode<VoidGameManager>("VoidGameManager", SlaveParam(), m_netOrder, std::move(outcomes));
}

void GameMaster::DestroyModes()
{
    dynamic_cast<engine::Component&>(*std::exchange(m_outGame, nullptr)).Object().Destroy();
    dynamic_cast<engine::Component&>(*std::exchange(m_inGame, nullptr)).Object().Destroy();
    dynamic_cast<engine::Component&>(*std::exchange(m_voidGame, nullptr)).Object().Destroy();
}

engine::Task<> GameMaster::RunSwitch(const IGameMasterSlave* leaving, Switch steps)
{
    const auto turn = std::make_shared<const bool>();
    if (const std::weak_ptr<const void> before = std::exchange(m_lastSwitch, turn); !before.expired())
        co_await engine::Until([before] { return before.expired(); });

    if (leaving == nullptr || leaving == m_focusSlave) {
        m_holdsNotices = true;
        try {
            co_await steps();
        } catch (const std::exception& failure) {
            FailSwitch(failure);
            co_return;
        }
    }
    if (m_lastSwitch.lock() == turn && m_focusSlave != nullptr)
        TellHeldNotices();
}

void GameMaster::FailSwitch(const std::exception& failure)
{
    engine::Log::Exception("The mode cannot be changed", failure);
    m_switchFailure = failure.what();
    SystemScreens::CloseCurtain();
    SystemScreens::OpenNotice(
        "", UI::Translated("[CODE_SYSTEM_ERROR_NOTI_TEXT]"), [this] { TryAppQuit(); }, SystemScreens::SystemPopupOrder);
}

engine::Task<> GameMaster::EndFocus()
{
    co_await LowerCurtain();
    m_focusSlave = nullptr;
    co_await engine::NextFrame();
}

engine::Task<> GameMaster::FirstActivate()
{
    return RunSwitch(nullptr, [this] { return ActivateFirstMode(); });
}

engine::Task<> GameMaster::ActivateFirstMode()
{
    m_outGame = &CreateOutGame();
    m_inGame = &CreateInGame();
    m_voidGame = &CreateVoidGame();
    if (const auto battle = UnreportedBattle::Find(UserID())) {
        m_gameLogic->ContinueGameService().ClearSaveData(); // that battle has ended
        co_await FirstActivateOutGame();
        // Without its stage, which an update may have taken away, it could never be sent and would hold all others up.
        if (const DungeonTable* stage = nullptr;
            Design().TryFindDungeon(battle->dungeonType, battle->groupLv, battle->stepLv, stage))
            SettleDoubt(std::make_shared<Order>(battle, nullptr)).Forget();
    } else if (!IsTutorialSkipped() && !HasPlayedFirstStage())
        co_await FirstActivateInGame_TutorialMode();
    else if (Local().CheckExistContinueGameData())
        co_await FirstActivateVoidGame();
    else
        co_await FirstActivateOutGame();
    PushNotificationManager::SendNotificationAll();
}

// For a store's reviewers a rule decides, not the device: if it is set, the tutorial is recorded as done.
bool GameMaster::IsTutorialSkipped()
{
    if (CommonDefine::ServerGroup() != Ostrafell::Wirestead::NetworkCommon::EServerGroupType::Review)
        return Local().GetCompletedGameTutorial();
    const GlobalRuleTable* rule = GlobalRuleTable::Find("REVIEW_TUTORIALSTAGE_SKIP");
    if (rule == nullptr || rule->value == 0)
        return false;
    Local().RegisterCompletedTutorial();
    if (CorvexSDK::RowList<TutorialTable> rows; Design().TryFindTutorialGroupTable(BattleTutorialGroup, rows))
        SetTutorialStep(BattleTutorialGroup, (*std::ranges::max_element(rows, {}, &TutorialTable::step))->step - 1);
    return true;
}

bool GameMaster::HasPlayedFirstStage() const
{
    const auto stages = User().GetMainDungeonStates();
    const auto first = stages->find(FirstStage);
    return first != stages->end() && first->second->playCnt > 0;
}

void GameMaster::BeginTutorial()
{
    InitTutorialStep();
    Local().RegisterAutoToggle(false);
    Local().RegisterCompletedTutorial();
}

engine::Task<> GameMaster::FirstActivateOutGame()
{
    m_focusSlave = m_outGame;
    co_await m_outGame->Activate({.SubUIState = StageScreen});
}

engine::Task<> GameMaster::FirstActivateInGame_TutorialMode()
{
    engine::Log::Information("FirstActivateInGame_TutorialMode1");
    BeginTutorial();
    m_gameLogic->ContinueGameService().ClearSaveData(); // or a saved battle would be restored into the tutorial
    engine::Log::Information("FirstActivateInGame_TutorialMode2");

    InGameDesc desc = NewBattleDesc();
    desc.playerID = Design().GetGlobalRuleValue(EGlobalRuleID::START_DEFAULT_PLAYER_ID);
    desc.dungeonLv = FirstStage;
    desc.characterLevel = 1;
    desc.equipItems = BareEquipment({TutorialWeapon()});
    desc.playTutorialWave = true;
    engine::Log::Information("FirstActivateInGame_TutorialMode3");
    co_await StartBattle(std::move(desc));
    engine::Log::Information("FirstActivateInGame_TutorialMode4");
}

engine::Task<> GameMaster::FirstActivateVoidGame()
{
    co_await LowerCurtain();
    m_focusSlave = m_voidGame;
    co_await m_voidGame->Activate({.continueGame = true});
}

void GameMaster::FirstActivateFromVoid()
{
    RunSwitch(m_voidGame, [this] { return RestartModes(); }).Forget();
}

engine::Task<> GameMaster::RestartModes()
{
    m_focusSlave = nullptr;
    co_await m_voidGame->Sleep();
    DestroyModes();
    m_gameLogic->ContinueGameService().TryLoadContinueGameData();
    co_await ActivateFirstMode();
}

void GameMaster::ActivateInGame(const Listen::CEnterStageResponse& entry)
{
    RunSwitch(m_outGame, [this, entry] { return SwitchToBattle(entry); }).Forget();
}

engine::Task<> GameMaster::SwitchToBattle(Listen::CEnterStageResponse entry)
{
    co_await EndFocus();
    co_await m_outGame->Sleep();

    InGameDesc desc = NewBattleDesc();
    desc.playTutorialWave =
        entry.dungeonType != DungeonType::HardStage && !Local().GetCompletedGameTutorial() && !HasPlayedFirstStage();
    if (desc.playTutorialWave)
        BeginTutorial();
    desc.playerID = entry.characterID;
    desc.dungeonScheduleInfo = Cache2InGame.dungeonScheduleInfo;
    desc.dungeonType = entry.dungeonType;
    desc.dungeonLv = entry.DungeonLv();
    desc.characterLevel = entry.characterLevel;
    desc.ownedCharacters = User().GetCharacters();
    desc.equipItems = BareEquipment(entry.equips);
    desc.coreDatas = entry.cores;
    desc.guildLevel = entry.guildLevel;
    co_await StartBattle(std::move(desc));
}

InGameDesc GameMaster::NewBattleDesc() const
{
    using Seeds = std::numeric_limits<std::int32_t>;
    return {.inGameManager = dynamic_cast<IInGameManager*>(m_inGame),
            .randomSeed = CorvexSDK::Well512::Random().Next(Seeds::min(), Seeds::max()),
            .entryBuffStates = User().GetEntryBuffState(),
            .settingData = Local().GetSettingData()};
}

engine::Task<> GameMaster::StartBattle(InGameDesc desc)
{
    LeaveOutUnknown(desc, User());
    desc.dungeonOverride = OverrideFor(desc.dungeonType, User());
    m_focusSlave = m_inGame;
    m_runningBattle = ++m_battleCount;
    co_await m_inGame->Activate(desc);
    Cache2InGame.Clear();
}

void GameMaster::Exit2OutGame(LobbySubUI subUI, std::int32_t value)
{
    m_runningBattle = 0;
    RunSwitch(m_inGame, [this, subUI, value] { return ActivateOutGameGame({subUI, value}); }).Forget();
}

engine::Task<> GameMaster::ActivateOutGameGame(LobbySubUIState subUI)
{
    co_await EndFocus();
    co_await m_inGame->Sleep();
    co_await ActivateLobby(subUI);
}

engine::Task<> GameMaster::ActivateLobby(LobbySubUIState subUI)
{
    const auto lateResult = std::exchange(m_lateResult, nullptr);
    if (lateResult != nullptr)
        HandResultToLobby(*lateResult);
    m_focusSlave = m_outGame;
    co_await m_outGame->Activate({.DungeonResult = Cache2OutGame.dungeonResult,
                                  .DeltaAccountLvResult = Cache2OutGame.dAccountLvResult,
                                  .DeltaDungeonRewardRsult = Cache2OutGame.dDungeonRewardResult,
                                  .NewShopHotDeal = Cache2OutGame.newShopHotDeal,
                                  .SubUIState = subUI});
    Cache2OutGame.Clear();
    if (lateResult != nullptr) {
        LobbyToast(UI::Translated("[UI_TOAST_BATTLE_REPORTED_TEXT]"));
        OutGameManager::Instance()->ResultRewardList(lateResult->EndResultInfo.Rewards);
    }
}

void GameMaster::ActivateVoidGame(ELoginAuth reservedLoginAuth)
{
    DropSessionOrders();
    m_runningBattle = 0;
    RunSwitch(nullptr, [this, reservedLoginAuth] { return SwitchToReLogin(reservedLoginAuth); }).Forget();
}

// Leaves lobby or battle, whichever has the focus when its turn comes.
engine::Task<> GameMaster::SwitchToReLogin(ELoginAuth reservedLoginAuth)
{
    if (MaybyVoidGameFocus() != nullptr)
        co_return;
    m_runningBattle = 0;
    co_await LowerCurtain();
    if (MaybeOutGameFocus() != nullptr)
        co_await m_outGame->Sleep();
    else if (MaybeInGameFocus() != nullptr)
        co_await m_inGame->Sleep();

    // What the old session has added meanwhile. The new login's notices cannot wait: it is part of this switch.
    DropSessionOrders();
    m_heldNotices.clear();
    m_holdsNotices = false;
    m_focusSlave = m_voidGame;
    co_await m_voidGame->Activate({.reservedLoginAuth = reservedLoginAuth});
}

void GameMaster::FirstActivateFromVoidWhenContinueFail()
{
    RunSwitch(m_voidGame, [this] { return ActivateVoidToOutGameGame(); }).Forget();
}

engine::Task<> GameMaster::ActivateVoidToOutGameGame()
{
    co_await EndFocus();
    co_await m_voidGame->Sleep();
    co_await FirstActivateOutGame();
}

}
