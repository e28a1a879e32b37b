#pragma once

#include "engine/OrderedMap.h"
#include "gamedesign/tables/EConditionType.h"
#include "gamedesign/tables/EContentsType.h"
#include "lobby/core/Interests.h"
#include "lobby/core/LobbySides.h"
#include "lobby/home/LobbyUnlockState.h"
#include "modes/records/LobbySubUI.h"
#include "screens/core/IUIModelBase.h"
#include "user/records/HeldRecords.h"
#include "user/records/UserAccount.h"
#include "user/records/UserQuests.h"
#include "user/records/UserStages.h"

#include <functional>
#include <memory>
#include <utility>

namespace Tarnwick {
class ICheckItemEnough;
class IOutGameManager;
struct CellContentsData;
struct DungeonResult;
}

namespace Tarnwick::UI {

struct LobbySideUIModel;

// The lobby's home: the main stage in focus, the hero, and the ways to the other kinds of stages.
struct LobbyStageUIModel : IUIModelBase, IShowsQuests, IShowsUnlocks, IShowsOffers
{
    explicit LobbyStageUIModel(IOutGameManager& manager);

    void OnOpen() const { CheckCharacterIntro(); }
    void OnQuestsChanged(const IUserHandler& player) override;
    void OnUnlocksChanged(const IUserHandler& player) override;
    void OnOffersChanged(const IUserHandler& player) override;

    std::shared_ptr<IUIModelBase> ActorProfileUIModel;
    std::shared_ptr<UI::LobbySideUIModel> LobbySideUIModel;
    Tarnwick::NowDungeonState NowDungeonState;
    Tarnwick::StaminaState StaminaState;
    std::shared_ptr<const HeldRecords<DungeonKey, UserDungeonData>> openedDungeonUserDatas;
    std::shared_ptr<const ICheckItemEnough> CheckerItemEnough;
    std::shared_ptr<const DungeonResult> LastDungeonResult; // only in the first model after a battle
    LobbyUnlockState UnlockState;
    std::shared_ptr<const UserStageIdleSimpleState> StageIdleState;
    UserEachQuestData FocusGuideQuest;
    bool OnSideMenu = false; // the side menu's panel opens at once

    // Requests to the controller
    std::function<void()> TrySelect;
    std::function<void(std::int32_t groupLv, std::int32_t stepLv)> TryEnterMainStage;
    std::function<void(ELobbySideUI)> TryOpenLobbySideUI;
    std::function<void(LobbySubUI)> TryEnterSubUI;
    std::function<void(EContentsType, const CellContentsData&)> RegisterContentsCellGuide;
    std::function<void(EContentsType)> UnRegisterContentsCellGuide;
    std::function<void(ELobbySideSwitchingType)> SwitchingLobbySideUI;
    std::function<void()> OpenHardModeSelectUI;
    std::function<bool(EConditionType, std::int32_t value)> CheckSatisfyCondition;
    std::function<void()> CheckCharacterIntro;

    // Questions to the player's state and the local store
    std::function<bool()> CheckAnyMainStageStarReward;
    std::function<bool()> CheckCanEnterEventDungeon;
    std::function<engine::OrderedSet<std::int32_t>()> GetUnlockEventDungeon; // modes whose unlock was seen
    std::function<engine::DateTime()> GetEventDungeonShopResetPrevTime;
    std::function<bool()> CheckAnyCharacterCanUpgrade;
    std::function<bool()> CheckAnyCharacterCanUnlock;
    std::function<bool()> CheckStageIdleRapidCanAdsRemainCount;
    std::function<std::pair<bool, engine::TimeSpan>()> CheckStageIdleRapidCanAdsCooltime; // over, and what is left

    // Installed by the view; write the new values first
    std::function<void()> RefereshUI; // the stage panel, the activity buttons and the side menu's buttons
    std::function<void()> UpdateCallStamina;
    std::function<void()> UpdateCallIdleState;
    std::function<void()> OnFoldNotice; // when a notice was read
    std::function<void()> UpdateDailyAttendanceRedDot;
    std::function<void()> UpdateUnlockState;
    std::function<void()> UpdateQuestState; // hands FocusGuideQuest on to the side menu
};

}
