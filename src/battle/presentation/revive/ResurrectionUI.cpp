/*
 * Runs the offer to revive: one kind of revival is shown, and a countdown beside it ends the
 * battle as lost. Opening picks the kind from the counts in the model, then starts the countdown.
 * The revival buttons call the model's actions, while the close button, the end of the countdown
 * and an opening without an offer all meet in Fail.
 */
#include "battle/presentation/revive/ResurrectionUI.h"

#include "battle/flow/hub/GameLogicDesc.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/flow/mode/IInGameManager.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "user/convert/StringConvert.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ResurrectionUI::ButtonGroup, "Tarnwick.UI.ResurrectionUI+ButtonGroup")
{
    ENGINE_MEMBERS(m_btn, m_countText);
}

ENGINE_DESCRIBE(ResurrectionUI, "Tarnwick.UI.ResurrectionUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_countdownText, m_btnClose, m_countdownTime, m_buttonGroupStatus, m_buttonGroupGem,
                   m_buttonGroupAds);
}

std::shared_ptr<ResurrectionUIModel> ResurrectionUIModel::OfBattle()
{
    // Makes an action for one type. The battle mode is looked up when the button is pressed, not
    // when the model is built.
    const auto by = [](EResurrectionType type) {
        return [type] { GameLogicHandler::Logic().LogicDesc().inGameManager->Resurrect(type); };
    };
    auto model = std::make_shared<ResurrectionUIModel>();
    model->resurrectionData = GameLogicHandler::Logic().Cache().GetResurrectionData();
    model->TryResurrectStatus = by(EResurrectionType::Status);
    model->TryResurrectGem = by(EResurrectionType::Gem);
    model->TryResurrectAds = by(EResurrectionType::AD);
    model->OnCompleteDungeon = [](bool isVictory) { GameLogicHandler::Logic().OnCompleteDungeon(isVictory); };
    return model;
}

void ResurrectionUI::Bind()
{
    On(m_buttonGroupStatus.m_btn->Clicked(), &ResurrectionUIModel::TryResurrectStatus);
    On(m_buttonGroupGem.m_btn->Clicked(), &ResurrectionUIModel::TryResurrectGem);
    On(m_buttonGroupAds.m_btn->Clicked(), &ResurrectionUIModel::TryResurrectAds);
    On(m_btnClose->Clicked(), &ResurrectionUI::Fail);
}

void ResurrectionUI::InitOpenState()
{
    GameLogicHandler::Logic().isOpendPopup = true;
    // With nothing to offer the screen would have no way back to show, so it counts as a refusal
    // and no countdown starts.
    if (!TryShowOffer()) {
        engine::Log::Error("부활 가능 횟수가 유효하지 않습니다.");
        Fail();
        return;
    }
    StartRoutine([this] { return CountDown(OpeningToken()); });
}

bool ResurrectionUI::TryShowOffer() const
{
    struct Kind
    {
        const ButtonGroup& group;
        std::int32_t count, maxCount, bonus;
    };
    const BattleCache::ResurrectionData& left = m_model->resurrectionData;
    const Kind kinds[] = {{m_buttonGroupStatus, left.statusCount, left.statusMaxCount, left.statusAddCount},
                          {m_buttonGroupGem, left.gemCount, left.gemMaxCount, 0},
                          {m_buttonGroupAds, left.adsCount, left.adsMaxCount, 0}};
    bool hasOffer = false;
    for (const Kind& kind : kinds) {
        // The order of the list is the priority. With no status revival left, 2 of 3 by gem and 1
        // of 1 by ad, the gem button shows 2/3 and the ad button stays hidden. A negative maximum
        // rules a kind out whatever its count.
        const bool isOffered = !hasOffer && kind.maxCount >= 0 && kind.count > 0;
        kind.group.SetActive(isOffered);
        if (isOffered)
            kind.group.m_countText->SetText(engine::Format("{0}/{1}", kind.count, kind.maxCount) +
                                            StringConvert::BuildBuffText(kind.bonus));
        hasOffer |= isOffered;
    }
    return hasOffer;
}

engine::Task<> ResurrectionUI::CountDown(engine::CancellationToken opening)
{
    // Lowered before it is shown: a time of 5 shows 4, 3, 2, 1, 0, each for a second, so Fail
    // comes after five seconds. A time of 0 fails at once.
    for (std::int32_t seconds = m_countdownTime; seconds > 0;) {
        m_countdownText->SetText(std::to_string(--seconds));
        co_await engine::Seconds(1, opening);
    }
    Fail();
}

void ResurrectionUI::Fail()
{
    // The copy keeps the model, and with it the running function, alive if completing the dungeon
    // makes this view release its own.
    const std::shared_ptr<ResurrectionUIModel> model = m_model;
    model->OnCompleteDungeon(false);
    Close();
}

}
