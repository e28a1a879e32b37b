/*
 * Declares the shop's slot for one random box, its model and the actions it can ask for. The model
 * carries the box's row, the player's state for it and the callbacks, and the view reads them when
 * it opens. Taps return through OnAction or TryOpenWishList with the box's ID. The nested structs
 * group the parts of a button, so that they are shown and hidden together.
 */
#pragma once

#include "engine/ui/Label.h"
#include "features/gacha/boxes/BoxCost.h"
#include "screens/core/CellContentsData.h"
#include "screens/core/EmbeddedViewBase.h"
#include "screens/core/IUIModelBase.h"
#include "screens/core/UIView.h"
#include "screens/core/controls/ImageHolder.h"

namespace Tarnwick {

class ICheckItemEnough;

// What a tap on the slot asks for. The wish list is not among them, as it has a callback of its
// own.
enum class EShopBoxSlotAction : std::int32_t
{
    ViewProbability,
    BuyAds,
    BuyOnce,
    Buy10Times,
};

namespace UI {

// Made by BoxLobby for each box on sale.
struct GoodsRandomBoxSlotUIModel : IUIModelBase
{
    // Takes the ID from the player's state, while the wish list button takes it from the row, so
    // both must belong to the same box.
    void OnAction(EShopBoxSlotAction action) const { TryAction(action, boxState.ShopRandomBoxID); }

    // Must be filled in before the slot is used: calling an empty std::function throws.
    std::function<void(EShopBoxSlotAction, std::int32_t boxID)> TryAction;
    std::function<void(std::int32_t boxID)> TryOpenWishList;
    // Also holds the time and the count of the last adverts, from which the uses left are worked
    // out.
    UserShopBoxState boxState;
    std::shared_ptr<const ICheckItemEnough> ScopeCheckHaveItemInfo;
    // Null only until it is filled in. The view dereferences it on opening without a check.
    const ShopRandomBoxTable* boxTable = nullptr;
    // True puts the red dot on the wish list button. It is called at each opening, so it must be
    // set even for a box without a wish list.
    std::function<bool(std::int32_t boxID)> CheckLackWishList;
};

// One random box on the shop's summon tab.
class GoodsRandomBoxSlotUI : public UIView<GoodsRandomBoxSlotUIModel, EmbeddedViewBase>
{
public:
    struct ButtonAds
    {
        // The whole button, hidden for a box that allows no adverts.
        engine::Ref<engine::SceneObject> go;
        engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> imgIcon;
        // Shows the uses left, or the waiting time while the advert is not ready.
        engine::Ref<CorvexSDK::Legacy::UI::TextHolder> text;
        engine::Ref<CorvexSDK::Legacy::UI::OxButton> btn;
        engine::Ref<engine::SceneObject> RedDot;

        void SetModeAll(EUIDisplayState state) const;
    };
    struct ButtonWishList
    {
        // Shown only for boxes whose second bonus is of the PickUp kind.
        engine::Ref<engine::SceneObject> go;
        engine::Ref<engine::SceneObject> redDot;
        engine::Ref<CorvexSDK::Legacy::UI::OxButton> btn;
    };

    // For a pointer at the button of ten openings, or at that of one while the player cannot pay ten.
    CellContentsData GetCellExtraInfo_10Time() const;

private:
    ENGINE_DESCRIBES_PRIVATE(GoodsRandomBoxSlotUI);

    void Bind() override;
    void InitOpenState() override;

    void ShowPeriod();
    void ShowAdButton();
    // Counts down on the advert button until the given time, then has the button set up again.
    engine::Task<> AwaitAd(engine::DateTime ready, engine::CancellationToken token);
    // Const, as it changes the widgets behind the references and not the slot's own fields.
    void ShowPrice(const BoxPriceButton& button, EBoxAction action) const;

    engine::Ref<engine::Label> m_textName;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnProbability;
    engine::Ref<engine::Label> m_textDesc;
    engine::Ref<engine::Label> m_textBonusDesc;
    // Left without a countdown when its first text is empty.
    engine::Ref<engine::Label> m_textRemainTime;
    ButtonAds m_btnUIAds;
    BoxPriceButton m_btnUIOnce;
    BoxPriceButton m_btnUI10Times;
    // Set by ShowPrice for the button of ten, and hidden at the start of each opening.
    engine::Ref<engine::SceneObject> m_dot10Times;
    ButtonWishList m_btnWishList;
};
ENGINE_RECORD(GoodsRandomBoxSlotUI);
ENGINE_RECORD(GoodsRandomBoxSlotUI::ButtonAds);
ENGINE_RECORD(GoodsRandomBoxSlotUI::ButtonWishList);

}

}
