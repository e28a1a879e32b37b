/*
 * Keeps what is drawn over the battle's actors: bars, numbers, indicators, speech bubbles and
 * feedback icons. Init builds one root for each render layer, and pooled elements are spawned
 * below these roots, so it must run before the first of them is asked for. CustomUpdate steps the
 * elements with scaled time, and CleanUp hands them back while the roots stay for the next Init.
 */
#include "battle/presentation/world/EntityUI.h"

#include "battle/actors/player/PlayerActor.h"
#include "battle/flow/IClockHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/presentation/markers/IndicatorUI.h"
#include "battle/presentation/world/FeedbackIconUI.h"
#include "battle/presentation/world/SpeechBubbleUI.h"
#include "engine/text/Format.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/OpacityGroup.h"
#include "engine/ui/WorldFront.h"
#include "resources/ResourceHandler.h"
#include "resources/lookups/IUtilFunction.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(EntityUI, "Tarnwick.UI.EntityUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_safeArea, m_opacityGroup, m_indicatorUI);
}

namespace {

constexpr std::string_view FeedbackIconAddress = "FeedbackIconUI";
constexpr std::int32_t PreloadedFeedbackIcons = 5;
constexpr float FeedbackSeconds = 1.2f;
constexpr std::int32_t TestModuleID = 301;

}

// The handler's callbacks hold this object's address, so the object must stay where it was built.
EntityUI::EntityUI()
    : m_damageUIField{.Handler{{.getFont = std::bind_front(&EntityUI::GetFontUI, this),
                                .getImage = std::bind_front(&EntityUI::GetImageUI, this),
                                .isShown = std::bind_front(&EntityUI::IsWordShown, this)}}}
{
}

void EntityUI::Open(std::shared_ptr<IUIModelBase>)
{
    Object().SetActive(true);
}

void EntityUI::Close()
{
    Object().SetActive(false);
}

void EntityUI::Init()
{
    // Made once; a later Init finds the roots in place and uses them again.
    if (!m_roots.front())
        CreateRoots();
    SetVisible(true);
    Init_Hp();
    Init_Damage();
    Init_Indicator();
    GameLogicHandler::ObjectPool().Preload<FeedbackIconUI>(FeedbackIconAddress, PreloadedFeedbackIcons);
}

void EntityUI::CleanUp()
{
    CleanUp_Hp();
    CleanUp_Damage();
    CleanUp_Indicator();
    m_speechBubbles.ReleaseAll();
    for (const engine::Ref<FeedbackIconUI>& icon : m_feedbackIcons)
        icon->CleanUp();
    RemoveFeedbackIcons();
}

bool EntityUI::Visible() const
{
    return m_opacityGroup->Alpha() > 0;
}

void EntityUI::SetVisible(bool isVisible)
{
    // Only the alpha changes; unlike Close, this leaves the object active.
    m_opacityGroup->SetAlpha(isVisible ? 1 : 0); // nothing of it takes touches
    m_screenIndicatorUIManager.SetVisible(isVisible);
}

void EntityUI::CustomUpdate(float frameTime)
{
    // Follows the pace of the stage: a frame of 0.02 seconds at a time scale of 0.5 steps
    // everything by 0.01, and at 0 everything stands still.
    const float dt = frameTime * GameLogicHandler::Clock().LevelDesignClock()->TimeScale();
    CustomUpdate_Hp(dt);
    CustomUpdate_Damage(dt);
    m_speechBubbles.Step(dt);
    for (const engine::Ref<FeedbackIconUI>& icon : m_feedbackIcons)
        icon->CustomUpdate(dt);
    RemoveFeedbackIcons();
}

void EntityUI::OnChangeSetting()
{
    InitSetting();
    ReadDamageSetting();
}

void EntityUI::SetSpeechBubbleUI(const SpeechBubbleDesc& desc)
{
    if (!desc.target)
        return;
    // An actor has one bubble at most, so the old one goes before the new one is spawned. It is
    // gone even if the spawn gives null.
    ReleaseSpeechBubbleUI(*desc.target);
    if (SpeechBubbleUI* bubble = m_speechBubbles.Spawn("TutorialGuideSpeechBubbleUI", Root(ERenderOrder::SpeechBubble)))
        bubble->Set(desc);
}

void EntityUI::ReleaseSpeechBubbleUI(Actor& actor)
{
    for (const engine::Ref<SpeechBubbleUI>& bubble : m_speechBubbles.Elements()) {
        // Release erases from the very list that this loop walks, so the loop must be left at
        // once.
        if (bubble->Target() == &actor)
            return m_speechBubbles.Release(*bubble);
    }
}

void EntityUI::ActivateFeedbackIcon_Module(Actor& owner, const ModuleTable& module)
{
    auto* icon = GameLogicHandler::ObjectPool().Spawn<FeedbackIconUI>(FeedbackIconAddress, {}, {},
                                                                      &Root(ERenderOrder::FeedbackIcon));
    if (icon == nullptr)
        return;
    icon->Init({.Owner = owner,
                .Module = &module,
                .Duration = FeedbackSeconds,
                .OnCleanUp = std::bind_front(&EntityUI::OnCleanUpFeedbackIcon, this)});
    m_feedbackIcons.emplace_back(icon);
}

void EntityUI::Test()
{
    std::int32_t level = 0;
    const ModuleTable* module = nullptr;
    // An unknown module shows nothing.
    if (GameLogicHandler::Resource().TryFindModuleMinLevel(TestModuleID, level, module))
        ActivateFeedbackIcon_Module(GameLogicHandler::Logic().Player(), *module);
}

void EntityUI::CreateRoots()
{
    // A layer's number is its index in m_roots, so the roots are made in the order of
    // ERenderOrder. HeroFigure is created straight after the DamageFont root and so comes between
    // it and the next layer.
    for (std::size_t layer = 0; layer < m_roots.size(); ++layer) {
        const std::string name = engine::Format("ROOT_{0}", static_cast<ERenderOrder>(layer));
        auto& root = engine::SceneObject::Create(name, m_safeArea.Get()).AddComponent<engine::LayoutRect>();
        root.StretchOverParent();
        m_roots[layer] = &root;
        // No number hides the hero.
        if (static_cast<ERenderOrder>(layer) == ERenderOrder::DamageFont)
            engine::SceneObject::Create("HeroFigure", m_safeArea.Get()).AddComponent<engine::WorldFront>();
    }
    // A canvas within this one is drawn after it.
    const std::int32_t order = Object().GetComponent<engine::Canvas>()->SortingOrder();
    // Runs after the loop above, since each part hangs below the root of the same index. The parts
    // take this canvas's own sorting order, so they stay level with it against other canvases.
    for (std::size_t layer = 0; layer < m_heroRoots.size(); ++layer) {
        engine::SceneObject& part = engine::SceneObject::Create("Hero", &m_roots[layer]->Object());
        part.AddComponent<engine::Canvas>().SetSortingOrder(order);
        m_heroRoots[layer] = &part.GetTransform();
    }
}

engine::Transform& EntityUI::RootFor(const Actor& actor, ERenderOrder layer) const
{
    // Actors of the player's team get the part with its own canvas. Only layers below the size of
    // m_heroRoots have one, and at() checks that.
    return actor.IsPlayerTeam() ? *m_heroRoots.at(static_cast<std::size_t>(layer)) : Root(layer);
}

void EntityUI::OnCleanUpFeedbackIcon(FeedbackIconUI& icon)
{
    // Only noted here: an icon may end while CustomUpdate or CleanUp walks m_feedbackIcons, and
    // erasing it now would upset that loop.
    m_removedFeedbackIcons.emplace_back(icon);
}

void EntityUI::RemoveFeedbackIcons()
{
    for (const engine::Ref<FeedbackIconUI>& icon : m_removedFeedbackIcons) {
        // Erased before the pool takes the icon back, because the pool ends the references to it
        // and an ended one could no longer be matched.
        std::erase(m_feedbackIcons, icon);
        GameLogicHandler::ObjectPool().Despawn(*icon);
    }
    // Emptied so that the next pass does not return the same icons again.
    m_removedFeedbackIcons.clear();
}

}
