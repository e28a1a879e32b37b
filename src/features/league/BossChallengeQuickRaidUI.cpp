/*
 * Shows the popup that spends league keys on a quick raid of the running boss round. Opening draws
 * the player's earlier record and the key count, and starts a wait for the end of the round. The
 * raid's result and the end of a key wait both lead back to UpdateButton, which starts the next
 * wait. Round and keys are looked up again at each use, so a click on OK goes by the present state
 * and not by what was drawn.
 */
#include "engine/Log.h"
#include "engine/scene/ComponentRegister.h"
#include "engine/text/Format.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "features/league/LeagueKeys.h"
#include "features/league/LeaguePopupModels.h"
#include "gamedesign/tables/BossChallengeModeTable.h"
#include "gamedesign/tables/ItemKeyTable.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/OxButton.h"
#include "user/convert/StringConvert.h"
#include "user/rules/ClockWait.h"
#include "user/rules/DateTimeHelper.h"
#include "user/rules/Design.h"
#include "user/state/IUserCacheReader.h"
#include "user/state/IUserHandler.h"

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

void BossChallengeQuickRaidUIModel::Read(const IUserHandler& player)
{
    userItemKeyData = player.User()->GetKeyItemList();
    userBossChallengeRoundRecordData = player.User()->GetBossChallengeRoundRecord();
}

// It closes when the round does.
class BossChallengeQuickRaidUI : public ScreenView<BossChallengeQuickRaidUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(BossChallengeQuickRaidUI);

    void Bind() override
    {
        On(m_btnDimmed->Clicked(), &BossChallengeQuickRaidUIModel::TryClose);
        On(m_btnClose->Clicked(), &BossChallengeQuickRaidUIModel::TryClose);
        On(m_btnNo->Clicked(), &BossChallengeQuickRaidUIModel::TryClose);
        On(m_btnOk->Clicked(), &BossChallengeQuickRaidUI::OnOk);
    }

    void InitOpenState() override
    {
        m_model->ResultSweepBossChallenge = [this] { UpdateViews(); };
        UpdateViews();
        StartRoutine([this] { return ReserveClose(OpeningToken()); });
    }

    // Ends the key wait, which would otherwise call UpdateButton on a model that has been let go.
    void ReleaseModel() override { m_resetToken.Replace(); }

    static const BossChallengeModeTable* RunningRound()
    {
        const BossChallengeModeTable* round = nullptr;
        // Outside a running round this logs an error, so callers have to test the result for null
        // before using it.
        if (!Design().TryFindBossChallengeNowSeasonRound(round))
            engine::Log::Error("시즌 진행 중이 아닙니다.");
        return round;
    }

    void UpdateViews()
    {
        const auto& record = m_model->userBossChallengeRoundRecordData;
        m_textPrevRecord->SetText(record ? StringConvert::BuildSIPrefix(record->Record) : "");
        UpdateButton();
    }

    void UpdateButton()
    {
        // Replaced first, so that the wait of an earlier call cannot go on beside the one started
        // below.
        m_resetToken.Replace();
        const BossChallengeModeTable* round = RunningRound();
        const auto keys = round != nullptr ? FindLeagueKeys(*round, *m_model->userItemKeyData) : std::nullopt;
        // Without a round or its keys, the icon, count and button mode stay as they were, and no
        // new wait begins.
        if (!keys)
            return;
        SetIcon(m_imgIcon, AtlasTarget::CurrencyIcon, keys->key->icon);
        m_btnOk->SetMode(keys->IsEnough() ? EUIDisplayState::Normal : EUIDisplayState::Disable);
        m_textKey->SetText(engine::Format("{0}/{1}", keys->held, keys->key->resetKeyCount));
        // The outer lambda refers to the local keys, so it has to run before this method returns.
        // The label goes along while keys are short; with enough of them an empty reference is
        // passed.
        StartRoutine([&] {
            return AwaitLeagueKeys(
                keys->IsEnough() ? engine::Ref<engine::Label>() : m_textKey, [this] { UpdateButton(); },
                m_resetToken.Token());
        });
    }

    void OnOk()
    {
        const auto& record = m_model->userBossChallengeRoundRecordData;
        const BossChallengeModeTable* round = nullptr;
        // The record has to be of the round that runs now. With a record of season 4, round 2, a
        // click during round 3 of that season does nothing.
        if (!record || !Design().TryFindBossChallengeNowSeasonRound(round) || record->SeasonID != round->ID ||
            record->RoundID != round->round)
            return;
        const auto keys = FindLeagueKeys(*round, *m_model->userItemKeyData);
        if (!keys)
            return;
        if (keys->IsEnough())
            m_model->TryBossChallengeQuickRaid(round->roundByDungeonID);
        else
            m_model->PopupToastLocal("[UI_BOSSCHALLANGE_TOASTPOPUP_DAILY_COUNT_NOTI_TEXT]");
    }

    engine::Task<> ReserveClose(engine::CancellationToken token)
    {
        const BossChallengeModeTable* round = RunningRound();
        // A round that is already past its closing time gets neither the notice nor the closing.
        if (round == nullptr || round->closeTime < DateTimeHelper::Now())
            co_return;
        // The round found at opening sets the time; it is not looked up again after the wait.
        co_await UntilPast(round->closeTime, token);
        m_model->PopupOnlyOk(Translated("[UI_POPUP_NOTI_NAME_TEXT]"),
                             Translated("[UI_BOSSCHALLANGE_ROUND_CLOSE_NOTI_TEXT]"), {}, {}, ETextViewType::Normal);
        m_model->TryClose();
    }

    engine::Ref<OxButton> m_btnDimmed;
    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnNo;
    engine::Ref<OxButton> m_btnOk;
    engine::Ref<engine::Label> m_textPrevRecord;
    engine::Ref<engine::Label> m_textKey;
    engine::Ref<engine::Image> m_imgIcon;

    engine::CancellationSource m_resetToken;
};
ENGINE_RECORD(BossChallengeQuickRaidUI);

ENGINE_DESCRIBE(BossChallengeQuickRaidUI, "Tarnwick.UI.BossChallengeQuickRaidUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnDimmed, m_btnClose, m_btnNo, m_btnOk, m_textPrevRecord, m_textKey, m_imgIcon);
}

}
