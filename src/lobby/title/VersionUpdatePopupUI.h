/*
 * Carries two version texts to the popup and one answer back. The texts have to be on the model
 * before the popup opens, because the view reads them in InitOpenState and not again later. The
 * answer returns through SelectMethod.
 */
#pragma once

#include "engine/Ref.h"
#include "engine/ui/Label.h"
#include "screens/core/UIView.h"
#include "screens/core/controls/OxButton.h"

#include <functional>
#include <string>

namespace Tarnwick::UI {

struct VersionUpdatePopupUIModel : IUIModelBase
{
    // Takes only the callback. The versions start empty and have to be filled in afterwards; an
    // empty one would be shown as a bare "1.".
    explicit VersionUpdatePopupUIModel(std::function<void(bool)> selectMethod) : SelectMethod(std::move(selectMethod))
    {
    }

    std::string CurrentVersion;
    std::string UpdateVersion;
    std::function<void(bool)> SelectMethod; // true: update now
};

// Offers a newer version of the program.
class VersionUpdatePopupUI : public UIView<VersionUpdatePopupUIModel>
{
public:
    UIManager::EUIType UIType() const override { return UIManager::EUIType::VersionUpdatePopupUI; }

private:
    ENGINE_DESCRIBES_PRIVATE(VersionUpdatePopupUI);

    void Bind() override;
    void InitOpenState() override;

    engine::Ref<engine::Label> m_textCurrentVer;
    engine::Ref<engine::Label> m_textUpdateVer;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnOK;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnNo;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnCancle;
};
ENGINE_RECORD(VersionUpdatePopupUI);

}
