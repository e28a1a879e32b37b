#pragma once

#include "features/heroes/CharacterPopupModels.h"
#include "lobby/core/ScreenView.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/OxButton.h"
#include "screens/widgets/items/ConsumeSlotUI.h"

struct PlayerActorTable;

namespace Script::UI::Presenter {

// The ways to a character that the player does not own: the store, a price in materials, or where it can be earned.
class CharacterUnlockPopupUI : public Tarnwick::UI::ScreenView<Tarnwick::UI::CharacterUnlockPopupUIModel>
{
public:
    struct ButtonGroup
    {
        CorvexSDK::Legacy::UI::OxButton& Button() const { return *m_btnBuy; }

        engine::Ref<engine::SceneObject> m_root;
        engine::Ref<engine::Label> m_textPrice;                 // the store's alone
        engine::Ref<Tarnwick::UI::ConsumeSlotUI> m_consumeSlot; // the materials' alone, like the holder
        engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnBuy;
        engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imageHolder;
    };

private:
    ENGINE_DESCRIBES_PRIVATE(CharacterUnlockPopupUI);

    void Bind() override;
    void InitClear() override;
    void InitOpenState() override;
    void ReleaseModel() override { m_targetPlayerActor = nullptr; }

    void SetCanBuy(bool canBuy);
    void ShowStorePrice();
    void ShowMaterialPrice();
    void ShowShortCut();
    void OnStoreProduct();
    void OnConsume();
    void OnShortCut();

    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnClose;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btnDimmed;
    engine::Ref<engine::Image> m_imgBG;
    engine::Ref<engine::Image> m_imgThumbnail;
    ButtonGroup m_storeProductButtonGroup;
    ButtonGroup m_consumedButtonGroup;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_shortCutExButton;
    engine::Ref<engine::SceneObject> m_goShortCutExDesc;
    engine::Ref<engine::Label> m_textShortCutExText;

    const PlayerActorTable* m_targetPlayerActor = nullptr;
    bool m_canBuy = false; // the player holds enough of the material
};
ENGINE_RECORD(CharacterUnlockPopupUI::ButtonGroup);
ENGINE_RECORD(CharacterUnlockPopupUI);

}
