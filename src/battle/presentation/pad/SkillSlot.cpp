#include "battle/presentation/pad/SkillSlot.h"

#include "battle/actors/player/PlayerAI.h"
#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "resources/ISpriteHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/core/fitters/LayoutBuilder.h"
#include "screens/widgets/modules/ModuleHolder.h"

namespace Tarnwick::UI {

namespace {

PlayerAI* FindAI()
{
    PlayerActor* player = GameLogicHandler::Logic().FindPlayer();
    return player != nullptr ? &player->PlayerAI() : nullptr;
}

}

ENGINE_DESCRIBE(SkillSlot::LevelGroup, "Tarnwick.UI.SkillSlot+LevelGroup")
{
    ENGINE_MEMBERS(m_root, m_marks);
}

ENGINE_DESCRIBE(SkillSlot, "Tarnwick.UI.SkillSlot")
{
    record.Base<UIObject>();
    ENGINE_MEMBERS(m_slot, m_useButton, m_icon, m_cooltimeImage, m_cooltimeText, m_reserveMark, m_levelGroup,
                   m_levelLayout, m_background, m_animator);
}

void SkillSlot::Init()
{
    UIObject::Init();
    m_click = m_useButton->Clicked().Subscribe([this] { UseSkill(); });
    m_isUsing = false;
    m_state = ESkillSlotState::None;
    SetVisible(false);
    m_animator->SetEnabled(false);
    m_cooltimeImage->SetFillAmount(0);
    m_cooltimeText->SetText({});
    m_reserveMark->SetActive(false);
}

void SkillSlot::CustomLateUpdate(float dt)
{
    const MainUIModel::SkillSlotModel& model = m_mainUIModel->GetSkillSlotModel(static_cast<std::int32_t>(m_slot));
    if (model.visibleDirty)
        ShowSkill(model);
    if (model.learnDirty) {
        Enter(ESkillSlotState::Learn, "UI_ANIM_SkillLearn", 0);
        if (PlayerAI* ai = FindAI())
            ai->EnableSkillSlot(m_slot, true);
    }
    if (model.levelUpDirty)
        Enter(ESkillSlotState::LevelUp, "UI_ANIM_SkillLevelUp", 0);
    if (model.cooltimeDirty)
        ShowCooltime(model);
    if (m_mainUIModel->ReservedSkillIsDirty)
        m_reserveMark->SetActive(m_mainUIModel->ReservedSkill == m_slot);
    if (model.levelDirty)
        ShowLevel(model.level);
    if (model.backgroundDirty)
        m_background->SetMode(model.moduleType);
    if (Object().IsActiveInHierarchy())
        m_animator->Step(dt);
}

void SkillSlot::Enter(ESkillSlotState state, std::string_view animation, std::optional<float> normalizedTime)
{
    m_state = state;
    m_animator->Play(animation, 0, normalizedTime);
}

void SkillSlot::ShowSkill(const MainUIModel::SkillSlotModel& model)
{
    m_isUsing = true;
    SetVisible(true);
    GameLogicHandler::Resource().Sprite().AdjustSprite2Image(AtlasTarget::ModuleIcon, model.icon, m_icon.Get());
}

void SkillSlot::ShowCooltime(const MainUIModel::SkillSlotModel& model)
{
    const bool isCooling = model.cooltime > 0;
    if (isCooling && m_state != ESkillSlotState::Off)
        Enter(ESkillSlotState::Off, "UI_ANIM_SkillOff");
    m_cooltimeImage->SetFillAmount(model.cooltime / (model.maxCooltime > 0 ? model.maxCooltime : 1));
    m_cooltimeText->SetText(isCooling ? std::to_string(static_cast<std::int64_t>(model.cooltime) + 1) : std::string());

    const PlayerAI* ai = FindAI();
    if (m_state == ESkillSlotState::Off && ai != nullptr && ai->CheckSkillCooltime(m_slot))
        Enter(ESkillSlotState::On, "UI_ANIM_SkillOn");
}

void SkillSlot::ShowLevel(std::int32_t level)
{
    m_levelGroup.m_root->SetActive(level >= 1);
    if (level < 1)
        return;
    for (std::int32_t markLevel = 0; const engine::Ref<engine::SceneObject>& mark : m_levelGroup.m_marks)
        mark->SetActive(++markLevel <= level);
    m_levelLayout->RebuildAndDisable();
}

void SkillSlot::UseSkill()
{
    PlayerAI* ai = FindAI();
    if (ai == nullptr || !ai->CheckSkillCooltime(m_slot) || ai->CurrentSkill() == m_slot)
        return;
    if (ai->CurrentSkill() != ESkillSlot::EOE || ai->CheckAITask("Skill"))
        ai->SetReservedSkill(m_slot);
    else
        ai->OnSkill(m_slot, true);
}

}
