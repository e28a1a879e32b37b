/*
 * Plays the one of four box animations that fits the results, and finds the skin of a box by its
 * name. Play hides the four cells, shows the one that GetCell picks and returns its length, by
 * which the effect screen times the result. The skins are indexed once in OnCreated, and GetParam
 * finds nothing before that.
 */
#include "features/gacha/boxes/GachaEffectParts.h"

#include "screens/widgets/WidgetParts.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(GachaEffectObject::EfxCell, "Tarnwick.UI.GachaEffectObject+EfxCell")
{
    ENGINE_MEMBERS(go, animator, timeLineDirector);
}

ENGINE_DESCRIBE(GachaEffectObject, "Tarnwick.UI.GachaEffectObject")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(efxGradeSolo, efxGradeMulti123, efxGradeMulti4, efxGradeMulti5);
}

ENGINE_DESCRIBE(GachaEffectParam::EachParam, "Tarnwick.UI.GachaEffectParam+EachParam")
{
    ENGINE_MEMBERS(KeyName, cubeMat, bgDimmedColor, bgColor, bgGradationColor, bgGlowColor, bgIcon1, bgIcon2, bgIcon3,
                   bgIcon4);
    ENGINE_MEMBERS(layGroup1Color, layGroup2Color, layGroup3Color, layGroup1ColorOver, layGroup2ColorOver,
                   layGroup3ColorOver);
}

ENGINE_DESCRIBE(GachaEffectParam, "Tarnwick.UI.GachaEffectParam")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_param);
}

void GachaEffectObject::EfxCell::SetActive(bool active) const
{
    SetShown(go, active);
}

// With solo the grade is not looked at. Otherwise 5 and 4 have cells of their own, and 1 to 3
// share one.
const GachaEffectObject::EfxCell& GachaEffectObject::GetCell(bool solo, std::int32_t grade) const
{
    if (solo)
        return efxGradeSolo;
    return grade == 5 ? efxGradeMulti5 : grade == 4 ? efxGradeMulti4 : efxGradeMulti123;
}

float GachaEffectObject::Play(bool solo, std::int32_t grade)
{
    // Hides the cell of an earlier play too, so that two never show at once.
    for (const EfxCell* cell : {&efxGradeSolo, &efxGradeMulti123, &efxGradeMulti4, &efxGradeMulti5})
        cell->SetActive(false);
    const EfxCell& cell = GetCell(solo, grade);
    cell.SetActive(true);
    // The timeline goes before the animator. A cell that has neither returns 0, and its caller has
    // nothing to wait for.
    if (cell.timeLineDirector) {
        cell.timeLineDirector->Play();
        return cell.timeLineDirector->Duration();
    }
    if (!cell.animator)
        return 0;
    cell.animator->Play("Play", 0, 0);
    return cell.animator->FirstClipLength();
}

void GachaEffectParam::OnCreated()
{
    // The index points into m_param, so that vector must not grow or be replaced afterwards. Of
    // two entries with the same KeyName the first one stays.
    for (EachParam& param : m_param)
        m_dicParam.try_emplace(param.KeyName, &param);
}

GachaEffectParam::EachParam* GachaEffectParam::GetParam(std::string_view skinKey)
{
    const auto found = m_dicParam.find(skinKey);
    return found != m_dicParam.end() ? found->second : nullptr;
}

}
