/*
 * Works out whether the light is active from a base setting and two counts of requests, and
 * applies it after each change. The state is shared, so a request can end after its MainLight is
 * gone.
 */
#include "battle/flow/hub/MainLight.h"

#include "engine/scene/SceneObject.h"
#include "engine/world/Light.h"

MainLight::MainLight(engine::Light* light) : m_state(std::make_shared<State>())
{
    m_state->light = light;
    if (light != nullptr)
        m_state->isOn = light->Object().IsActive();
}

engine::Light* MainLight::Get() const
{
    return m_state->light.Get();
}

void MainLight::Switch(bool isOn)
{
    m_state->isOn = isOn;
    m_state->Apply();
}

MainLight::Request MainLight::Count(std::int32_t State::* requests)
{
    ++((*m_state).*requests);
    m_state->Apply();
    // The deleter frees nothing: it withdraws the request when its last copy goes.
    return {m_state.get(), [state = m_state, requests](const State*) {
                --((*state).*requests);
                state->Apply();
            }};
}

void MainLight::State::Apply() const
{
    // With one request on and two off the light is on; once the first ends, it goes off.
    if (light)
        light->Object().SetActive(on > 0 || (isOn && off == 0));
}
