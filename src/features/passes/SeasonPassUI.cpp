/*
 * Shows the season's passes, one at a time under its tab, and keeps the screen current as time
 * passes. Draw is the centre: opening, a tab click, changed offers and a pass that begins, closes
 * or ends all lead to it. It settles the focused pass, restarts the waits and hands the pass to
 * the embedded view. FocusPassID in the model carries the choice from one drawing to the next.
 */
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "features/events/core/EventPeriod.h"
#include "features/passes/SeasonPassUIModel.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/EmbeddedViewBase.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/state/IUserHandler.h"

#include <algorithm>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

// Reads the passes first, so that the redraw shows the new state. ForceUpdate is set only when the
// view opens, hence the check.
void SeasonPassUIModel::OnOffersChanged(const IUserHandler& player)
{
    Read(player);
    CallIfSet(ForceUpdate);
}

// The passes of the season, one tab each. The tabs fill the last places.
class SeasonPassUI : public ScreenView<SeasonPassUIModel>
{
public:
    struct BattlePassTab
    {
        engine::Ref<OxButton> btn;
        engine::Ref<engine::SceneObject> goOn; // it is shown
        engine::Ref<engine::Image> imageIcon;
        engine::Ref<engine::Label> textTab;
        engine::Ref<engine::SceneObject> redDot;
    };

private:
    ENGINE_DESCRIBES_PRIVATE(SeasonPassUI);

    void Bind() override
    {
        On(m_btnBack->Clicked(), &SeasonPassUIModel::TryClose);
        for (std::size_t place = 0; place < m_passTabs.size(); ++place)
            On(m_passTabs[place].btn->Clicked(), [this, place] { OnPassTab(place); });
    }

    void InitOpenState() override
    {
        // Set before anything is drawn, so that later changes of the model can redraw the screen.
        m_model->ForceUpdate = [this] { Draw(); };
        m_model->OnRunExperienceContents();
        m_model->ShowBars();
        Draw();
    }

    // Closes the embedded view and ends the waits, which would otherwise go on using the model.
    void ReleaseModel() override
    {
        m_pass->Close();
        m_waits.Cancel();
    }

    // Without a pass the screen is closed already when this ends.
    void Draw()
    {
        if (m_model->Passes.empty())
            return m_model->TryClose();
        const BattlePassState& focus = Focused();
        const BattlePassTable& row = *focus.info.PassTable;
        // Written back because Focused may have fallen back to the first pass; ShowTabs compares
        // against this ID and so must run later.
        m_model->FocusPassID = focus.info.PassID;
        m_textPassTitle->SetText(Translated(row.titleName));
        SetIcon(m_imagePassBg, AtlasTarget::OutGameBattlePass, row.imageName);
        ShowTabs();
        // Must come before the two routines, which take their tokens from it.
        m_waits.Replace();
        StartRoutine([&] { return ShowTimeLeft({focus.info.CloseTime, focus.info.EndTime}, m_waits.Token()); });
        StartRoutine([this] { return CallWhenPast(NextChange(), [this] { BeginAnew(); }, m_waits.Token()); });
        m_model->Focus->pass = focus;
        m_pass->Open(m_model->Focus);
    }

    // A pass begins anew with each month until it closes. Its new points come with the answer.
    engine::Task<> ShowTimeLeft(EventPeriod period, engine::CancellationToken token)
    {
        for (;;) {
            // A pass seen in January that closes in mid-March counts down to the resets that end
            // January and February, asking for news after each, and then to its own close and end.
            const engine::DateTime monthEnd = DateTimeHelper::NextMonthlyResetTime();
            if (period.CloseTime <= monthEnd)
                break;
            co_await CountDownPeriod({monthEnd, monthEnd}, PassPhrases, m_textRemainTime, token);
            m_model->NoticeAfterResetTime();
        }
        co_await CountDownPeriod(period, PassPhrases, m_textRemainTime, token);
    }

    const BattlePassState& Focused() const
    {
        // An ID that is not in the list, such as the 0 set by BeginAnew, falls back to the first
        // pass. The list must not be empty, and the reference holds only until Passes is replaced.
        const auto focus = std::ranges::find(m_model->Passes, m_model->FocusPassID,
                                             [](const BattlePassState& pass) { return pass.info.PassID; });
        return focus != m_model->Passes.end() ? *focus : m_model->Passes.front();
    }

    // A pass begins, closes or ends.
    engine::DateTime NextChange() const
    {
        // One reading of the clock serves both the check and the sum. With passes that change in 2
        // and 5 hours, the result is 2 hours from now. An empty list has no minimum; Draw returns
        // before it gets here with one.
        const engine::DateTime now = DateTimeHelper::Now();
        const auto change = [now](const BattlePassState& pass) { return now + pass.info.CheckTimeValid(now).second; };
        return std::ranges::min(m_model->Passes | std::views::transform(change));
    }

    // Fetches the list again, since a pass may have joined or left it, and goes back to the first
    // one. If none is left, Draw closes the screen.
    void BeginAnew()
    {
        m_pass->Close();
        m_model->FocusPassID = 0;
        m_model->Passes = m_model->GetSeasonPasses();
        Draw();
    }

    // Of the first pass.
    std::size_t FirstPlace() const { return m_passTabs.size() - std::min(m_passTabs.size(), m_model->Passes.size()); }

    void ShowTabs() const
    {
        // With 4 tabs and 3 passes the first place is 1: tab 0 is hidden, and tabs 1 to 3 show
        // passes 0 to 2. Passes beyond the number of tabs get none.
        const std::size_t first = FirstPlace();
        for (std::size_t place = 0; place < m_passTabs.size(); ++place) {
            const BattlePassTab& tab = m_passTabs[place];
            tab.btn->Object().SetActive(place >= first);
            if (place < first)
                continue;
            const auto& [info, user] = m_model->Passes[place - first];
            SetShown(tab.goOn, info.PassID == m_model->FocusPassID);
            SetIcon(tab.imageIcon, AtlasTarget::OutGameBattlePass, info.PassTable->tabImageName);
            tab.textTab->SetText(Translated(info.PassTable->tapName));
            SetShown(tab.redDot, info.CheckAnyCanReward(user));
        }
    }

    void OnPassTab(std::size_t place)
    {
        // Reverses the shift made in ShowTabs. Tabs before the first place are inactive, so the
        // subtraction does not go below zero.
        const std::int32_t passID = m_model->Passes[place - FirstPlace()].info.PassID;
        // A click on the shown tab would only restart the waits and reopen the same pass.
        if (passID == m_model->FocusPassID)
            return;
        m_model->FocusPassID = passID;
        Draw();
    }

    engine::Ref<OxButton> m_btnBack;
    engine::Ref<engine::Label> m_textPassTitle;
    engine::Ref<engine::Image> m_imagePassBg;
    engine::Ref<engine::Label> m_textRemainTime;
    engine::Ref<EmbeddedViewBase> m_pass;
    std::vector<BattlePassTab> m_passTabs;

    // Made by the view itself, so it is not among the members described below.
    engine::CancellationSource m_waits;
};
ENGINE_RECORD(SeasonPassUI);
ENGINE_RECORD(SeasonPassUI::BattlePassTab);

ENGINE_DESCRIBE(SeasonPassUI::BattlePassTab, "Tarnwick.UI.SeasonPassUI+BattlePassTab")
{
    ENGINE_MEMBERS(btn, goOn, imageIcon, textTab, redDot);
}

ENGINE_DESCRIBE(SeasonPassUI, "Tarnwick.UI.SeasonPassUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnBack, m_textPassTitle, m_imagePassBg, m_textRemainTime, m_pass, m_passTabs);
}

}
