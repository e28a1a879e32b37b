#pragma once

#include "engine/graph/GraphTask.h"

class Actor;

namespace CorvexSDK::Legacy::Game::BT {

// An action of an actor's graph. The update that starts it is left out: OnCustomUpdate begins one step later.
class ActorActionTask : public engine::ActionTask
{
protected:
    // An override calls it first.
    void OnInit() override;
    virtual void OnBegin() {}
    virtual void OnCustomUpdate() {}

    // Of the actor's clock, in seconds.
    float DeltaTime() const;

    Actor* m_baseActor = nullptr;

private:
    void OnExecute() final;
    void OnUpdate() final;

    bool m_isFirstFrame = false;
};
ENGINE_RECORD(ActorActionTask);

}
