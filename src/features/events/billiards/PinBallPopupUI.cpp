/*
 * Runs the billiards page, from the press of the button to the payment of the score.
 * OnClickLaunchBall reads m_turn and the launcher's state to decide what a press means; PlayTurn
 * then waits for the shot and for the table to come to rest. Meanwhile the monsters call OnScore,
 * which counts at once and lets icons fly to the number. The score leaves through the model, and
 * BilliardsLobby answers through the callbacks that InitOpenState installs there and ReleaseModel
 * takes away. ResetBoard closes the circle once the rewards have been shown.
 */
#include "engine/Clock.h"
#include "engine/ui/Slider.h"
#include "features/events/billiards/PinBallHole.h"
#include "features/events/billiards/PinBallLauncher.h"
#include "features/events/billiards/PinBallMonMng.h"
#include "features/events/billiards/PinBallPopupUIModel.h"
#include "features/events/billiards/PinBallTable.h"
#include "gamedesign/tables/EContentsType.h"
#include "resources/IConstantsHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/core/GuideCell.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/ItemExperienceGuideSlotUI.h"
#include "services/store/ILocalDB.h"
#include "user/state/IUserHandler.h"

#include <algorithm>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

void PinBallPopupUIModel::Read(const IUserHandler& player)
{
    Constants =
        ResourceHandler::Instance()->Constants().FindConstants<EventBilliardsConstants>("EventBilliardsConstants");
    GetTicketCount = [user = player.User(), currencyID = Row().resetCurrencyID] {
        return ResetCurrencyOf(*user, currencyID);
    };
    GetBilliardsGuideComplete = std::bind_front(&ILocalDB::GetBilliardsGuideComplete, player.Local());
    RegisterBilliardsGuideComplete = std::bind_front(&ILocalDB::RegisterBilliardsGuideComplete, player.Local());
}

// A turn: the first press brings the monsters and lets the launcher swing, the second one shoots, or it shoots by
// itself. When all is quiet the score goes to the server. The turn is over when that has paid for it.
class PinBallPopupUI : public EventPageView<PinBallPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(PinBallPopupUI);

    using LauncherState = PinBallLauncher::PinBallProgressType;

    // Presses, scoring and the answer of the server all go by this. It moves forward through the
    // values and returns to Begins only in ResetBoard; a refusal leaves it at Unpaid.
    enum class ETurn : std::uint8_t
    {
        Begins,
        Runs,   // from the shot on
        Unpaid, // the score is with the server
        Paid    // what it gave is shown
    };
    struct RewardGuideSlot
    {
        engine::Ref<ItemExperienceGuideSlotUI> icon;
        engine::Routine flight;
    };

    void Bind() override
    {
        On(btnlauncher->Clicked(), &PinBallPopupUI::OnClickLaunchBall);
        On(btnHelpCenter->Clicked(), [this] { m_model->TryHelpCenterOpen(m_model->Row().helpCenterID); });
        On(btnGuide->Clicked(), &PinBallPopupUI::OnClickGuide);
    }

    // The physics is finer while the table is seen.
    void OnEnabled() override
    {
        // The step belongs to the whole engine, so the old one is kept for OnDisabled. It also
        // matters to PinBallFloor, whose Linear friction acts once in each step: at 0.02 s that is
        // 50 times a second.
        m_OldfixedDeltaTime = engine::Time::FixedStep();
        engine::Time::SetFixedStep(0.02);
    }
    void OnDisabled() override { engine::Time::SetFixedStep(m_OldfixedDeltaTime); }

    void InitClear() override
    {
        m_touchBlock = nullptr;
        SetShown(btnGuide, false);
        SetShown(goAutoShotTime, false);
        for (const RewardGuideSlot& slot : m_rewardGuideSlots)
            slot.icon->Rest();
    }

    void InitOpenState() override
    {
        // Without a group of monsters there is no turn to play, and NowSpawnData would reach into
        // an empty list. The callback is copied before the call, so it lives on even if the call
        // lets go of the model.
        if (m_model->Constants == nullptr || m_model->Constants->SpawnDatas.empty())
            return std::function(m_model->EnterStage)();
        const EventBilliardsConstants& constants = *m_model->Constants;
        for (const engine::Ref<engine::Collider2D>& wall : m_walls) {
            wall->SetFriction(constants.WallFriction);
            wall->SetBounciness(constants.WallBounciness);
        }
        m_launcher->SetConfig(constants);
        ResetBoard();
        m_model->BilliardsRewardResponse = [this](bool isPaid) { OnBilliardsRewardResponse(isPaid); };
        m_model->CallbackResultReward = [this] {
            // A callback that comes after the board has moved on must not wipe out a turn in
            // progress.
            if (m_turn == ETurn::Paid)
                ResetBoard();
        };
        m_model->UpdateEventUserInfo = [this] { ShowTickets(); };
        m_model->RegisterItemExperienceCellGuide(EItemExperienceGuide::EventPass, GuideCellAt(*guideTransform));
        // GuideBegin stands for no step done, so this takes up the guide where the player left it,
        // or shows nothing if it was finished.
        CompleteGuide(GuideBegin);
    }

    void ReleaseModel() override
    {
        m_touchBlock = nullptr;
        m_landing.Complete();
        m_monsters->Clear();
        EndGuideStep();
        m_model->UnRegisterItemExperienceCellGuide(EItemExperienceGuide::EventPass);
        m_model->BilliardsRewardResponse = nullptr;
        m_model->CallbackResultReward = nullptr;
        m_model->UpdateEventUserInfo = nullptr;
    }

    void ShowTickets() const { txtTicket->SetText(std::to_string(m_model->GetTicketCount())); }
    void ShowScore() const { TxtScore->SetText(std::to_string(m_Score)); }

    void ResetBoard()
    {
        m_turn = ETurn::Begins;
        m_Score = 0;
        ShowScore();
        ShowTickets();
        ShowLauncher("[UI_MINIGAME_START_BUTTON_TEXT]", EUIDisplayState::Normal);
        m_monsters->Clear();
        m_launcher->Reset();
        for (const engine::Ref<PinBallHole>& hole : m_holes)
            hole->Reset();
    }

    void ShowLauncher(std::string_view key, EUIDisplayState state) const
    {
        TxtState->SetText(Translated(key));
        btnlauncher->SetMode(state);
    }

    // The turn

    void OnClickLaunchBall()
    {
        // A held block means that the ball is under way or the score is with the server; once that
        // is paid, the board waits for the callback of the rewards.
        if (m_touchBlock != nullptr || m_turn == ETurn::Paid)
            return;
        if (m_turn == ETurn::Unpaid)
            return SendScore(); // the server has refused it before
        if (m_launcher->CurProgressType() == LauncherState::Rotate)
            return Shoot();
        // The tickets are only compared here, not taken: with a cost of 3, a player with 2 gets
        // the toast and no monsters.
        if (m_model->GetTicketCount() < m_model->Row().value)
            return m_model->PopupToast("[UI_MINIGAME_TICKET_NEED_TEXT]");
        m_model->PopupToast("[UI_MINIGAME_START_BUTTON_TEXT]");
        m_monsters->Spawn(
            *m_model->Constants, NowSpawnData(),
            [this](std::int32_t score, engine::Vector3 place) { OnScore(score, place); }, AllowCollisionMon);
        ShowLauncher("[UI_MINIGAME_SHOT_BUTTON_TEXT]", EUIDisplayState::Normal);
        m_launcher->Aim();
        StartRoutine([this] { return PlayTurn(OpeningToken()); });
    }

    engine::Task<> PlayTurn(engine::CancellationToken token)
    {
        const auto autoShotTime = static_cast<float>(m_model->Constants->AutoShotTime);
        SetShown(goAutoShotTime, true);
        // A second press calls Shoot, which sets Runs and ends this loop early. The bar runs down
        // from full: 3 s into an AutoShotTime of 10 it stands at 0.7. With a time of 0 the loop is
        // skipped and the ball goes off at once.
        for (float elapsed = 0; elapsed < autoShotTime && m_turn == ETurn::Begins;) {
            goAutoShotTime->SetValue(1 - elapsed / autoShotTime);
            co_await engine::NextFrame(token);
            elapsed += static_cast<float>(engine::Time::Delta());
        }
        SetShown(goAutoShotTime, false);
        if (m_turn == ETurn::Begins)
            Shoot();
        // Waits before it looks, so the shot has a tenth of a second to take effect; the ball, the
        // struck monsters and the flying icons must all be done at the same look.
        do
            co_await engine::Seconds(0.1, token);
        while (IsMoving());
        // Set before sending, because OnScore stops counting from here and an answer moves the
        // turn on only in this state.
        m_turn = ETurn::Unpaid;
        SendScore();
    }

    void Shoot()
    {
        m_turn = ETurn::Runs;
        // The monsters on the table were drawn before this, so the step in the schedule concerns
        // the next turn.
        AdvanceSchedule();
        ShowLauncher("[UI_MINIGAME_ING_BUTTON_TEXT]", EUIDisplayState::Disable);
        BlockTouches();
        m_launcher->OnShot();
        PlayEither(strStartSound);
    }

    bool IsMoving() const
    {
        return !m_launcher->IsStop() || m_monsters->IsDeadMon() ||
               std::ranges::any_of(m_rewardGuideSlots, [](const auto& slot) { return slot.flight.IsRunning(); });
    }

    // Until the answer.
    void BlockTouches()
    {
        m_touchBlock = m_model->BlockTouches(SortingOrderOf(Object()) + 2);
        m_model->CallbackTabBtnImageOnOff(false);
    }

    void SendScore()
    {
        // The first time, Shoot's block is still held; after a refusal it has been released, and
        // the repeated send needs a new one.
        BlockTouches();
        m_model->PlayBilliardsRewardRequest(m_model->Event().EventID(), m_Score);
    }

    void OnBilliardsRewardResponse(bool isPaid)
    {
        m_touchBlock = nullptr;
        m_model->CallbackTabBtnImageOnOff(true);
        if (m_turn != ETurn::Unpaid)
            return;
        // A paid turn ignores presses until the callback of the rewards resets the board. After a
        // refusal m_Score stays, and the next press sends the same number again.
        if (isPaid)
            m_turn = ETurn::Paid;
        else
            ShowLauncher("[BILLIARDS_SEND_AGAIN_TEXT]", EUIDisplayState::Normal);
    }

    // Each group of monsters comes for some turns in a row.
    const EventBilliardsConstants::SpawnData& NowSpawnData() const
    {
        const auto& groups = m_model->Constants->SpawnDatas;
        // ResetBoard leaves the index alone, so it may be past the end when the page opens with a
        // shorter list; then the first group serves.
        return groups[m_NextScheduleGroupIndex < groups.size() ? m_NextScheduleGroupIndex : 0];
    }

    void AdvanceSchedule()
    {
        // With a ScheduleCount of 2, the first shot finds 1 < 2 and stays; the second finds 2 < 2
        // false, sets the count back to 1 and goes to the next group. After the last group comes
        // the first.
        if (m_NextScheduleCount++ < NowSpawnData().ScheduleCount)
            return;
        m_NextScheduleCount = 1;
        m_NextScheduleGroupIndex = (m_NextScheduleGroupIndex + 1) % m_model->Constants->SpawnDatas.size();
    }

    // The score

    void OnScore(std::int32_t score, engine::Vector3 place)
    {
        if (m_turn == ETurn::Unpaid || m_turn == ETurn::Paid)
            return; // monsters walk on into each other, but what was sent is what counts
        constexpr std::int32_t MostIcons = 5;
        PlayEither(strCollisionDropItemSound);
        m_Score += score;
        // A score of 0 still sends one icon and 20 sends five; the sum above takes the full
        // amount.
        for (std::int32_t icon = 0; icon < std::clamp(score, 1, MostIcons); ++icon)
            StartRewardGuideSlot(place, icon);
    }

    // The last icon begins anew when all are under way.
    void StartRewardGuideSlot(engine::Vector3 place, std::int32_t delay)
    {
        constexpr std::size_t CreateGuideSlotCount = 10;
        auto slot = std::ranges::find_if(m_rewardGuideSlots, [](const auto& each) { return !each.flight.IsRunning(); });
        if (slot == m_rewardGuideSlots.end() && m_rewardGuideSlots.size() < CreateGuideSlotCount) {
            engine::SceneObject& original = OrgGuideSlotUI->Object();
            m_rewardGuideSlots.push_back({original.Clone(original.Parent()).GetComponent<ItemExperienceGuideSlotUI>()});
            slot = std::prev(m_rewardGuideSlots.end());
        } else if (slot == m_rewardGuideSlots.end()) {
            // All ten are in the air. The points are already in m_Score, so only the picture of
            // the older flight is lost.
            --slot;
            StopRoutine(slot->flight);
        }
        slot->icon->Init(place, RectScore->GetTransform().Position(), delay);
        slot->flight = StartRoutine([&] { return Fly(slot->icon); });
    }

    // The icon is passed by value, because the list of slots may move its elements when it grows
    // during the flight.
    engine::Task<> Fly(engine::Ref<ItemExperienceGuideSlotUI> icon)
    {
        constexpr float FlightTime = 0.7f;
        for (float elapsed = 0; elapsed <= FlightTime; elapsed += static_cast<float>(engine::Time::Delta())) {
            icon->Progress(elapsed / FlightTime);
            co_await engine::NextFrame();
        }
        icon->Rest();
        // A landing close after another finishes that one's swelling first, so the two do not work
        // on the label together. ShowScore prints the whole sum, even the points of icons still on
        // their way.
        m_landing.Complete();
        m_landing = PopIn(*TxtScore, [this] { ShowScore(); });
    }

    void PlayEither(std::span<const std::string_view, 2> sounds)
    {
        PlayTableSound(sounds[m_monsters->AnyBetween(0, 1) < 0.5f ? 0 : 1]);
    }

    // The guide of the first visit: each touch leads to the next step, the last one begins a turn.

    void CompleteGuide(std::int32_t step)
    {
        // If IntroMiniGame1 were 11, GuideBegin would be 10. A player with 0 stored is raised to
        // 10 and sees mark 0 as step 11; one with 12 stored goes on with mark 2 as step 13. When
        // no mark is left, the guide is over.
        const std::int32_t completed = std::max(m_model->GetBilliardsGuideComplete(), step);
        if (completed == step)
            m_model->RegisterBilliardsGuideComplete(step);
        EndGuideStep();
        const auto next = static_cast<std::size_t>(completed - GuideBegin);
        if (next >= guideMarks.size())
            return;
        m_tutorialGuide = static_cast<EContentsType>(completed + 1);
        SetShown(btnGuide, true);
        m_model->RegisterContentsCellGuide(m_tutorialGuide, PointerCellAt(*guideMarks[next]));
    }

    void EndGuideStep()
    {
        SetShown(btnGuide, false);
        // The exchange clears the step, so a second call, as at closing, does not take it off
        // twice.
        if (m_tutorialGuide != EContentsType::UnDefined)
            m_model->UnRegisterContentsCellGuide(std::exchange(m_tutorialGuide, EContentsType::UnDefined));
    }

    void OnClickGuide()
    {
        // Kept aside, since CompleteGuide replaces m_tutorialGuide with the next step or clears
        // it.
        const EContentsType step = m_tutorialGuide;
        CompleteGuide(static_cast<std::int32_t>(step));
        // The guide's button covers the page, so this touch is passed on as a press of the
        // launcher's button.
        if (step == EContentsType::TryToBilliardsStart)
            OnClickLaunchBall();
    }

    static constexpr auto GuideBegin = static_cast<std::int32_t>(EContentsType::IntroMiniGame1) - 1;
    static constexpr std::string_view strStartSound[] = {"se_ui_christmas_minigame_shot",
                                                         "se_ui_christmas_minigame_shot_2"};
    static constexpr std::string_view strCollisionDropItemSound[] = {"se_ui_christmas_minigame_get_item",
                                                                     "se_ui_christmas_minigame_get_item_2"};

    engine::Ref<engine::Label> txtTicket;
    engine::Ref<engine::Label> TxtScore;
    engine::Ref<engine::SceneObject> RectScore; // where the icons of the score fly
    engine::Ref<ItemExperienceGuideSlotUI> OrgGuideSlotUI;
    engine::Ref<OxButton> btnlauncher;
    engine::Ref<engine::Label> TxtState; // on that button
    engine::Ref<OxButton> btnHelpCenter;
    engine::Ref<engine::Slider> goAutoShotTime;
    engine::Ref<engine::SceneObject> guideTransform;          // where received points of a pass fly
    engine::Ref<OxButton> btnGuide;                           // covers the page
    std::vector<engine::Ref<engine::SceneObject>> guideMarks; // of its steps
    engine::Ref<PinBallLauncher> m_launcher;
    engine::Ref<PinBallMonMng> m_monsters;
    std::vector<engine::Ref<PinBallHole>> m_holes;
    std::vector<engine::Ref<engine::Collider2D>> m_walls;
    bool AllowCollisionMon = true; // monsters score on each other

    ETurn m_turn = ETurn::Begins;
    std::int32_t m_Score = 0;
    IOutGameManager::TouchBlock m_touchBlock;
    std::vector<RewardGuideSlot> m_rewardGuideSlots;
    engine::Tween m_landing;              // of the last icon: the score swells
    std::int32_t m_NextScheduleCount = 1; // the turn of the present group
    std::size_t m_NextScheduleGroupIndex = 0;
    EContentsType m_tutorialGuide = EContentsType::UnDefined; // the step that is shown
    double m_OldfixedDeltaTime = 0;
};
ENGINE_RECORD(PinBallPopupUI);

// The parts and the switch listed here are what the engine knows of the view by name; the turn,
// the score and the schedule are left out and start from the values above.
ENGINE_DESCRIBE(PinBallPopupUI, "Tarnwick.UI.PinBallPopupUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(txtTicket, TxtScore, RectScore, OrgGuideSlotUI, btnlauncher, TxtState, btnHelpCenter, goAutoShotTime,
                   guideTransform, btnGuide, guideMarks);
    ENGINE_MEMBERS(m_launcher, m_monsters, m_holes, m_walls, AllowCollisionMon);
}

}
