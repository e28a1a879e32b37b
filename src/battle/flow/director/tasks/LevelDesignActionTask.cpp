#include "battle/flow/director/tasks/LevelDesignActionTask.h"

#include "battle/flow/clocks/EntityClock.h"
#include "battle/flow/director/LevelDesign.h"

namespace CorvexSDK::Legacy::Game::BT {

ENGINE_DESCRIBE(LevelDesignActionTask, "CorvexSDK.Legacy.Game.BT.LevelDesignActionTask")
{
    record.Base<engine::ActionTask>();
}

float LevelDesignActionTask::DeltaTime() const
{
    return m_levelDesign->Clock().DeltaTime();
}

void LevelDesignActionTask::OnExecute()
{
    m_levelDesign = &Agent<LevelDesign>();
    m_isFirstFrame = true;
    OnBegin();
}

void LevelDesignActionTask::OnUpdate()
{
    if (!std::exchange(m_isFirstFrame, false))
        OnCustomUpdate();
}

}
