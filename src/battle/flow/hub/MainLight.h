#pragma once

#include "engine/Ref.h"

#include <cstdint>
#include <memory>

namespace engine {
class Light;
}

// The scene's main light, which several screens and cut scenes switch at the same time.
class MainLight
{
public:
    // Stands for as long as it is kept.
    using Request = std::shared_ptr<const void>;

    // The scene may have none.
    explicit MainLight(engine::Light* light);

    engine::Light* Get() const;
    // How it is while nobody asks for anything else.
    void Switch(bool isOn);
    [[nodiscard]] Request KeepOff() { return Count(&State::off); }
    // Goes before those who keep it off.
    [[nodiscard]] Request KeepOn() { return Count(&State::on); }

private:
    struct State
    {
        void Apply() const;

        engine::Ref<engine::Light> light;
        bool isOn = true;
        std::int32_t on = 0; // requests
        std::int32_t off = 0;
    };

    Request Count(std::int32_t State::* requests);

    std::shared_ptr<State> m_state; // the requests may outlive the hub
};
