/*
 * Lets the player pick a count with buttons or a slider and hands it to the caller's OnUseItem.
 * Opening sets the slider's range and starts at the minimum. The buttons go through SetCount,
 * which also moves the slider; the slider's own handler goes through ShowCount and leaves the
 * slider where it is. Both ways end in ShowCount, which limits the count and writes the cost on
 * the use button.
 */
#include "engine/text/Format.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "features/events/luckydraw/UseMultipleItemPopupUIModel.h"
#include "lobby/core/ScreenView.h"
#include "resources/ISpriteHandler.h"
#include "resources/ResourceHandler.h"
#include "resources/items/ItemInfo.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/WidgetParts.h"

#include <algorithm>

namespace Tarnwick::UI {

using CorvexSDK::Legacy::UI::OxButton;

namespace {

// A kind that is not named here counts as having an icon, and its atlas is then asked for.
bool HasIcon(EItemType kind)
{
    using enum EItemType;
    return kind != Profile && kind != PassPort && kind != Subscription && kind != Etc;
}

}

// Asks how many times something shall be used. It stays open until its caller has the answer.
class UseMultipleItemPopupUI : public ScreenView<UseMultipleItemPopupUIModel>
{
private:
    ENGINE_DESCRIBES_PRIVATE(UseMultipleItemPopupUI);

    void Bind() override
    {
        On(m_btnClose->Clicked(), &UseMultipleItemPopupUIModel::Close);
        On(m_btnClosePanel->Clicked(), &UseMultipleItemPopupUIModel::Close);
        On(m_btnToMinimum->Clicked(), [this] { SetCount(m_model->param.MinimumCount); });
        On(m_btnToMaximum->Clicked(), [this] { SetCount(m_model->param.MaximumCount); });
        // No limit is checked here: at a maximum of 3, plus one asks for 4 and ShowCount brings it
        // back to 3.
        On(m_btnMinusOne->Clicked(), [this] { SetCount(m_currentUseCount - 1); });
        On(m_btnPlusOne->Clicked(), [this] { SetCount(m_currentUseCount + 1); });
        On(m_btnUse->Clicked(),
           [this] { CallIfSet(m_model->param.OnUseItem, static_cast<std::int32_t>(m_currentUseCount)); });
        On(m_slider->Changed(), [this](float value) {
            // The cast cuts off the fraction, so a slider at 2.9 counts as 2.
            ShowCount(static_cast<std::int64_t>(value));
            m_textUseCount->SetText(engine::Format("{0:N0}", m_currentUseCount));
        });
    }

    void InitOpenState() override
    {
        const UseMultipleItemParam& param = m_model->param;
        // The range comes first, so that the starting count is set against the limits of this
        // opening.
        m_slider->SetRange(static_cast<float>(param.MinimumCount), static_cast<float>(param.MaximumCount));
        SetCount(param.MinimumCount);
        ResourceHandler::Instance()->Sprite().AdjustSprite2Image(param.DescImageName, m_imgDesc.Get());
        // UseItemInfo is read without a check and must be set. For a kind without an icon the
        // image is left as it is.
        if (const EItemType kind = param.UseItemInfo->ItemType(); HasIcon(kind))
            SetIcon(m_imgUseItem, AtlasOfItem(kind), param.UseItemInfo->IconName());
    }

    void SetCount(std::int64_t count)
    {
        ShowCount(count);
        m_textUseCount->SetText(engine::Format("{0}", m_currentUseCount));
        m_slider->SetValueQuietly(static_cast<float>(m_currentUseCount));
    }

    void ShowCount(std::int64_t count)
    {
        const UseMultipleItemParam& param = m_model->param;
        // The minimum is applied last, so it wins if the maximum lies below it.
        m_currentUseCount = std::max(std::min(count, param.MaximumCount), param.MinimumCount);
        // With 3 uses of 5 items each and 17 owned, the button reads 15/17.
        m_textButtonCount->SetText(
            engine::Format("{0:N0}/{1:N0}", m_currentUseCount * param.UseCountPerSelectedCount, param.ItemOwnCount));
    }

    engine::Ref<engine::Label> m_textUseCount;
    engine::Ref<engine::Label> m_textButtonCount; // what it takes of what the player has
    engine::Ref<engine::Image> m_imgDesc;
    engine::Ref<engine::Image> m_imgUseItem;
    engine::Ref<OxButton> m_btnClose;
    engine::Ref<OxButton> m_btnClosePanel;
    engine::Ref<OxButton> m_btnToMinimum;
    engine::Ref<OxButton> m_btnToMaximum;
    engine::Ref<OxButton> m_btnMinusOne;
    engine::Ref<OxButton> m_btnPlusOne;
    engine::Ref<OxButton> m_btnUse;
    engine::Ref<engine::Slider> m_slider;

    std::int64_t m_currentUseCount = 0;
};
ENGINE_RECORD(UseMultipleItemPopupUI);

ENGINE_DESCRIBE(UseMultipleItemPopupUI, "Tarnwick.UI.UseMultipleItemPopupUI")
{
    record.Base<UIBase>();
    // The references to the controls are all listed. The current count is not, as InitOpenState
    // sets it at each opening.
    ENGINE_MEMBERS(m_textUseCount, m_textButtonCount, m_imgDesc, m_imgUseItem, m_btnClose, m_btnClosePanel,
                   m_btnToMinimum, m_btnToMaximum, m_btnMinusOne, m_btnPlusOne, m_btnUse, m_slider);
}

}
