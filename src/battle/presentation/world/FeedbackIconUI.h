#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"

#include <functional>
#include <optional>
#include <vector>

class Actor;
struct ModuleTable;
namespace engine {
class Animator;
class Image;
class Label;
}
namespace Script::UI {
class ModuleHolder;
}

namespace Tarnwick::UI {

// Pops up over an actor that has gained a module: its icon and level. EntityUI steps it, and returns it to its pool.
class FeedbackIconUI : public engine::Component
{
public:
    struct FeedbackIconModel
    {
        engine::Ref<Actor> Owner;
        const ModuleTable* Module = nullptr; // null: it shows what is authored
        float Duration = 0;                  // seconds
        std::function<bool()> IsHideMethod;  // true ends it early
        std::function<void(FeedbackIconUI&)> OnCleanUp;
    };

    // One mark for each level that a module has, and one for each that it has reached.
    struct LevelGroup
    {
        std::vector<engine::Ref<engine::SceneObject>> emptyMarks;
        std::vector<engine::Ref<engine::SceneObject>> fullMarks;
    };

    void Init(FeedbackIconModel model);
    void CustomUpdate(float dt);
    void CleanUp();

private:
    ENGINE_DESCRIBES_PRIVATE(FeedbackIconUI);

    void ShowModule(const ModuleTable& module);
    void UpdatePosition();

    engine::Ref<engine::Animator> m_animator;
    engine::Ref<engine::Image> m_iconImage;
    engine::Ref<engine::Label> m_text;
    engine::Ref<Script::UI::ModuleHolder> m_maskHolder;
    engine::Ref<Script::UI::ModuleHolder> m_overlayHolder;
    LevelGroup m_levelGroup;

    std::optional<FeedbackIconModel> m_model; // while it is in use
    float m_durationTimer = 0;
};
ENGINE_RECORD(FeedbackIconUI::LevelGroup);
ENGINE_RECORD(FeedbackIconUI);

}
