#pragma once

#include "engine/Event.h"
#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "resources/AtlasTarget.h"

#include <cstdint>
#include <string>
#include <vector>

namespace engine {

class DropDown;
class Label;
class Slider;

}

namespace app {

// Shows who the player is: name and level, possessions, the stage reached and the equipment worn.
class PlayerScreen : public engine::Component
{
private:
    ENGINE_DESCRIBES_PRIVATE(PlayerScreen);

    struct Line
    {
        Tarnwick::AtlasTarget atlas;
        std::string icon;
        std::string name;
        std::string value;
    };

    void OnCreated() override;
    void OnEnabled() override;
    void OnLanguageChosen(std::int32_t index);

    // Once per second, since some of it grows by itself.
    engine::Task<> KeepShowing();
    void Show();
    static std::vector<Line> Possessions();
    static std::vector<Line> Equipment();
    void ShowLines(engine::SceneObject& list, const std::vector<Line>& lines);

    engine::Ref<engine::Label> m_nickname;
    engine::Ref<engine::Label> m_level;
    engine::Ref<engine::Label> m_experience;
    engine::Ref<engine::Slider> m_progress;
    engine::Ref<engine::DropDown> m_language;
    engine::Ref<engine::SceneObject> m_possessions;
    engine::Ref<engine::SceneObject> m_equipment;
    engine::Ref<engine::SceneObject> m_line; // the inactive model of both lists' lines
    engine::Subscription m_languageSet;
    engine::Subscription m_ratioChanged;
};
ENGINE_RECORD(PlayerScreen);

}
