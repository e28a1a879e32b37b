#pragma once

#include "engine/graph/GraphTask.h"

class LevelDesign;

namespace CorvexSDK::Legacy::Game::BT {

// An action of the stage's graph. The update that starts it is left out: OnCustomUpdate begins one step later.
class LevelDesignActionTask : public engine::ActionTask
{
protected:
    virtual void OnBegin() {}
    virtual void OnCustomUpdate() {}

    // Of the stage's clock, in seconds.
    float DeltaTime() const;

    LevelDesign* m_levelDesign = nullptr; // from its start on

private:
    void OnExecute() final;
    void OnUpdate() final;

    bool m_isFirstFrame = false;
};
ENGINE_RECORD(LevelDesignActionTask);

}
