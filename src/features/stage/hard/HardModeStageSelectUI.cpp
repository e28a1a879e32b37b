/*
 * Runs the hard stage list: on opening it completes the shared actions, hands them to the list and
 * fills it.
 */
#include "features/stage/hard/HardModeStageSelectUI.h"

#include "screens/widgets/items/ItemClicks.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(HardModeStageSelectUI, "Tarnwick.UI.HardModeStageSelectUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClose, m_scrollList);
}

void HardModeStageSelectUI::InitOpenState()
{
    m_model->RefreshUI = [this] { Refresh(); };
    // Set on the shared object, so the cells and the stage popup get it too.
    m_model->ActionParams->OnClickItemCell = ItemClicksOf(*this, m_model);
    m_model->OnOpen();
    m_scrollList->InitResource(m_model->ActionParams);
    Refresh();
    m_model->SwitchingLobbySideUI(ELobbySideSwitchingType::BothOff);
}

void HardModeStageSelectUI::Refresh()
{
    std::vector<UserDungeonInfo> stages =
        HardStageInfos(m_model->OpenedMainDungeonUserDatas, m_model->OpenedHardDungeonUserDatas);
    // An empty result leaves the list as it was.
    if (!stages.empty())
        m_scrollList->SetItems(std::move(stages));
}

}
