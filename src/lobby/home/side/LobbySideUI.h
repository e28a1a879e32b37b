#pragma once

#include "engine/Ref.h"
#include "engine/Task.h"
#include "engine/animation/Animator.h"
#include "lobby/home/SideButton.h"
#include "lobby/home/side/LobbySideUIModel.h"
#include "lobby/home/side/SeasonPassButton.h"
#include "screens/core/EmbeddedViewBase.h"
#include "screens/core/UIView.h"

namespace Tarnwick::UI {

class EventGroupUI;
class ItemSlotUI;
class SideMenuUI;

// The box that shows the guide quest in focus and its reward.
struct GuideQuestGroup
{
    engine::Ref<engine::SceneObject> goGuideQuest;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> btnOpenUI;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> btnReward;
    engine::Ref<engine::Label> textDesc;
    engine::Ref<ItemSlotUI> reward;
    engine::Ref<engine::SceneObject> redDot;
};
ENGINE_RECORD(GuideQuestGroup);

// The buttons at the sides of the home screen, which opens and closes it. Each shows while its contents are unlocked or
// its offer stands, and has a red dot when something can be claimed.
class LobbySideUI : public UIView<LobbySideUIModel, EmbeddedViewBase>
{
public:
    static constexpr std::int32_t DailyAttendanceID = 1;

    void Close() override;
    // Tells the server when a day has passed that the subscriptions or the hot deals have not heard of.
    void CheckChangeCondition();

private:
    ENGINE_DESCRIBES_PRIVATE(LobbySideUI);

    void Bind() override;
    void InitClear() override;
    void InitOpenState() override;
    void ReleaseModel() override;
    // Whether one was open.
    bool ClosePanels();

    void RegisterGuideCells();
    void RegisterJoinCells();
    CellContentsData GetCellContentsData(EContentsType contents) const;

    void SetActivitySubUIButtons();
    void SetAttendance();
    void SetQuest();
    void SetGuideQuest();
    void SetHotDeal();
    void SetNormalRoulette();
    void SetSeasonPass();
    void SetEvent();
    void SetSideMenuRedDot();

    void OnDailyAttendance();
    void OnNormalRoulette();
    void OnGuideQuestReward();
    void OnEventGroup();
    bool TryOpenEventGroup(std::string& errorKey);
    void OnSideButtonGroup();

    void CheckEndEvent();
    // The action runs when the game clock is past that time.
    void StartTimer(engine::CancellationSource& timer, engine::DateTime time, const std::function<void()>& action);
    void CancelTimers();

    engine::Ref<engine::Animator> m_hotDealAnim;
    engine::Ref<SideMenuUI> m_sideMenuUI;
    engine::Ref<EventGroupUI> m_eventGroupUI;
    engine::Ref<engine::Button> m_btnSideMenu;
    engine::Ref<engine::SceneObject> m_goSideMenuRedDot;
    engine::Ref<engine::SceneObject> m_goCommonRedDotImage; // its look for a notice
    engine::Ref<engine::SceneObject> m_goMailRedDotImage;
    engine::Ref<engine::SceneObject> m_goNewEventGroupAlert; // a speech balloon
    engine::Ref<engine::Label> m_textNewEventGroupAlert;
    SideButton m_btnInventory;
    SideButton m_btnDailyAttendance;
    SideButton m_btnEvent;
    SideButton m_btnQuest;
    SideButton m_btnHotDeal;
    SideButton m_btnPackage;
    SideButton m_btnFirstPurchase;
    SideButton m_btnSubscription;
    SideButton m_btnNormalRoulette; // its parts may be missing
    GuideQuestGroup m_guideQuest;
    SeasonPassButton m_btnSeasonPass;

    engine::CancellationSource taskPeriodHotDealEnable;
    engine::CancellationSource taskFirstHotDealEnable;
    engine::CancellationSource taskSeasonPassRefresh;
    engine::CancellationSource taskCheckEndEvent;
    std::int32_t m_alertEventGroupID = 0; // of the balloon; 0: none
};
ENGINE_RECORD(LobbySideUI);

}
