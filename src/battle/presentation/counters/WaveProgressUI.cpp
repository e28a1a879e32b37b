/*
 * Set fills the wave banner from a description and starts it; CustomUpdate then runs it on three
 * optional timers, where an unset one is not running. The gauge timer fills the slider and on
 * arrival starts the effect, whose own timer hides it again. The description timer starts with Set
 * and closes the whole banner, whatever the other two are doing. The layout components are enabled
 * just while Set changes the content.
 */
#include "battle/presentation/counters/WaveProgressUI.h"

#include "battle/presentation/counters/ImageListHolder.h"
#include "battle/presentation/counters/WaveMarkUI.h"
#include "engine/Log.h"
#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/CameraImage.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/SizeFitter.h"
#include "engine/ui/Slider.h"
#include "engine/world/Camera.h"
#include "engine/world/ParticleSystem.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(WaveProgressUI::Pop, "Tarnwick.UI.WaveProgressUI+Pop")
{
    ENGINE_MEMBERS(scale, growTime, shrinkTime);
}

ENGINE_DESCRIBE(WaveProgressUI, "Tarnwick.UI.WaveProgressUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_waveMarkUIArray, WaveHolders, m_gauge, m_gaugeObject, m_normalDesc, m_bossDesc, m_normalDescText,
                   m_bossDescText, m_ellipsis, m_bar1, m_bar2, m_pin, m_icon1, m_icon2, m_stepText);
    ENGINE_MEMBERS(m_effectImage, m_effectCamera, m_animators, m_layoutGroup, m_sizeFitter, m_disabledIconColor,
                   m_sliderRange, m_gaugeDuration, m_effectDuration, m_pinPop, m_iconPop, m_textPop);
}

namespace {

constexpr std::int32_t StepsWithoutEllipsis = 4;
constexpr engine::Vector2Int EffectImageSize{256, 256};

// True in the step in which a running timer reaches the duration, which stops it.
bool RunsOut(std::optional<float>& timer, float dt, float duration)
{
    if (!timer || (*timer += dt) < duration)
        return false;
    timer.reset();
    return true;
}

}

void WaveProgressUI::Set(WaveProgressDesc desc)
{
    // Refused before anything changes, so a banner already showing goes on. The code below indexes
    // the marks by the number of entries.
    if (desc.WaveMarkUIInfoArray.size() > m_waveMarkUIArray.size())
        return engine::Log::Error("표시할 수 있는 웨이브 슬롯의 갯수보다 많은 데이터가 입력되었습니다.");
    m_desc = std::move(desc);
    Close(); // so that its animations start anew
    Open();
    EnableLayout(true);
    ShowMarks();
    ShowBars();
    StartGauge();
    ShowDescription();
    // Has to follow Close, which clears all three timers.
    m_descTimer = 0;
    // Comes after the texts and active states are set, so that the layout is computed from them,
    // and before the layout is switched off.
    engine::Layout::RebuildNow(m_layoutGroup->GetRect());
    EnableLayout(false);
}

void WaveProgressUI::CustomUpdate(float dt)
{
    if (!m_isOpen)
        return;
    for (const engine::Ref<engine::Animator>& animator : m_animators) {
        if (animator->Object().IsActiveInHierarchy())
            animator->Step(dt);
    }
    // RunsOut clears the timer, so the final value is set here and the other branch handles a
    // gauge still running: 0.5 seconds of 2 give 0.25.
    if (RunsOut(m_gaugeTimer, dt, m_gaugeDuration)) {
        m_gauge->SetValue(1);
        StartEffect();
    } else if (m_gaugeTimer) {
        m_gauge->SetValue(*m_gaugeTimer / m_gaugeDuration);
    }
    if (RunsOut(m_effectTimer, dt, m_effectDuration))
        ShowEffect(false);
    if (RunsOut(m_descTimer, dt, static_cast<float>(m_desc.DescDuration)))
        Close();
}

void WaveProgressUI::Open()
{
    m_isOpen = true;
    Object().SetActive(true);
    for (const engine::Ref<engine::Animator>& animator : m_animators) {
        // The animators are off as components and stepped by hand, so they follow the dt given to
        // CustomUpdate.
        animator->SetEnabled(false);
        animator->Step(0);
    }
}

void WaveProgressUI::Close()
{
    m_isOpen = false;
    m_gaugeTimer = m_effectTimer = m_descTimer = std::nullopt;
    ShowEffect(false);
    Object().SetActive(false);
}

void WaveProgressUI::SetActiveProgressGauge(bool active)
{
    m_gaugeObject->SetActive(active);
}

void WaveProgressUI::PreparePops()
{
    // The rest scale is read from the targets, so this must happen once, before any pop runs. Read
    // in mid-pop, an enlarged scale would become the size to return to.
    if (std::exchange(m_arePopsPrepared, true))
        return;
    const auto pop = [](engine::Transform& target, const Pop& values) {
        const engine::Vector3 rest = target.LocalScale();
        return engine::Tweens::Scale(target, rest * values.scale, values.growTime)
            .Then(engine::Tweens::Scale(target, rest, values.shrinkTime));
    };
    // The first wave pops the pin and the first icon; arrival pops the pin, the second icon and
    // the step text together.
    m_startPop = engine::Sequence().Then(pop(*m_pin, m_pinPop)).With(pop(*m_icon1, m_iconPop)).Prepare();
    m_arrivalPop = engine::Sequence()
                       .Then(pop(*m_pin, m_pinPop))
                       .With(pop(*m_icon2, m_iconPop))
                       .With(pop(*m_stepText, m_textPop))
                       .Prepare();
}

void WaveProgressUI::ShowMarks()
{
    const std::vector<WaveMarkUIInfo>& entries = m_desc.WaveMarkUIInfoArray;
    const WaveMarkUIInfo lastStep{m_desc.LastStep, m_desc.LastStepIconName};
    for (std::size_t index = 0; index < m_waveMarkUIArray.size(); ++index) {
        const WaveMarkUI& mark = *m_waveMarkUIArray[index];
        mark.Object().SetActive(index < entries.size());
        if (index >= entries.size())
            continue;
        // If the entries fill every mark, the last mark shows the stage's final step instead of
        // its entry. With four marks, entries 3 to 6 and a LastStep of 10, they read 3, 4, 5 and
        // 10.
        const WaveMarkUIInfo& step = index + 1 == m_waveMarkUIArray.size() ? lastStep : entries[index];
        mark.m_stepText->SetText(std::to_string(step.index));
        // There may be fewer holders than marks; a mark without one still gets its number.
        if (index < WaveHolders.size())
            WaveHolders[index]->Set(step.progressIcon);
        if (index == 0)
            mark.m_monsterTypeImage->SetColor(m_desc.IsFirstWave ? engine::Color::White() : m_disabledIconColor);
    }
}

void WaveProgressUI::ShowBars()
{
    const std::vector<WaveMarkUIInfo>& entries = m_desc.WaveMarkUIInfoArray;
    // An earlier Set may have hidden a bar, so all are shown before the exceptions are made.
    for (const engine::Ref<WaveMarkUI>& mark : m_waveMarkUIArray)
        mark->ShowBar(true);
    // From step 3, a LastStep of 6 is 3 away and needs no ellipsis, while 7 is 4 away and gets
    // one. Without it, three entries leave the third mark's bar hidden, since no mark follows.
    const bool skipsSteps = !entries.empty() && m_desc.LastStep - entries.front().index >= StepsWithoutEllipsis;
    m_ellipsis->SetActive(skipsSteps);
    if (skipsSteps)
        m_bar2->SetActive(false);
    else if (!entries.empty() && std::ssize(entries) < StepsWithoutEllipsis)
        m_waveMarkUIArray[entries.size() - 1]->ShowBar(false);
    m_bar1->SetActive(entries.size() != 1);
}

void WaveProgressUI::ShowDescription()
{
    const bool isShown = !m_desc.Description.empty();
    // Elite steps share the boss panel. Both labels get the text, but at most one panel is active.
    const bool isBoss =
        m_desc.CurrentStepIconName == "icon_ingame_wave_boss" || m_desc.CurrentStepIconName == "icon_ingame_wave_elite";
    m_normalDesc->SetActive(isShown && !isBoss);
    m_bossDesc->SetActive(isShown && isBoss);
    for (engine::Label* text : {m_normalDescText.Get(), m_bossDescText.Get()}) {
        text->Object().SetActive(isShown);
        text->SetText(m_desc.Description);
    }
}

void WaveProgressUI::StartGauge()
{
    PreparePops();
    m_gauge->SetRange(0, m_sliderRange);
    m_gauge->SetValue(0);
    // The first wave has no earlier step to come from: its gauge stays at 0, so neither the effect
    // nor SetWaveText follows.
    if (m_desc.IsFirstWave)
        m_startPop.Restart();
    else
        m_gaugeTimer = 0;
}

void WaveProgressUI::StartEffect()
{
    m_arrivalPop.Restart();
    if (m_desc.SetWaveText)
        m_desc.SetWaveText();
    // The off-screen image is made at the first arrival and reused by later ones.
    if (!m_effectCamera->Target())
        m_effectCamera->SetTarget(std::make_shared<engine::OffScreenImage>(EffectImageSize));
    m_effectImage->SetImage(m_effectCamera->Target());
    ShowEffect(true);
    engine::LayoutRect& rect = m_effectImage->GetRect();
    rect.SetAnchoredPosition({0, rect.AnchoredPosition().y});
    engine::ParticleSystem::PlayAll(m_effectCamera->Object());
    // CustomUpdate checks this timer right after the gauge, so the step that starts the effect
    // already counts toward its duration.
    m_effectTimer = 0;
}

void WaveProgressUI::ShowEffect(bool isShown)
{
    m_effectImage->Object().SetActive(isShown);
    m_effectCamera->Object().SetActive(isShown);
}

void WaveProgressUI::EnableLayout(bool isEnabled)
{
    m_layoutGroup->SetEnabled(isEnabled);
    m_sizeFitter->SetEnabled(isEnabled);
}

}
