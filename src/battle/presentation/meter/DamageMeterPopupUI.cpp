/*
 * Shows a damage meter as a popup that is refilled from the battle's record at each opening and
 * hidden by either of its two buttons.
 */
#include "battle/presentation/meter/DamageMeterPopupUI.h"

#include "battle/presentation/meter/DamageMeter.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(DamageMeterPopupUI, "Tarnwick.UI.DamageMeterPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnExit, m_btnDimmed, m_damageMeter);
}

void DamageMeterPopupUI::OnCreated()
{
    for (engine::Button* button : {m_btnExit.Get(), m_btnDimmed.Get()})
        m_bindings.push_back(button->Clicked().Subscribe([this] { Close(); }));
}

void DamageMeterPopupUI::Open(std::shared_ptr<IUIModelBase>)
{
    Object().SetActive(true);
    m_damageMeter->FillAtOnce();
}

void DamageMeterPopupUI::Close()
{
    // The rows keep their contents while hidden; the next Open empties them through FillAtOnce.
    Object().SetActive(false);
}

}
