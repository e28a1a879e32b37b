#pragma once

#include "engine/ui/Label.h"
#include "lobby/core/ScreenView.h"
#include "lobby/home/guides/HelpCenterPopupUIModel.h"
#include "screens/core/controls/OxButton.h"

#include <map>

namespace Tarnwick::UI {

// Frames one help page, the template that a row of the help table names. It opens from the popup queue, and closes at
// once when row or template is missing.
class HelpCenterPopupUI : public ScreenView<HelpCenterPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(HelpCenterPopupUI);

    void Bind() override;
    void InitClear() override { HidePages(); }
    void InitOpenState() override;
    void ReleaseModel() override { HidePages(); }

    // Made at its first use; null without a template.
    engine::SceneObject* PageOf(const HelpCenterTable& row);
    void HidePages() const;

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClosePanel, m_btnClose, m_btnContinue;
    engine::Ref<engine::Label> m_textTitle;
    engine::Ref<engine::SceneObject> m_contentsRoot;

    std::map<std::int32_t, engine::Ref<engine::SceneObject>> m_contentsDic; // by the row's ID
};
ENGINE_RECORD(HelpCenterPopupUI);

}
