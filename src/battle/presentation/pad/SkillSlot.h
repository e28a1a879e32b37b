#pragma once

#include "battle/presentation/core/UIObject.h"
#include "battle/presentation/hud/MainUIModel.h"
#include "engine/Event.h"

#include <memory>
#include <vector>

namespace engine {
class Animator;
class Button;
class Image;
class Label;
}
namespace Script::UI {
class ModuleHolder;
}

namespace Tarnwick::UI {

class LayoutBuilder;

// The button of one of the hero's skill slots, hidden until a skill is learned into it. It shows what the HUD's model
// says of that slot; the pad steps it, and with it its animation.
class SkillSlot : public UIObject
{
public:
    enum class ESkillSlotState
    {
        None,
        Learn,
        LevelUp,
        On,
        Off,
    };

    struct LevelGroup
    {
        engine::Ref<engine::SceneObject> m_root;
        std::vector<engine::Ref<engine::SceneObject>> m_marks; // from level 1
    };

    void Init() override;
    void SetModel(std::shared_ptr<MainUIModel> mainUIModel) { m_mainUIModel = std::move(mainUIModel); }
    void CustomLateUpdate(float dt);
    // Casts the skill if it is ready, or reserves it while another runs.
    void UseSkill();

private:
    ENGINE_DESCRIBES_PRIVATE(SkillSlot);

    void ShowSkill(const MainUIModel::SkillSlotModel& model);
    void ShowCooltime(const MainUIModel::SkillSlotModel& model);
    void ShowLevel(std::int32_t level);
    void Enter(ESkillSlotState state, std::string_view animation, std::optional<float> normalizedTime = {});

    ESkillSlot m_slot = ESkillSlot::Skill1;
    engine::Ref<engine::Button> m_useButton;
    engine::Ref<engine::Image> m_icon;
    engine::Ref<engine::Image> m_cooltimeImage;
    engine::Ref<engine::Label> m_cooltimeText;
    engine::Ref<engine::SceneObject> m_reserveMark;
    LevelGroup m_levelGroup;
    engine::Ref<LayoutBuilder> m_levelLayout;
    engine::Ref<Script::UI::ModuleHolder> m_background;
    engine::Ref<engine::Animator> m_animator;

    ESkillSlotState m_state = ESkillSlotState::None;
    std::shared_ptr<MainUIModel> m_mainUIModel;
    engine::Subscription m_click;
};
ENGINE_RECORD(SkillSlot);
ENGINE_RECORD(SkillSlot::LevelGroup);

}
