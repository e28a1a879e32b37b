#include "lobby/home/LoadingUI.h"

#include "engine/Clock.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(LoadingUI, "Tarnwick.UI.LoadingUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_curtain, m_openingShort, m_opening, m_closing);
}

void LoadingUI::InitClear()
{
    switch (m_model != nullptr ? m_model->LoadingType : ELoadingType::OpeningShort) {
    case ELoadingType::OpeningShort:
        return PlayOpeningShort();
    case ELoadingType::Opening:
        return PlayOpening();
    case ELoadingType::Ending:
        return PlayEnding();
    }
}

void LoadingUI::ReserveClose()
{
    StartRoutine([this] { return CloseAfterAnimation(); });
}

engine::Task<> LoadingUI::CloseAfterAnimation()
{
    co_await engine::Until([this] { return !m_animation.IsRunning(); });
    Close();
}

void LoadingUI::Play(const engine::Curve& opacity)
{
    StopRoutine(m_animation);
    m_animation = StartRoutine([this, &opacity] { return Animate(opacity); });
}

engine::Task<> LoadingUI::Animate(const engine::Curve& opacity)
{
    const float end = opacity.keys.empty() ? 0 : opacity.keys.back().time;
    for (float time = 0; time < end; time += static_cast<float>(engine::Time::UnscaledDelta())) {
        m_curtain->SetAlpha(opacity.Evaluate(time));
        co_await engine::NextFrame();
    }
    m_curtain->SetAlpha(opacity.Evaluate(end));
}

}
