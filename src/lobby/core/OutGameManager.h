#pragma once

#include "engine/Event.h"
#include "engine/Math.h"
#include "engine/OrderedMap.h"
#include "engine/Takeover.h"
#include "engine/scene/Component.h"
#include "lobby/core/IOutGameManager.h"
#include "lobby/core/PopupModelBase.h"
#include "lobby/core/ScreenModel.h"
#include "modes/IGameMasterSlaveOutGame.h"
#include "modes/records/GameManagerSlaveParam.h"
#include "modes/records/OutGameDesc.h"
#include "screens/core/CellContentsData.h"
#include "user/records/UserStages.h"

#include <algorithm>
#include <concepts>
#include <deque>
#include <map>
#include <memory>
#include <vector>

class IOutGameLogicHandler;
struct ContentsUnlockTable;
struct GameLogicDesc;
namespace Script::UI::Object {
class TutorialGuideUI;
}

namespace Tarnwick {

enum class EContentsType : std::int32_t;
enum class EResultGirdType : std::int32_t;
class ILocalDB;
class IUserCacheReader;
struct BattlePassState;
struct ProcessedPassInfo;
namespace UI {
class IEntityUI;
class IMainUI;
class UIBase;
struct LobbyBaseBottomUIModel;
struct LobbySideUIModel;
}

// The game master's lobby mode, and the controller of all the lobby's screens: it opens, queues, refreshes and closes
// them by type, and answers their models. One for each login, on an object of its own that is active while it is awake.
//
// Each block below belongs to the file that heads it. docs/lobby.md tells how a feature adds to it.
class OutGameManager final : public engine::Component, public IGameMasterSlaveOutGame, public IOutGameManager
{
public:
    using Model = std::shared_ptr<UI::IUIModelBase>;
    using ItemInfoList = std::vector<std::shared_ptr<ItemInfo>>;
    using IOutGameManager::Bind;

    // OutGameManager.cpp: life cycle and loop
public:
    OutGameManager();
    ~OutGameManager() override;

    // The newest one; null when there is none.
    static OutGameManager* Instance();

    // Once, on an object that is then made inactive.
    void Init(const GameManagerSlaveParam& param);
    engine::Task<> Activate(const OutGameDesc& desc) override;
    // Nothing while it sleeps.
    engine::Task<> Sleep() override;
    IUserHandler& UserHandler() const { return *m_masterParam.user; }
    IGameMasterHandler& Master() const { return *m_masterParam.master; }
    IOutGameLogicHandler& GameLogic() const { return *m_gameLogicHandler; }
    const FeatureSet<LobbyFeature>& Features() const override { return m_features; }
    // Scaled seconds that no step has used yet.
    float FlowTime() const { return m_flowTime; }

    // Opened at every activation.
    std::vector<EUIType> initUIList{EUIType::LobbyBaseTopUI, EUIType::LobbyBaseBottomUI};

private:
    engine::Ref<engine::Component> Life() override { return this; }
    void OnCreated() override;
    void OnUpdate() override;
    void OnPause(bool isPaused) override;

    IUserCacheReader& User() const;
    ILocalDB& Local() const;
    // Logs what the step throws, so that the activation goes on.
    static void RunGuarded(std::string_view what, const std::function<void()>& step);
    void WakeServices();
    engine::Task<> InitGameLogicHandler();
    GameLogicDesc MakeLogicDesc() const;
    void Step();

    GameManagerSlaveParam m_masterParam;
    FeatureSet<LobbyFeature> m_features;
    OutGameDesc m_desc;
    IOutGameLogicHandler* m_gameLogicHandler = nullptr;
    std::unique_ptr<UI::IMainUI> m_emptyMainUI; // the logic's screens, which do nothing here
    std::unique_ptr<UI::IEntityUI> m_emptyEntityUI;
    engine::Subscription m_netStateUIOpened;
    engine::CancellationSource m_waking;
    engine::Takeover m_tweens;
    bool m_isAwake = false; // the services are to be cleaned up
    bool m_completeActivate = false;
    float m_flowTime = 0;

    // OutGameManager_Screens.cpp: the registry and the popup queue
public:
    // An open screen gets the new model. One that cannot open costs an error line and is not registered.
    void OpenUI(EUIType type, Model model);
    // With its default model.
    void OpenUI(EUIType type);
    void CloseUI(EUIType type);
    bool CheckOpenModel(EUIType type) const { return managedUIModels.contains(type); }
    // False while the screen is closed, or open with another class. To refresh it, write into the model and call the
    // action that the view has installed there.
    template <class OwnModel>
    bool TryGetManagedModel(EUIType type, std::shared_ptr<OwnModel>& model) const
    {
        model = std::dynamic_pointer_cast<OwnModel>(FindOpenModel(type));
        return model != nullptr;
    }
    // The same, or else the first of the type that waits in the queue.
    template <class OwnModel>
    bool TryGetOpenOrWaitingModel(EUIType type, std::shared_ptr<OwnModel>& model) const
    {
        model =
            std::dynamic_pointer_cast<OwnModel>(CheckOpenModel(type) ? FindOpenModel(type) : FindWaitingModel(type));
        return model != nullptr;
    }
    // The screens that features add. OpenUI can then open them by type, with a model that has read the player's state.
    template <std::derived_from<UI::ScreenModelBase> OwnModel>
    void AddScreen()
    {
        AddScreen(OwnModel::Screen, [this] { return NewModel<OwnModel>(); });
    }
    // With a model of another kind.
    using ModelMaker = std::function<Model()>;
    void AddScreen(EUIType type, ModelMaker maker) { m_modelMakers[type] = std::move(maker); }
    template <std::derived_from<UI::ScreenModelBase> OwnModel>
    std::shared_ptr<OwnModel> NewModel()
    {
        auto model = std::make_shared<OwnModel>(*this);
        model->Read(UserHandler());
        return model;
    }
    // Null while that screen is closed.
    template <std::derived_from<UI::ScreenModelBase> OwnModel>
    std::shared_ptr<OwnModel> OpenModel() const
    {
        return std::dynamic_pointer_cast<OwnModel>(FindOpenModel(OwnModel::Screen));
    }
    // If the screen is open, its model reads the player's state anew, and its view draws it with that action.
    template <std::derived_from<UI::ScreenModelBase> OwnModel>
    bool Refresh(Action OwnModel::* draw) const
    {
        const std::shared_ptr<OwnModel> model = OpenModel<OwnModel>();
        if (model == nullptr)
            return false;
        model->Read(UserHandler());
        if (const Action action = (*model).*draw)
            action();
        return true;
    }
    // Tells every open screen with that interest: TellOpen(&IShowsQuests::OnQuestsChanged).
    template <class Interest, class... What>
    void TellOpen(void (Interest::*change)(const IUserHandler&, What...), std::type_identity_t<What>... what) const
    {
        const std::map<EUIType, Model> open = managedUIModels; // who hears of it may open and close screens
        for (const auto& [type, model] : open) {
            if (auto* interested = dynamic_cast<Interest*>(model.get()))
                (interested->*change)(UserHandler(), what...);
        }
    }
    // Whether such a popup is open or waits in the queue.
    template <std::derived_from<UI::ScreenModelBase> OwnModel, std::predicate<const OwnModel&> Predicate>
    bool IsOpenOrWaiting(Predicate fits) const
    {
        const auto isSuch = [&fits](const Model& model) {
            const auto* own = dynamic_cast<const OwnModel*>(model.get());
            return own != nullptr && fits(*own);
        };
        return isSuch(FindOpenModel(OwnModel::Screen)) ||
               std::ranges::any_of(waitingPopupModels, isSuch, &UI::PopupModelBase::UIModel);
    }
    // Opens at once if no other popup is in the queue.
    void RegisterOpenQueueingUI(EUIType type, Model model);
    void TryCloseQueueingUI(EUIType type);
    void OnClose(EUIType type) override { TryCloseQueueingUI(type); }
    void OnCloseImmediately(EUIType type) override { CloseUI(type); }

private:
    void AddFrameScreens();
    Model FindOpenModel(EUIType type) const;
    Model FindWaitingModel(EUIType type) const;
    void MarkIfHead(EUIType type, const Model& model);
    bool IsHeadOnScreen() const;
    void DropDoneHead();
    void OpenHead();
    void UpdateQueue();
    void CloseAllScreens();

    std::map<EUIType, ModelMaker> m_modelMakers;
    engine::OrderedMap<EUIType, engine::Ref<UI::UIBase>> managedUIs; // of all that were ever opened
    std::map<EUIType, Model> managedUIModels;                        // of the open ones; may be null
    std::deque<UI::PopupModelBase> waitingPopupModels;
    bool m_isHeadDone = false; // it was closed or cannot open; no other leaves the queue

    // OutGameManager_StartPopups.cpp: what an activation has to tell
private:
    void LaunchDelayedOrderUI();
    void QueueSubscriptionResult();
    void QueueAccountLevelUp();
    void QueueEventDungeonCoins();
    void QueueUnlockNotices();
    void QueueReviewPrompt();
    void QueueHotDeals();
    void QueueDailyNotice();

    // OutGameManager_BackKey.cpp
public:
    void TryCheckEscape();

private:
    void EscapeQueuedPopup();
    // The screen that lies on top takes the key. False: none has a use for it.
    bool EscapeTopmost();
    Model Get_UIModel_ToastEscapeUI();

    // OutGameManager_SubScreens.cpp
public:
    // Refused, with a toast, while the target is locked. Without force nothing happens when its tab has the focus.
    void OpenSubUI(LobbySubUI target, Model forcedModel = nullptr, bool forceUpdate = false);
    void TryEnterSubUI(LobbySubUI target) override { OpenSubUI(target); }
    // For a sub-screen that the lobby can begin with at a value, as at an event's group: the feature makes its model.
    using SubModelMaker = std::function<Model(std::int32_t value)>;
    void AddSubScreen(LobbySubUI subUI, SubModelMaker maker) { m_subModelMakers[subUI] = std::move(maker); }
    bool CheckEnterableSubUI(LobbySubUI target) const;
    LobbySubUI FocusSubUI() const { return m_focusSubUI; }
    void SwitchingLobbySide(ELobbySideSwitchingType type) override;
    void OnLobbySideUI(ELobbySideUI button) override;
    void OnGoodsInventory() override;
    void OnSideMenuUI() override;
    // Tells the player when it is not.
    bool RequireUnlocked(EContentsType contents);

private:
    static LobbySubUI ConvertUISub2SubDelegate(LobbySubUI subUI);
    EUIType ConvertUISub2Major(LobbySubUI subUI) const;
    void OpenSubUIDetail(LobbySubUI target, Model forcedModel);
    void LaunchVariableUI();

    std::map<LobbySubUI, SubModelMaker> m_subModelMakers;
    LobbySubUI m_focusSubUI = LobbySubUI::None;

    // OutGameManager_ShortCuts.cpp
public:
    void TryShortCut(EShortCut target, EUIType requester) override;
    void TryShortCutEx(EShortCutEx target, std::int32_t value, EUIType requester) override;
    bool CheckCanShortCut(EShortCut target) const;
    bool CheckCanShortCutEx(EShortCutEx target, std::int32_t value) const override;

private:
    void NoticeCantShortCut(EShortCut target);
    void NoticeCantShortCutEx(EShortCutEx target);
    // These call `leave`, which closes the requester, before anything opens.
    void RunShortCut(EShortCut target, const Action& leave);
    void RunShortCutEx(EShortCutEx target, std::int32_t value, const Action& leave);
    void SwitchByShortCut(LobbySubUI target, const Action& leave);

    // OutGameManager_RedDots.cpp
public:
    void RegisterRedDotCellData(ERedDotCase redDotCase, const CellRedDotData& cell) override;
    void UnRegisterRedDotCellData(ERedDotCase redDotCase) override { managedRedDotCellDatas.erase(redDotCase); }
    void RefreshRedDotCase(ERedDotCase redDotCase);
    void TryRefreshRedDot(ERedDotCase redDotCase) override { RefreshRedDotCase(redDotCase); }
    ERedDotType CheckRedDotCase(ERedDotCase redDotCase) const;

private:
    bool IsUnlockNoticePending(EContentsType contents) const;

    std::map<ERedDotCase, CellRedDotData> managedRedDotCellDatas;

    // OutGameManager_Items.cpp: item cells, tooltips and received items
public:
    void OnClickItemCell(const CellClickData& click, std::int32_t requesterSortingOrder) override;
    void OnDisplayItem(const std::shared_ptr<const ItemInfo>& info) override;
    void OnDisplayItem(const IItemCellData& cell) override;
    void OpenToolTipPopup(const UI::TooltipPopupOrder& order) override;
    void CloseToolTipPopup() override { CloseUI(EUIType::TooltipPopupUI); }
    void OnUseMultipleItemUI(const UI::UseMultipleItemParam& param) override;
    // The action runs once: when the grid closes, or at once if there is none.
    void ResultRewardList(const PureItemList& rewards, Action close = {});
    void PopupMultipleItemResult(const std::vector<UI::OpenResultInfo>& results, const ItemInfoList& total,
                                 std::int32_t remainCount, Action close) override;

    // OutGameManager_Popups.cpp: questions, toasts, blocking
public:
    void PopupOnlyOk(std::string_view title, std::string_view text, Action okAction, Action cancelAction,
                     UI::ETextViewType viewType) override;
    void PopupOkAndNo(std::string_view title, std::string_view text, Action okAction, Action noAction,
                      UI::ETextViewType viewType) override;
    void Popup(std::string_view title, std::string_view text, Action okAction, Action noAction, std::string_view okName,
               std::string_view noName, UI::ETextViewType viewType = UI::ETextViewType::None);
    void OpenCommonPopup(std::string_view title, std::string_view text, std::string_view okName,
                         std::string_view noName, Action okAction, Action cancelAction,
                         std::int32_t sortOrder) override;
    void OkPopup(const Action& action) override { AnswerSelectPopup(action); }
    void NoPopup(const Action& action) override { AnswerSelectPopup(action); }
    void CancelPopup(const Action& action) override { AnswerSelectPopup(action); }
    void PopupToast(std::string_view text) override;
    void PopupToastLocal(std::string_view key) override;
    // The value takes the place of {0}.
    void PopupToastLocal(std::string_view key, std::int64_t value);
    void PopupToastError(Shared::EErrorCode code) override;
    void NotiDevelopmentING();
    TouchBlock BlockTouches(std::int32_t sortingOrder) override;
    void ReOrderDelayVoidPopupTime(engine::TimeSpan delay) override;
    void OnRejectUser(const Shared::CBanInfo& banInfo) override;

private:
    void AnswerSelectPopup(const Action& action);
    void ShowTouchBlock();
    void EndTouchBlock(std::int32_t sortingOrder);

    std::vector<std::int32_t> m_touchBlocks; // their sorting orders

    // OutGameManager_Refresh.cpp: the player's state has changed
public:
    void UpdateAccountExp() override;
    void UpdateStamina() override;
    void UpdateCurrency() override;
    void UpdateEquips() override { RefreshRedDotCase(ERedDotCase::BottomEquip); }
    void UpdateStackItems() override;
    void UpdateQuestUI() override;
    void CheckCoreFirstUnlock() override;
    void EventReactive(const std::vector<EReactiveEvent>&) override {} // the lobby hears of each change by itself
    void UpdateGoodsInventoryState() override;
    bool TryGetUserAccountExp(std::int64_t totalExp, AccountExpState& state) const override;
    void TryChangeNetStateUIVisible(bool visible) override;

private:
    void OnNetStateUIOpen(bool isOpen);

    // OutGameManager_Rewards.cpp: result grid, level-up and fly-in
public:
    void PopupItemGrid(const ItemInfoList& items, EResultGirdType type, Action close) override;
    // Lets them fly to where the player finds them.
    void QueueFlyIn(const ItemInfoList& items);
    void ResultDeltaAccountLevel(std::int32_t prevLevel, std::int32_t afterLevel, const PureItemList& rewards) override;
    // Those that have not ended.
    ProcessedPassInfo GetProcessedPassInfo() const;
    // A pass of which the player has no record yet gets an empty one.
    bool TryGetValidBattlePass(std::int32_t passID, BattlePassState& pass) const;

private:
    Model Get_UIModel_AccountLevelUpUI(std::int32_t prevLevel, std::int32_t afterLevel, const PureItemList& rewards);
    Model Get_UIModel_ItemExperienceGuideUI(const ItemInfoList& items);

    // OutGameManager_Unlocks.cpp: unlock notices, lock notices and guide cells
public:
    static bool IsUnlockContentNotice(const ContentsUnlockTable* row);
    void NoticeLockSubUI(LobbySubUI subUI);
    void NoticeLockContents(EContentsType contents);
    // Nothing for a condition without a text.
    void NoticeLockCondition(EConditionType condition, std::int32_t value);
    void NoticeUnlock(const std::vector<std::int32_t>& unlockIDs) override;
    void QueueUnlockNotice(std::int32_t unlockID);
    void CompleteNoticeOpenUnlockContents(std::int32_t unlockID) override;
    bool CheckSatisfyCondition(EConditionType condition, std::int32_t value) const override;
    void RunExperienceContents(EContentsType contents) override;
    void RunTutoGuide(EContentsType step) override;
    void NoticeRegisterExperienceGuide(EContentsType contents) override
    {
        ChangeRegisterStateExperienceGuide(contents, true);
    }
    void NoticeUnRegisterExperienceGuide(EContentsType contents) override
    {
        ChangeRegisterStateExperienceGuide(contents, false);
    }
    void NoticeUnRegisterTutoGuide(EContentsType step) override { UnRegisterContentsGuideCellData(step); }
    void RegisterContentsGuidsCellData(EContentsType contents, const CellContentsData& cell) override;
    void UnRegisterContentsGuideCellData(EContentsType contents) override;
    CellContentsData GetContentsGuideCellData(EContentsType contents) const override;
    void RegisterContentsJoinCellData(EContentJoinType contents, const CellContentsData& cell) override;
    void NoticeUnRegisterContentsJoin(EContentJoinType contents);
    void UnRegisterContentsJoinCellData(EContentJoinType contents) override
    {
        managedContentsJoinCellDatas.erase(contents);
    }
    void RegisterItemExperienceGuideCellData(EItemExperienceGuide kind, const CellContentsData& cell) override;
    void UnRegisterItemExperienceGuideCellData(EItemExperienceGuide kind) override;
    CellContentsData GetItemExperienceGuideCellData(EItemExperienceGuide kind) const override;
    void ResponseTutorialComplete(std::int32_t group, std::int32_t step) override;

private:
    void ChangeRegisterStateExperienceGuide(EContentsType contents, bool on);
    void OpenTutorialGuideUI(EContentsType step);
    // The cell goes with its pointer.
    void DelecteTutorialGuideUI(EContentsType step);
    void CloseAllTutorialGuideUI();

    std::map<EContentsType, CellContentsData> managedContentsCellGuideDatas;
    std::map<EContentsType, engine::Ref<Script::UI::Object::TutorialGuideUI>> listTutorialGuideUI; // the open pointers
    std::map<EContentJoinType, CellContentsData> managedContentsJoinCellDatas;
    std::map<EItemExperienceGuide, CellContentsData> managedItemExperienceCellCuideDatas;
    std::map<EItemExperienceGuide, engine::Vector2> traceItemExperienceCellGuideDatas; // of kinds without a cell

    // OutGameManager_Bars.cpp: the two bars and the side menu
public:
    void RefreshBottomUIRedDot() override;
    // The progress of passes on the home screen's sides.
    void RefreshSidePasses();
    // The button of attendance there; its dot goes once all of today was taken.
    void RefreshSideAttendance();
    // The dots of its menu, which go once every notice was read.
    void RefreshSideNotices();
    void TryOpenEventGroupUI(bool shouldNotifyToUser) override;
    void NoticeAfterResetTime() override;
    void TryEnterCost(ECostType cost) override;

private:
    Model Get_UIModel_LobbyBaseBottomUI();
    std::shared_ptr<UI::LobbySideUIModel> Get_UIModel_LobbySideUI();
    // The locks and the focus of the bottom bar.
    void RefreshTabs();
    void WriteTabs(UI::LobbyBaseBottomUIModel& model) const;
    bool TakeFirstSideOpening() { return !std::exchange(m_wasSideOpened, true); }

    bool m_wasSideOpened = false;

    // OutGameManager_StageLobby.cpp: the home screen
public:
    // The home screen reads stages, stamina and idle time anew.
    void UpdateLobbyStageState();

private:
    Model Get_UIModel_LobbyStageUI();
    void UpdateLobbyStageStamina();
};
ENGINE_RECORD(OutGameManager);

}
