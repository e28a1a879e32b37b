#include "support/game/battle/StandInScreens.h"

#include "battle/actors/monsters/MonsterActor.h"
#include "engine/scene/SceneObject.h"

using EUIType = Tarnwick::UIManager::EUIType;

ENGINE_DESCRIBE(StandInView, "StandInView")
{
    record.Base<Tarnwick::UI::UIBase>();
}

ENGINE_DESCRIBE(RecordingHud, "RecordingHud")
{
    record.Base<StandInView>();
}

ENGINE_DESCRIBE(RecordingEntityUI, "RecordingEntityUI")
{
    record.Base<StandInView>();
}

void StandInView::Open(std::shared_ptr<Tarnwick::UI::IUIModelBase> opened)
{
    model = std::move(opened);
    ++openings;
    Object().SetActive(true);
}

void StandInView::Close()
{
    model = nullptr;
    Object().SetActive(false);
}

bool StandInView::IsOpen() const
{
    return Object().IsActive();
}

void RecordingEntityUI::SetIndicator(Actor& targetActor)
{
    indicated[static_cast<MonsterActor&>(targetActor).MonsterType()] = &targetActor;
}

void RecordingEntityUI::ReleaseIndicator(MonsterActorTable::EMonsterType monsterType)
{
    indicated[monsterType] = nullptr;
}

StandInScreens::StandInScreens(std::set<EUIType> realScreens)
    : m_root(engine::SceneObject::Create("Screens")), m_realScreens(std::move(realScreens))
{
    m_root.SurviveSceneLoads();
}

Tarnwick::UI::UIBase* StandInScreens::GetUI(EUIType type)
{
    return m_realScreens.contains(type) ? m_assets.GetUI(type) : &StandIn(type);
}

StandInView& StandInScreens::StandIn(EUIType type)
{
    StandInView*& view = m_views[type];
    if (view != nullptr)
        return *view;
    engine::SceneObject& object = engine::SceneObject::Create(std::string(engine::EnumerationText(type)), &m_root);
    object.SetActive(false);
    if (type == EUIType::MainUI)
        view = &object.AddComponent<RecordingHud>();
    else if (type == EUIType::EntityUI)
        view = &object.AddComponent<RecordingEntityUI>();
    else
        view = &object.AddComponent<StandInView>();
    view->type = type;
    return *view;
}

engine::Transform* StandInScreens::GetUIParent()
{
    return &m_root.GetTransform();
}
