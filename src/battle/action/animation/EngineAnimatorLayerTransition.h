#pragma once

namespace engine {

class Animator;

}

namespace CorvexSDK::Legacy::Action::GameDesign {

// Moves the weight of one layer of an animator evenly to a new value. Its EngineAnimator steps it.
class EngineAnimatorLayerTransition
{
public:
    explicit EngineAnimatorLayerTransition(int layerIndex) : m_layerIndex(layerIndex) {}

    // At once for 0 seconds or less.
    void Start(engine::Animator& animator, float weight, float duration);
    void Update(engine::Animator& animator, float dt);

private:
    int m_layerIndex;
    float m_duration = 0; // seconds
    float m_remainTime = 0;
    float m_from = 0;
    float m_to = 0;
};

}
