/*
 * Keeps one indicator for each type of monster and passes markers for other targets to the screen
 * indicator manager. Init_Indicator fills the dictionary; before it, and after CleanUp_Indicator,
 * lookups find nothing and calls by type have no effect.
 */
#include "battle/actors/monsters/MonsterActor.h"
#include "battle/presentation/markers/IndicatorUI.h"
#include "battle/presentation/world/EntityUI.h"

namespace Tarnwick::UI {

using EMonsterType = MonsterActorTable::EMonsterType;

void EntityUI::SetIndicator(Actor& targetActor)
{
    // Actors that are not monsters are ignored. Monsters of one type share an indicator, so a
    // later call sets the same one again.
    const auto* monster = dynamic_cast<const MonsterActor*>(&targetActor);
    if (monster == nullptr)
        return;
    if (const auto found = m_indicatorDict.find(monster->MonsterType()); found != m_indicatorDict.end())
        found->second->Set(*monster);
}

void EntityUI::ReleaseIndicator(EMonsterType monsterType)
{
    if (const auto found = m_indicatorDict.find(monsterType); found != m_indicatorDict.end())
        found->second->CleanUp();
}

void EntityUI::SetIndicator(engine::Transform& targetTransform, std::string_view iconName, bool inactiveWhenScreenOut)
{
    m_screenIndicatorUIManager.CreateIndicator(targetTransform, iconName, inactiveWhenScreenOut);
}

void EntityUI::Init_Indicator()
{
    const engine::SceneObject& original = m_indicatorUI->Object();
    // The loop relies on the types being numbered from 0 without gaps, with EOE as the end.
    for (std::int32_t type = 0; type < static_cast<std::int32_t>(EMonsterType::EOE); ++type) {
        IndicatorUI* indicator = original.Clone(original.Parent()).GetComponent<IndicatorUI>();
        indicator->Init();
        m_indicatorDict[static_cast<EMonsterType>(type)] = indicator;
    }
}

void EntityUI::CleanUp_Indicator()
{
    // The member is emptied before the loop, so no lookup can reach an indicator that is being
    // destroyed.
    for (const auto& [type, indicator] : std::exchange(m_indicatorDict, {})) {
        indicator->CleanUp();
        indicator->Object().Destroy();
    }
    m_screenIndicatorUIManager.CleanUp();
}

}
