#include "lobby/home/LoadingUI.h"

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
