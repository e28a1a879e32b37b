#include "lobby/home/guides/HelpCenterPopupUI.h"

#include "engine/Log.h"
#include "engine/scene/Template.h"
#include "resources/ITemplateHandler.h"
#include "resources/ResourceHandler.h"
#include "screens/widgets/WidgetParts.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(HelpCenterPopupUI, "Tarnwick.UI.HelpCenterPopupUI")
{
    record.Base<UIBase>();
    ENGINE_MEMBERS(m_btnClosePanel, m_btnClose, m_btnContinue, m_textTitle, m_contentsRoot);
}

namespace {

const HelpCenterTable* FindRow(const HelpCenterPopupUIModel& model)
{
    const HelpCenterTable* row = nullptr;
    const bool isByTopic = model.type != EHelpCenter::None;
    if (isByTopic ? Design().TryFindHelpCenterTable(model.type, row)
                  : Design().TryFindHelpCenterTable(model.tableID, row))
        return row;
    engine::Log::Error("There is no help page " +
                       (isByTopic ? engine::EnumerationText(model.type) : std::to_string(model.tableID)));
    return nullptr;
}

}

void HelpCenterPopupUI::Bind()
{
    for (const auto& button : {m_btnClosePanel, m_btnClose, m_btnContinue})
        On(button->Clicked(), &HelpCenterPopupUIModel::TryClose);
}

void HelpCenterPopupUI::InitOpenState()
{
    const HelpCenterTable* row = FindRow(*m_model);
    engine::SceneObject* page = row != nullptr ? PageOf(*row) : nullptr;
    if (page == nullptr)
        return m_model->TryClose();
    m_textTitle->SetText(Translated(row->titleName));
    page->SetActive(true);
    if (m_model->type == EHelpCenter::Equip)
        m_model->OnContentsJoin(EContentJoinType::EquipManual);
}

engine::SceneObject* HelpCenterPopupUI::PageOf(const HelpCenterTable& row)
{
    engine::Ref<engine::SceneObject>& page = m_contentsDic[row.ID];
    if (!page) {
        if (const auto authored = ResourceHandler::Instance()->Template().FindTemplate(row.templateName))
            page = &authored->Instantiate(m_contentsRoot.Get());
    }
    return page.Get();
}

void HelpCenterPopupUI::HidePages() const
{
    for (const auto& [id, page] : m_contentsDic)
        SetShown(page, false);
}

}
