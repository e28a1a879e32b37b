/*
 * Runs the league's main screen: the boss, the season and round times, the player's standing and
 * the buttons into battle, rewards and ranking. Two routines start at opening. One takes a new
 * LeagueSchedule at every change of state and redraws the screen from it; the other asks the
 * server for the standing when the last notice is old or contradicted by the ranking. Answers come
 * back through callbacks that InitOpenState puts on the model, and these redraw just the parts
 * concerned. Nearly all drawing and clicking depends on m_schedule, so that has to be taken first.
 */
#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "features/league/BossChallengeUIModel.h"
#include "features/league/LeagueKeys.h"
#include "features/league/LeagueSchedule.h"
#include "features/league/TierGroup.h"
#include "gamedesign/tables/BossChallengeModeTable.h"
#include "gamedesign/tables/DungeonTable.h"
#include "gamedesign/tables/ItemKeyTable.h"
#include "gamedesign/tables/MonsterActorTable.h"
#include "lobby/core/ScreenView.h"
#include "lobby/home/figure/ActorProfileUI.h"
#include "screens/core/GuideCell.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/controls/TextHolder.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/ranks/BossChallengeTopRankingSimpleSlotUI.h"
#include "services/store/ILocalDB.h"
#include "user/convert/StringConvert.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

#include <algorithm>
#include <array>
#include <ranges>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::ImageHolder;
using CorvexSDK::Legacy::UI::OxButton;
using CorvexSDK::Legacy::UI::TextHolder;
using EventDungeonRules::KeyState;
using Script::UI::Slot::BossChallengeTopRankingSimpleSlotUI;

void BossChallengeUIModel::Read(const IUserHandler& player)
{
    const std::shared_ptr<IUserCacheReader>& user = player.User();
    commonCostState = user->GetCommonCostState();
    userItemKeyData = user->GetKeyItemList();
    userBossChallengeParticipation = user->GetBossChallengeParticipation();
    userBossChallengeRanker = user->GetBossChallengeRankerData();
    userBossChallengeRoundRecord = user->GetBossChallengeRoundRecord();
    userBossChallengeRankingList = user->GetBossChallengeRankings();
    userMyBossChallengeRankingData = user->GetBossChallengeMyRanking();

    const std::shared_ptr<ILocalDB>& local = player.Local();
    // Each callable holds its own copy of the shared pointer, so the local store lives at least as
    // long as the model keeps them.
    GetBossChallengeLastJoinTime = std::bind_front(&ILocalDB::GetBossChallengeLastJoinTime, local);
    GetBossChallengeLastSearchTime = std::bind_front(&ILocalDB::GetBossChallengeLastSearchTime, local);
    GetBossChallengeGuideComplete = std::bind_front(&ILocalDB::GetBossChallengeGuideComplete, local);
    RegisterBossChallengeGuideComplete = std::bind_front(&ILocalDB::RegisterBossChallengeGuideComplete, local);
}

void BossChallengeUIModel::OnCurrenciesChanged(const IUserHandler& player)
{
    commonCostState = player.User()->GetCommonCostState();
    // The callback is installed when the view opens, so a change of currency before that updates
    // the data alone.
    CallIfSet(UpdateCallCommonState);
}

void BossChallengeUIModel::TryClose()
{
    // Goes before the change of screen, so that the view forgets the boss it has shown and he
    // steps out at the next visit.
    CallIfSet(OnLeave);
    TryEnterSubUI(LobbySubUI::Stage);
}

// The way into the battle, with the keys that are left today.
struct DungeonButton
{
    void ShowKeys(const KeyState& keys) const
    {
        // One key is enough for the normal look. With 2 of 3 keys the label reads "2/3" and the
        // red dot shows; with 0 of 3 the way stays open but looks unavailable.
        const EUIDisplayState look = keys.held >= 1 ? EUIDisplayState::Normal : EUIDisplayState::NonCondition;
        ShowOpen(true, look);
        SetShown(redDot, keys.held >= 1);
        background->SetMode(look);
        textValid->SetMode(look);
        SetIcon(imgKey, AtlasTarget::CurrencyIcon, keys.key->icon);
        textKey->SetText(engine::Format("{0}/{1}", keys.held, keys.key->resetKeyCount));
    }
    // Leaves the key icon and count untouched; ShowKeys fills them again when a round opens.
    void ShowClosed() const
    {
        ShowOpen(false, EUIDisplayState::NonCondition);
        SetShown(redDot, false);
    }

    engine::Ref<OxButton> button;
    engine::Ref<engine::SceneObject> redDot;
    engine::Ref<ImageHolder> background; // of the keys
    engine::Ref<engine::Image> imgKey;
    engine::Ref<engine::Label> textKey;
    engine::Ref<TextHolder> textValid;
    engine::Ref<engine::SceneObject> textInvalid;

private:
    // textValid and textInvalid take turns, so both callers go through here to keep exactly one of
    // them shown.
    void ShowOpen(bool isOpen, EUIDisplayState look) const
    {
        button->SetMode(look);
        SetShown(background, isOpen);
        SetShown(textValid, isOpen);
        SetShown(textInvalid, !isOpen);
    }
};
ENGINE_RECORD(DungeonButton);

ENGINE_DESCRIBE(DungeonButton, "Tarnwick.UI.BossChallengeUI+DungeonButton")
{
    ENGINE_MEMBERS(button, redDot, background, imgKey, textKey, textValid, textInvalid);
}

// The league's present boss, the ways to fight him, and where the player stands. It follows the schedule, and asks for
// the standing again every minute.
class BossChallengeUI : public ScreenView<BossChallengeUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(BossChallengeUI);

    using enum EContentsType;
    using enum ERoundState;

    // A step that is due has its marker, over the button that it explains.
    struct Guide
    {
        EContentsType step;
        // A pointer to member, so that one static table serves whichever screen object is open.
        engine::Ref<OxButton> BossChallengeUI::* marker;
        engine::Ref<OxButton> BossChallengeUI::* button; // null: the marker does nothing else
        // Must be set for every entry, since UpdateGuide calls it without a null test; IsAlways
        // stands in where there is no condition.
        bool (BossChallengeUI::*canShow)() const;
    };
    // The battle's own popup guides the step that is missing here.
    static const std::array<Guide, 8> Guides;

    void Bind() override
    {
        On(m_btnClose->Clicked(), &BossChallengeUIModel::TryClose);
        On(m_btnGuide->Clicked(), [this] {
            m_model->PopupOnlyOk(Translated("[UI_BOSSCHALLANGE_GUIDE_POPUP_TITLE_TEXT]"),
                                 Translated("[UI_BOSSCHALLANGE_GUIDE_POPUP_DESC_TEXT]"), {}, {},
                                 ETextViewType::ScrollView);
        });
        On(m_btnDungeon.button->Clicked(), &BossChallengeUI::OnDungeon);
        On(m_btnQuickRaid->Clicked(), &BossChallengeUI::OnQuickRaid);
        On(m_btnShop->Clicked(), [this] { m_model->OpenBossChallengeShop(); });
        On(m_btnSeasonReward->Clicked(), [this] { m_model->OpenBossChallengeSeasonRewardPreview(); });
        On(m_btnRoundReward->Clicked(), [this] { m_model->OpenBossChallengeRoundRewardPreview(); });
        On(m_btnRanking->Clicked(), [this] { m_model->OpenBossChallengeRanking(); });
        On(m_btnTopRanking->Clicked(), [this] { m_model->OpenBossChallengeRanking(); });
        for (const Guide& guide : Guides) {
            // The reference to guide stays valid because Guides is static. The step is marked done
            // before the button's click is raised, so the guide has already moved on when that
            // button's own handler runs.
            On((this->*guide.marker)->Clicked(), [this, &guide] {
                UpdateGuide(guide.step);
                if (guide.button != nullptr)
                    (this->*guide.button)->Clicked().Raise();
            });
        }
    }

    void InitOpenState() override
    {
        m_model->RunExperienceContents(BossChallenge);
        m_model->OnLeave = [this] { m_shownBoss.clear(); };
        m_model->OnOftenBossChallengeparticipation = [this] {
            // Goes first, while the notice just received still carries its JoinState.
            TellNews();
            ShowStanding();
            // TryToSpin has no entry in Guides. Passing it lifts the stored progress to at least
            // that step and leaves higher progress alone, so this mostly serves to check the
            // markers against the new standing.
            UpdateGuide(TryToSpin);
        };
        m_model->OnOftenBossChallengeRoundRecord = [this] {
            ShowQuickRaid();
            ShowRecord();
        };
        // A sweep spends keys and may change the currencies, so those two parts are redrawn and
        // the rest stays.
        m_model->ResultSweepBossChallenge = [this] {
            ShowDungeonButton();
            ShowCost();
        };
        m_model->UpdateCallCommonState = [this] { ShowCost(); };
        m_model->SwitchingLobbySide(ELobbySideSwitchingType::BothOff);
        // Its first pass fills m_schedule, which the callbacks above and the click handlers read.
        StartRoutine([this] { return CheckRoundState(OpeningToken()); });
        StartRoutine([this] { return KeepStandingFresh(OpeningToken()); });
    }

    // Both countdown sources are replaced to end their waits, and the pointer cells are taken back
    // so that none points at a closed screen. m_schedule and m_shownBoss are kept for the next
    // opening.
    void ReleaseModel() override
    {
        m_countdowns.Replace();
        m_keyCountdown.Replace();
        m_actorProfileUI->Close();
        for (const Guide& guide : Guides)
            m_model->UnRegisterContentsCellGuide(guide.step);
    }

    // The schedule

    engine::Task<> CheckRoundState(engine::CancellationToken token)
    {
        for (;;) {
            // Stores the new schedule and keeps the old state for comparison. On a first opening
            // the old state is None; later it is the one from the last visit.
            const ERoundState former = std::exchange(m_schedule, LeagueSchedule::Now()).state;
            UpdateViews();
            UpdateGuide(TryToSpin);
            // Going from EndToNextRound to StartToClose asks for the standing and shows the toast.
            // Going from None to StartToClose asks too, but shows no toast, as the player has not
            // watched a round begin.
            if (m_schedule.state != former) {
                m_model->JoinBossChallenge();
                if (IsOpen() && former != None)
                    m_model->PopupToastLocal("[UI_BOSSCHALLANGE_ROUND_START_NOTI_TEXT]");
            }
            co_await UntilPast(m_schedule.NextChange(), token);
        }
    }

    // Callers dereference m_schedule.round right after this test, so StartToClose must not come
    // without a round.
    bool IsOpen() const { return m_schedule.state == StartToClose; }
    // Empty until a notice has come for this player, so test it before reading through it.
    const auto& Standing() const { return m_model->userBossChallengeParticipation; }

    // A minute after each notice; at once when none has come for this player, or when the ranking knows better.
    engine::Task<> KeepStandingFresh(engine::CancellationToken token)
    {
        for (;;) {
            // Read again on each pass. With a notice at 12:00:30 the wait runs to 12:01:30; if
            // another arrives at 12:01:00 meanwhile, the next pass waits until 12:02:00 instead of
            // asking.
            const engine::DateTime due = m_model->GetBossChallengeLastJoinTime().AddMinutes(1);
            if (!Standing() || IsOutrun() || due < DateTimeHelper::Now()) {
                m_model->JoinBossChallenge();
                // Waits a full minute whatever the answer is, so a missing standing or a lasting
                // mismatch cannot cause a stream of requests.
                co_await UntilPast(DateTimeHelper::Now().AddMinutes(1), token);
            } else {
                co_await UntilPast(due, token);
            }
        }
    }

    // The ranking is newer than the standing, and differs.
    bool IsOutrun() const
    {
        // With equal times the standing counts as new enough.
        if (m_model->GetBossChallengeLastJoinTime() >= m_model->GetBossChallengeLastSearchTime())
            return false;
        const auto& [told, ranking] = std::tie(m_model->userBossChallengeRanker, m_model->userBossChallengeRankingList);
        // The two lists may differ in length, so just places 1 to 3 are compared, in order. A
        // ranking of 100 entries thus matches a list of three if its top three are the same; one
        // missing entry makes them differ.
        const auto best = std::views::filter([](const auto& entry) { return entry.Rank >= 1 && entry.Rank <= 3; });
        if (told && ranking && !std::ranges::equal(*told | best, *ranking | best))
            return true;
        // The player's own place is checked as well: a standing that says 12 against a ranking
        // that says 9 calls for a new notice.
        const auto& own = m_model->userMyBossChallengeRankingData;
        return Standing() && own && Standing()->UserRank != own->Rank;
    }

    // What it shows

    void UpdateViews()
    {
        ShowTimes();
        ShowStanding();
        ShowBoss();
        ShowQuickRaid();
        ShowDungeonButton();
        ShowCost();
    }

    void ShowTimes()
    {
        // Ends the former counts before the labels get new text; otherwise an old count would
        // write over it.
        m_countdowns.Replace();
        // The names bind by the order of the fields in LeagueSchedule. Round and next are both
        // used as pointers to a round, so swapping those fields there could still compile and mix
        // up the times here.
        const auto& [state, round, next, seasonEnd] = m_schedule;
        if (state != EndToNextSeason)
            CountDownTo(seasonEnd, m_textSeason, "[UI_BOSSCHALLANGE_SEASON_TIME_TEXT]");
        else if (next != nullptr)
            CountDownTo(next->startTime, m_textSeason, "[UI_BOSSCHALLANGE_SEASON_NEXT_WAIT_TIME_TEXT]");
        else
            m_textSeason->SetText(Translated("[UI_BOSSCHALLANGE_SEASON_NEXT_TIME_EMPTY_TEXT]"));

        // Open counts to the close, closed counts to the round's end, and a pause counts to the
        // next start. What is left, such as CloseToSeasonEnd, the time between seasons, or a pause
        // with no next round, gets the fixed text.
        if (state == StartToClose)
            CountDownTo(round->closeTime, m_textRound, "[UI_BOSSCHALLANGE_ROUND_TIME_TEXT]");
        else if (state == CloseToRoundEnd)
            CountDownTo(round->endTime, m_textRound, "[UI_BOSSCHALLANGE_ROUND_SETTING_TIME_TEXT]");
        else if (state == EndToNextRound && next != nullptr)
            CountDownTo(next->startTime, m_textRound, "[UI_BOSSCHALLANGE_ROUND_CLOSE_TIME_TEXT]");
        else
            m_textRound->SetText(Translated("[UI_BOSSCHALLANGE_ROUND_LAST_CLOSE_TIME_TEXT]"));
    }

    void CountDownTo(engine::DateTime end, const engine::Ref<engine::Label>& label, std::string_view key)
    {
        // The text is translated once and copied into the lambda with the label, so both outlive
        // this call; each update just puts in the time that is left.
        const auto show = [label, form = Translated(key)](engine::TimeSpan left) {
            label->SetText(StringConvert::SafeStringFormat(form, StringConvert::BuildTimeText(left)));
        };
        // Both labels count under the same token, so one Replace in ShowTimes stops the two
        // together.
        StartRoutine([&] { return CountDown(end, show, m_countdowns.Token()); });
    }

    // All that a notice of the player's standing changes.
    void ShowStanding()
    {
        const bool isSeason = m_schedule.state != EndToNextSeason;
        SetShown(m_tierGroup.root, isSeason && Standing());
        // During an open round a player without a standing sees neither the tier nor this note.
        SetShown(m_goNoTier, isSeason && !IsOpen() && !Standing());
        if (Standing())
            m_tierGroup.SetTier(Standing()->TierID);

        // While a round is open the buttons show even without a standing; during settling they
        // need one. Between seasons m_btnTopRanking takes over, for the season that has ended.
        const bool hasRanking = IsOpen() || (m_schedule.IsSettling() && Standing());
        SetShown(m_btnSeasonReward, hasRanking);
        SetShown(m_btnRoundReward, hasRanking);
        SetShown(m_btnRanking, hasRanking);
        SetShown(m_btnTopRanking, !isSeason);

        // Rank 0 means not ranked: 17 shows as "17", while 0, a missing standing or a time without
        // a round shows as "-".
        const bool isRanked = m_schedule.round != nullptr && Standing() && Standing()->UserRank != 0;
        m_textRank->SetText(isRanked ? std::to_string(Standing()->UserRank) : "-");
        ShowRecord();
        ShowTopRankers();
    }

    void ShowRecord() const
    {
        const auto& record = m_model->userBossChallengeRoundRecord;
        // The record only proves that the player has fought in the round of the standing; the
        // number shown is the standing's UserScore. If the standing is of round 3 and the record
        // of round 2, the empty text appears.
        const bool hasFought = m_schedule.round != nullptr && Standing() && record &&
                               record->SeasonID == Standing()->SeasonID && record->RoundID == Standing()->RoundID;
        m_textRecord->SetText(hasFought ? StringConvert::BuildSIPrefix(Standing()->UserScore)
                                        : Translated("[UI_BOSSCHALLANGE_RANKING_RECORD_EMPTY_TEXT]"));
    }

    void ShowTopRankers() const
    {
        const auto best = m_model->userBossChallengeRanker.value_or(std::vector<UserBossChallengeRankingData>());
        // Goes through the slots and not the entries, so that with two rankers and three slots the
        // third is redrawn without data and keeps no former player.
        for (std::size_t place = 0; place < m_topRanks.size(); ++place) {
            BossChallengeTopRankingSimpleSlotUI::BossChallengeTopRankingSimpleSlotUIModel row{
                .OpenRankingUserInfo = m_model->OpenRankingUserInfo};
            if (place < best.size())
                row.RankingData = best[place];
            m_topRanks[place]->UpdateViews(std::move(row));
        }
        // Entries beyond the slots are not drawn, and the log gets the full number of entries.
        if (best.size() > m_topRanks.size())
            engine::Log::Warning(engine::Format("{0}가 유효하지 않습니다.", best.size()));
    }

    // Of the running round, or else of the next one; after the last, the latest.
    const BossChallengeModeTable* ShownRound() const
    {
        if (m_schedule.round != nullptr)
            return m_schedule.round;
        if (m_schedule.next != nullptr)
            return m_schedule.next;
        const BossChallengeModeTable* latest = nullptr;
        // The last row of the last group wins, so this depends on the table's order and on groups
        // that are not empty. Without any group the result is null.
        for (const auto season : BossChallengeModeTable::FindGroupAll())
            latest = season.back();
        return latest;
    }

    // He steps out, unless the player has just seen him.
    void ShowBoss()
    {
        const BossChallengeModeTable* round = ShownRound();
        // Closed before the model gets another actorID, so the panel opens afresh with the right
        // boss. With no round to show it stays closed.
        m_actorProfileUI->Close();
        if (round == nullptr)
            return;
        m_model->actorProfileUIModel->actorID = round->monsterActorID;
        m_actorProfileUI->Open(m_model->actorProfileUIModel);
        const auto* boss = MonsterActorTable::Find(round->monsterActorID);
        const std::string name = boss != nullptr ? boss->templateName : "";
        // Compares with the former name and stores the new one in one step. After a clear, a boss
        // with a template name appears; on the next redraw the names match and he stands idle. A
        // boss missing from the table has an empty name, which equals a cleared one, so he counts
        // as seen.
        if (std::exchange(m_shownBoss, name) == name)
            m_actorProfileUI->SetMonsterBossChallengeIdleState();
        else
            m_actorProfileUI->SetMonsterBossChallengeAppearState();
    }

    void ShowQuickRaid() const
    {
        // The button remains after the close as long as the schedule has a round, but with the
        // look of an unmet condition; OnQuickRaid then answers with a toast.
        SetShown(m_btnQuickRaid, m_schedule.round != nullptr);
        m_btnQuickRaid->SetMode(IsOpen() ? EUIDisplayState::Normal : EUIDisplayState::NonCondition);
    }

    void ShowDungeonButton()
    {
        // Goes before the early returns, so that a closed round also ends the key wait and no old
        // callback redraws the button.
        m_keyCountdown.Replace();
        if (!IsOpen())
            return m_btnDungeon.ShowClosed();
        const auto keys = FindLeagueKeys(*m_schedule.round, *m_model->userItemKeyData);
        if (!keys)
            return;
        m_btnDungeon.ShowKeys(*keys);
        StartRoutine([&] {
            // The label is passed along while no key is left. The callback runs this whole method
            // again, which reads the keys anew and starts the next wait.
            return AwaitLeagueKeys(
                keys->held < 1 ? m_btnDungeon.textKey : engine::Ref<engine::Label>(), [this] { ShowDungeonButton(); },
                m_keyCountdown.Token());
        });
    }

    void ShowCost() const { m_textTrophy->SetText(engine::Format("{0:N0}", m_model->commonCostState.Trophy)); }

    // A new season or round is told once: the next notice has forgotten it.
    void TellNews()
    {
        using Shared::EBossChallengeJoinState;
        if (m_schedule.state == EndToNextSeason || !Standing() ||
            Standing()->JoinState == EBossChallengeJoinState::None)
            return;
        // Holds the panel and not the screen, because the popup may call it later; the test covers
        // a panel that is gone by then.
        const auto stepOut = [panel = m_actorProfileUI] {
            if (panel)
                panel->SetMonsterBossChallengeAppearState();
        };
        // JoinRound opens the tier promotion; any other state that gets this far opens the season
        // alert.
        if (Standing()->JoinState == EBossChallengeJoinState::JoinRound)
            m_model->OpenBossChallengeTierPromotion(stepOut);
        else
            m_model->OpenBossChallengeSeasonAlert(stepOut);
        // The boss stands still behind the popup until stepOut lets him make his entrance.
        m_actorProfileUI->SetMonsterBossChallengeIdleState();
    }

    // What its buttons do

    void OnDungeon()
    {
        if (!IsOpen())
            return Refuse();
        // Counted again at the click, because the number on the button may be older than the last
        // change of keys.
        const auto keys = FindLeagueKeys(*m_schedule.round, *m_model->userItemKeyData);
        if (!keys)
            return;
        if (keys->held < 1)
            return m_model->PopupToastLocal("[UI_BOSSCHALLANGE_TOASTPOPUP_DAILY_COUNT_NOTI_TEXT]");
        const DungeonTable& stage = *keys->dungeon;
        // Forgotten here so that he steps out again when the player comes back from the stage.
        m_shownBoss.clear();
        m_model->OpenStageInfo(UserDungeonInfo::Opened(
            std::make_shared<UserDungeonData>(UserDungeonData::Open(stage.groupLevel, stage.stepLevel)), &stage,
            DungeonScheduleData::New(*m_schedule.round)));
    }

    void Refuse() const
    {
        // Meant for a league that is not open. The last text serves EndToNextSeason and whatever
        // state is not named before it, so a new state needs its own branch here.
        m_model->PopupToastLocal(m_schedule.state == CloseToRoundEnd ? "[UI_BOSSCHALLANGE_ROUND_CLOSE_NOTI_TEXT]"
                                 : m_schedule.state == CloseToSeasonEnd
                                     ? "[UI_BOSSCHALLANGE_ROUND_LAST_CLOSE_TIME_TEXT]"
                                 : m_schedule.state == EndToNextRound ? "[UI_BOSSCHALLANGE_ROUND_WAIT_NOTI_TEXT]"
                                                                      : "[UI_BOSSCHALLANGE_SEASON_WAIT_NOTI_TEXT]");
    }

    void OnQuickRaid()
    {
        if (!IsOpen())
            return m_model->PopupToastLocal("[UI_BOSSCHALLANGE_ROUND_CLOSE_NOTI_TEXT]");
        const auto& record = m_model->userBossChallengeRoundRecord;
        // Compared with the running round and not with the standing as in ShowRecord. A record of
        // round 2 does not allow a quick raid in round 3, and a round number that matches from
        // another season does not either.
        if (record && record->SeasonID == m_schedule.round->ID && record->RoundID == m_schedule.round->round)
            m_model->OpenBossChallengeQuickRaid();
        else
            m_model->PopupToastLocal("[UI_BOSSCHALLANGE_BATTLE_SKIP_EMPTY_RECORD_TEXT]");
    }

    // The guide

    bool IsAlways() const { return true; }
    bool HasTier() const { return Standing() && m_schedule.state != EndToNextSeason; }
    // Stricter than the showing of the buttons in ShowStanding: an open round without a standing
    // has the buttons but not their markers.
    bool HasRewards() const { return Standing() && (IsOpen() || m_schedule.state == CloseToRoundEnd); }

    // The player has done that step, and perhaps later ones: marks the next.
    void UpdateGuide(EContentsType doneStep)
    {
        // Progress is one number that only grows here. With 41 stored, doing step 43 saves 43 and
        // so passes over 42; doing step 40 saves nothing.
        std::int32_t done = m_model->GetBossChallengeGuideComplete();
        if (done < static_cast<std::int32_t>(doneStep)) {
            done = static_cast<std::int32_t>(doneStep);
            m_model->RegisterBossChallengeGuideComplete(done);
        }
        // Done apart from the loop because the step need not be in Guides, as with TryToSpin.
        m_model->UnRegisterContentsCellGuide(doneStep);
        for (const Guide& guide : Guides) {
            const auto& marker = this->*guide.marker;
            // The values of the steps have to follow one another, as the due one is exactly done +
            // 1. If that step cannot show yet, or is not in the table, no marker appears and the
            // guide waits without skipping ahead.
            const bool isDue = static_cast<std::int32_t>(guide.step) == done + 1 && (this->*guide.canShow)();
            SetShown(marker, isDue);
            if (isDue)
                m_model->RegisterContentsCellGuide(guide.step, PointerCellAt(marker->Object()));
            else
                m_model->UnRegisterContentsCellGuide(guide.step);
        }
    }

    engine::Ref<engine::Label> m_textSeason;
    engine::Ref<engine::Label> m_textRound;
    TierGroup m_tierGroup;
    engine::Ref<engine::SceneObject> m_goNoTier;
    engine::Ref<engine::Label> m_textRank;
    engine::Ref<engine::Label> m_textRecord;
    engine::Ref<engine::Label> m_textTrophy;
    // Its size decides how many of the top places are drawn.
    std::vector<engine::Ref<BossChallengeTopRankingSimpleSlotUI>> m_topRanks;
    engine::Ref<ActorProfileUI> m_actorProfileUI;
    DungeonButton m_btnDungeon;
    engine::Ref<OxButton> m_btnQuickRaid;
    engine::Ref<OxButton> m_btnShop;
    engine::Ref<OxButton> m_btnSeasonReward;
    engine::Ref<OxButton> m_btnRoundReward;
    engine::Ref<OxButton> m_btnRanking;
    engine::Ref<OxButton> m_btnTopRanking; // of the last season
    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnGuide;
    engine::Ref<OxButton> m_guideTier;
    engine::Ref<OxButton> m_guideRecord;
    engine::Ref<OxButton> m_guideDungeon;
    engine::Ref<OxButton> m_guideQuickRaid;
    engine::Ref<OxButton> m_guideSeasonReward;
    engine::Ref<OxButton> m_guideRanking;
    engine::Ref<OxButton> m_guideRoundReward;
    engine::Ref<OxButton> m_guideShop;

    LeagueSchedule m_schedule; // also of the last opening, which tells whether a round has begun since
    std::string m_shownBoss;   // his template
    // Kept apart from m_keyCountdown, so that redrawing the keys after a sweep does not stop the
    // season and round times.
    engine::CancellationSource m_countdowns;
    engine::CancellationSource m_keyCountdown;
};
ENGINE_RECORD(BossChallengeUI);

// The size must match the entries: a surplus one would have null pointers, which Bind follows.
// Steps are found by value, so the order of the rows does not matter. The dungeon row has no
// button because a pointer to a member of this class cannot reach the one inside m_btnDungeon; its
// marker just moves the guide on.
const std::array<BossChallengeUI::Guide, 8> BossChallengeUI::Guides{{
    {TouchBossChallengeTier, &BossChallengeUI::m_guideTier, nullptr, &BossChallengeUI::HasTier},
    {TouchBossChallengeTotalDamage, &BossChallengeUI::m_guideRecord, nullptr, &BossChallengeUI::IsAlways},
    {TouchOpenLobbyBossChallengeStageInfoUI, &BossChallengeUI::m_guideDungeon, nullptr, &BossChallengeUI::IsOpen},
    {TouchBossChallengeSweepPopupUI, &BossChallengeUI::m_guideQuickRaid, &BossChallengeUI::m_btnQuickRaid,
     &BossChallengeUI::IsOpen},
    {TouchBossChallengeSeasonReward, &BossChallengeUI::m_guideSeasonReward, &BossChallengeUI::m_btnSeasonReward,
     &BossChallengeUI::HasRewards},
    {TouchLobbyBossChallengeRanking, &BossChallengeUI::m_guideRanking, &BossChallengeUI::m_btnRanking,
     &BossChallengeUI::HasRewards},
    {TouchBossChallengeRoundReward, &BossChallengeUI::m_guideRoundReward, &BossChallengeUI::m_btnRoundReward,
     &BossChallengeUI::HasRewards},
    {TouchLobbyBossChallengeShopUI, &BossChallengeUI::m_guideShop, &BossChallengeUI::m_btnShop,
     &BossChallengeUI::IsAlways},
}};

ENGINE_DESCRIBE(BossChallengeUI, "Tarnwick.UI.BossChallengeUI")
{
    record.Base<UIBase>();
    // The schedule, the last boss and the two countdown sources are left out of these lists, as
    // they are the screen's own running state.
    ENGINE_MEMBERS(m_textSeason, m_textRound, m_tierGroup, m_goNoTier, m_textRank, m_textRecord, m_textTrophy,
                   m_topRanks, m_actorProfileUI, m_btnDungeon);
    ENGINE_MEMBERS(m_btnQuickRaid, m_btnShop, m_btnSeasonReward, m_btnRoundReward, m_btnRanking, m_btnTopRanking,
                   m_btnClose, m_btnGuide);
    ENGINE_MEMBERS(m_guideTier, m_guideRecord, m_guideDungeon, m_guideQuickRaid, m_guideSeasonReward, m_guideRanking,
                   m_guideRoundReward, m_guideShop);
}

}
