/*
 * Plays the curtain's animations, picking the first one from the model at opening, and closes the
 * view once the running one has ended.
 */
#include "screens/core/LoadingUI.h"

#include <algorithm>

namespace Tarnwick::UI {

ENGINE_DESCRIBE(LoadingUI, "Tarnwick.UI.LoadingUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_directionAnimator);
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

// All three run evenly between open and closed.
void LoadingUI::Play(std::string_view state)
{
    // The normalized time can run past 1 after the end, and 1 - played must not become negative.
    const float played = std::min(m_directionAnimator->NormalizedTime(), 1.0f);
    // A change of direction mirrors the progress: an opening stopped at 0.3 lets the closing begin
    // at 0.7. In the same direction the share is kept.
    const bool turns = (m_directionAnimator->StateName() == ClipNameEnding) != (state == ClipNameEnding);
    m_directionAnimator->Play(state, 0, turns ? 1 - played : played);
}

void LoadingUI::ReserveClose()
{
    StartRoutine([this] { return CloseAfterAnimation(); });
}

engine::Task<> LoadingUI::CloseAfterAnimation()
{
    co_await engine::Until([this] { return m_directionAnimator->NormalizedTime() >= 1; }, OpeningToken());
    Close();
}

}
