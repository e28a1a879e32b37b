#pragma once

#include "engine/Event.h"
#include "engine/Ref.h"
#include "engine/ui/LayoutRect.h"
#include "lobby/core/CellRedDotData.h"
#include "modes/records/LobbySubUI.h"
#include "screens/core/CellContentsData.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/controls/TextHolder.h"
#include "screens/widgets/small/RedDotUI.h"

namespace Tarnwick::UI {

// One tab of the bottom bar: locked, focused or neither. A locked one still reports its presses.
class LobbyBottomSlot : public engine::Component
{
public:
    static constexpr float unfocusWidth = 122;
    static constexpr float focusWidth = 230;

    LobbySubUI UIType() const { return m_uiType; }

    void Init(std::function<void(LobbySubUI)> onButton);
    void SetFocus(LobbySubUI focusSub, bool isUnlock);
    void SwitchRedDot(ERedDotType type) { m_redDot->SetRedDot(type); }
    void SwitchExperienceGuide(bool on);
    // Of the icon that it has without the focus.
    engine::Transform& GetIconTransform() const { return m_imgIconUnFocus->Object().GetTransform(); }

    // For the controller, which may keep them.
    CellContentsData GuideCell() const;
    CellRedDotData RedDotCell() const;

private:
    ENGINE_DESCRIBES_PRIVATE(LobbyBottomSlot);

    LobbySubUI m_uiType = LobbySubUI::None;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_button;
    engine::Ref<engine::LayoutRect> m_rectSlot;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imgBg;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imgIconUnFocus;
    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> m_imgIconFocus;
    engine::Ref<CorvexSDK::Legacy::UI::TextHolder> m_text;
    engine::Ref<engine::SceneObject> m_goLock;
    engine::Ref<engine::SceneObject> m_goExperienceGuide; // marks what is still to be tried; may be missing
    engine::Ref<RedDotUI> m_redDot;

    engine::Subscription m_clicked;
};
ENGINE_RECORD(LobbyBottomSlot);

}
