/*
 * A reusable button: SetMethod sets what a press calls, UpdateView fills and shows it, and SetOff
 * empties and hides it until the next UpdateView.
 */
#pragma once

#include "engine/Event.h"
#include "engine/Ref.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

#include <functional>
#include <optional>
#include <string>

namespace Tarnwick::UI {

// The button of one event group in EventGroupUI.
class EventGroupSlotUI : public engine::Component
{
public:
    struct Model
    {
        std::int32_t eventGroupID = 0;
        std::string iconName;
        // A translation key, not the finished text; UpdateView translates it.
        std::string textKey;
        bool anyNoti = false;
    };
    using ClickMethod = std::function<void(std::int32_t eventGroupID)>;

    void SetMethod(ClickMethod method) { m_onClick = std::move(method); }
    void UpdateView(const Model& model);
    void SetOff();

private:
    ENGINE_DESCRIBES_PRIVATE(EventGroupSlotUI);

    void OnCreated() override;

    engine::Ref<engine::Button> m_button;
    engine::Ref<engine::Image> m_imgGroup;
    engine::Ref<engine::Label> m_textGroup;
    engine::Ref<engine::SceneObject> m_goRedDot;

    // Empty while the slot is off, which also silences a press.
    std::optional<Model> m_model;
    ClickMethod m_onClick;
    // Made in OnCreated; its handler captures this.
    engine::Subscription m_clicked;
};
ENGINE_RECORD(EventGroupSlotUI);

}
