/*
 * Declares a popup that shows a list of builds page by page and hands the chosen one to a
 * callback. The view keeps no copy of the list: page limits are worked out from the model each
 * time.
 */
#pragma once

#include "engine/Ref.h"
#include "engine/ui/Label.h"
#include "resources/download/InhouseCDNManager.h"
#include "screens/core/UIBase.h"
#include "screens/core/UIView.h"
#include "screens/core/controls/OxButton.h"

#include <array>
#include <functional>
#include <vector>

namespace Tarnwick::UI {

struct CDNSelectPopupUIModel : IUIModelBase
{
    // Shown in this order. If it is empty, every slot and both page buttons are hidden.
    std::vector<CorvexSDK::InhouseCDNManager::VersionInfo> versionList;
    std::function<void(const CorvexSDK::InhouseCDNManager::VersionInfo&)> SelectCDNVer;
};

// Lets developers choose a content build, a few to a page.
class CDNSelectPopupUI : public UIView<CDNSelectPopupUIModel>
{
public:
    // One build on the page.
    struct SelectButton
    {
        engine::Ref<CorvexSDK::Legacy::UI::OxButton> btn;
        engine::Ref<engine::Label> textVer;
    };

    UIManager::EUIType UIType() const override { return UIManager::EUIType::CDNSelectPopupUI; }

private:
    ENGINE_DESCRIBES_PRIVATE(CDNSelectPopupUI);

    // Tied to the five m_btn members. A larger value alone would leave null pointers at the end of
    // Slots(), which Bind and ShowPage dereference.
    static constexpr std::size_t PageSize = 5;

    std::array<const SelectButton*, PageSize> Slots() const { return {&m_btn1, &m_btn2, &m_btn3, &m_btn4, &m_btn5}; }

    void Bind() override;
    // Each opening starts at the first page, wherever the last one ended.
    void InitOpenState() override { ShowPage(1); }
    void ShowPage(std::int32_t page);
    void OnPrevPage();
    void OnNextPage();
    void OnSelect(std::size_t slot);

    // Pages count from 1, so page 3 starts at index 10. Below 1 the cast to an unsigned type would
    // give a huge index.
    std::size_t FirstOnPage() const { return static_cast<std::size_t>(focusPage - 1) * PageSize; }
    // With 10 builds page 2 is the last, since 5 + 5 < 10 is false.
    bool HasNextPage() const { return FirstOnPage() + PageSize < m_model->versionList.size(); }

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnPrevPage;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnNextPage;
    SelectButton m_btn1;
    SelectButton m_btn2;
    SelectButton m_btn3;
    SelectButton m_btn4;
    SelectButton m_btn5;
    std::int32_t focusPage = 1;
};
ENGINE_RECORD(CDNSelectPopupUI);
ENGINE_RECORD(CDNSelectPopupUI::SelectButton);

}
