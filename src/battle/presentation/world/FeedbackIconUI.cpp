/*
 * Runs one icon over an actor from Init until its time is up or its hide method says so. Init
 * stores the model, fills in the module and places the icon; CustomUpdate then counts the time,
 * follows the owner and steps the animator. A stored model is what marks the icon as in use, and
 * CleanUp takes it away before telling whoever asked for the icon.
 */
#include "battle/presentation/world/FeedbackIconUI.h"

#include "battle/actors/core/Actor.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/presentation/world/ScreenPoints.h"
#include "engine/Log.h"
#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/ui/Label.h"
#include "resources/ISpriteHandler.h"
#include "resources/ResourceHandler.h"
#include "resources/lookups/IUtilFunction.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/modules/ModuleHolder.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(FeedbackIconUI::LevelGroup, "Tarnwick.UI.FeedbackIconUI+LevelGroup")
{
    ENGINE_MEMBERS(emptyMarks, fullMarks);
}

ENGINE_DESCRIBE(FeedbackIconUI, "Tarnwick.UI.FeedbackIconUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_animator, m_iconImage, m_text, m_maskHolder, m_overlayHolder, m_levelGroup);
}

void FeedbackIconUI::Init(FeedbackIconModel model)
{
    m_model = std::move(model);
    m_durationTimer = 0;
    m_text->SetText({});
    m_animator->SetEnabled(false);
    // The scale is read once, here; later steps only move the icon.
    if (m_model->Owner)
        GetTransform().SetLocalScale(ScreenPoints::ScaleOfBone(*m_model->Owner, EBonePositionType::FeedbackIconModule));
    if (m_model->Module != nullptr)
        ShowModule(*m_model->Module);
    // A frame may be drawn before its first step.
    UpdatePosition();
    // A step of zero puts the animation's first pose in place without using up time.
    m_animator->Step(0);
}

void FeedbackIconUI::CustomUpdate(float dt)
{
    if (!m_model)
        return;
    m_durationTimer += dt;
    // The limit itself still shows: with a Duration of 2 and steps of 0.5, the fourth step reaches
    // 2.0 and stays, the fifth ends it. It must return here, as UpdatePosition reads the model
    // that CleanUp has just removed.
    if (m_durationTimer > m_model->Duration || (m_model->IsHideMethod && m_model->IsHideMethod()))
        return CleanUp();
    UpdatePosition();
    m_animator->Step(dt);
}

void FeedbackIconUI::CleanUp()
{
    // The model moves to a local first. A second CleanUp then does nothing, and the callback stays
    // alive while it runs, even if it sets this icon up anew.
    if (const auto model = std::exchange(m_model, std::nullopt); model && model->OnCleanUp)
        model->OnCleanUp(*this);
}

void FeedbackIconUI::ShowModule(const ModuleTable& module)
{
    const ResourceHandler& resources = GameLogicHandler::Resource();
    std::int32_t maxLevel = 0;
    const ModuleTable* highest = nullptr;
    // An unknown module leaves the icon, its marks and its animation untouched.
    if (!resources.TryFindModuleMaxLevel(module.ID, maxLevel, highest))
        return engine::Log::Error(engine::Format("{0}가 유효하지 않습니다.", module.ID));
    m_animator->Play("UI_ANIM_InGame_PassiveSkill", 0, 0.0f);
    resources.Sprite().AdjustSprite2Image(AtlasTarget::ModuleIcon, module.icon, m_iconImage.Get());
    m_maskHolder->SetMode(module.moduleType);
    m_overlayHolder->SetMode(module.moduleType);
    // A module at level 3 of 5 gets five empty marks and three full ones.
    ShowFirst(m_levelGroup.emptyMarks, maxLevel);
    ShowFirst(m_levelGroup.fullMarks, module.level);
}

void FeedbackIconUI::UpdatePosition()
{
    // Without its owner the icon stays where it was, and the timer still ends it.
    if (!m_model->Owner)
        return engine::Log::Error(engine::Format("{0}가 null입니다.", "Owner"));
    const engine::Vector3 place = ScreenPoints::OfBone(*m_model->Owner, EBonePositionType::FeedbackIconModule);
    GetTransform().SetPosition(ScreenPoints::FromWorld(place));
}

}
