#include "battle/combat/passives/modules/SubTypeBase.h"

#include "engine/Log.h"
#include "engine/text/Format.h"

void SubTypeBase::Init(const Desc& desc)
{
    m_desc = desc;
    m_pause = false;
    m_isFirstFrame = true;
    m_lockCleanUp = false;
    m_isRunning = TakeData(BaseData());
    if (m_isRunning)
        return Start();
    // Only a record that was written without its class claims a kind that is not its own, the first.
    engine::Log::WarningOnce(
        engine::Format("{0}를 {1}로 변환할 수 없습니다.", "SubTypeModuleData+Base", "StatusUpData"));
}

void SubTypeBase::CustomUpdate(float deltaTime)
{
    if (m_isRunning && !m_pause && !std::exchange(m_isFirstFrame, false))
        Update(deltaTime);
}

void SubTypeBase::StackUp(std::uint8_t stack)
{
    if (m_isRunning && !m_pause)
        OnStackUp(stack);
}

void SubTypeBase::CleanUp()
{
    m_pause = false;
    m_subscriptions.clear();
    if (std::exchange(m_isRunning, false) && !m_lockCleanUp) {
        m_effects.Stop();
        CleanUpInternal();
    }
    m_effects.Forget();
}
