/*
 * Shows the lives left in defence mode and plays lost lives one after another. CustomUpdate takes
 * the model's marks: TakeLosses queues new losses in m_waitingLosses, and ShowNextLoss shows one
 * per m_subLifeInterval, so m_shownLife may lag behind the model. ShowAtOnce empties the queue and
 * shows the true count. Init has to run first, as it sets the maximum and the interval.
 */
#include "battle/presentation/hud/widgets/DefenceLifeUI.h"

#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/director/LevelDesign.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "gamedesign/tuning/InGameConstants.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(DefenceLifeUI, "Tarnwick.UI.DefenceLifeUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_lifeCountText, m_heartImage, m_subLifeAnimations, m_monsterWarningInterval);
}

void DefenceLifeUI::Init(const MainUIModel& model, std::int32_t maxLife, float subLifeInterval)
{
    m_maxLife = maxLife;
    m_subLifeInterval = subLifeInterval;
    m_subLifeTimer = 0;
    // Starts as if the interval had passed, so the first loss can bring the warning at once.
    m_warningTimer = m_monsterWarningInterval;
    for (const engine::Ref<engine::ClipPlayer>& animation : m_subLifeAnimations)
        animation->Object().SetActive(false);
    ShowAtOnce(model);
}

std::int32_t DefenceLifeUI::RemainLife(const MainUIModel& model) const
{
    return std::max(0, m_maxLife - model.DefenceModeLifeCount);
}

void DefenceLifeUI::CustomUpdate(MainUIModel& model, float dt)
{
    m_warningTimer += dt;
    m_subLifeTimer += dt;
    // The timer also runs while nothing waits, so a loss after a quiet spell needn't wait out the
    // interval.
    if (m_waitingLosses > 0 && m_subLifeTimer >= m_subLifeInterval)
        ShowNextLoss();
    if (std::exchange(model.UpdateDefenceModeLifeCountImmediately, false))
        ShowAtOnce(model);
    else if (std::exchange(model.DefenseModeLifeCountDirty, false))
        TakeLosses(model);
}

void DefenceLifeUI::ShowAtOnce(const MainUIModel& model)
{
    m_prevLifeCount = model.DefenceModeLifeCount;
    m_waitingLosses = 0;
    ShowLives(RemainLife(model));
}

void DefenceLifeUI::TakeLosses(const MainUIModel& model)
{
    // With 10 lives, going from 8 to 12 losses queues min(12, 10) - 8 = 2; a later rise to 13
    // gives 10 - 12 and so 0.
    m_waitingLosses += std::max(0, std::min(model.DefenceModeLifeCount, m_maxLife) - m_prevLifeCount);
    m_prevLifeCount = model.DefenceModeLifeCount;
    if (m_warningTimer < m_monsterWarningInterval)
        return;
    m_warningTimer = 0;
    const GameLogicManager& logic = GameLogicHandler::Logic();
    logic.LevelDesign().AddSpeechBubble(logic.InGameConstants().defenceModeMonsterInWarningKey, logic.FindPlayer());
}

void DefenceLifeUI::ShowNextLoss()
{
    --m_waitingLosses;
    m_subLifeTimer = 0;
    ShowLives(std::max(0, m_shownLife - 1));
    if (m_subLifeAnimations.empty())
        return;
    // Takes the animations in turn, so that losses in quick succession can overlap on screen.
    engine::ClipPlayer& animation = *m_subLifeAnimations[m_nextAnimation++ % m_subLifeAnimations.size()];
    animation.GetComponent<engine::Label>()->SetText(std::string(SUB_LIFE_TEXT));
    animation.Object().SetSiblingIndex(SIZE_MAX);
    animation.Object().SetActive(true);
    animation.Play();
}

void DefenceLifeUI::ShowLives(std::int32_t lives)
{
    m_shownLife = lives;
    m_lifeCountText->SetText(engine::Format("{0}/{1}", lives, m_maxLife));
    m_heartImage->SetFillAmount(m_maxLife > 0 ? static_cast<float>(lives) / static_cast<float>(m_maxLife) : 0);
}

}
