#pragma once

#include "engine/ui/Control.h"
#include "engine/ui/ControlEvent.h"

#include <string>
#include <vector>

namespace engine {

class Label;

// Shows one of several options; a click opens the list of all.
class DropDown : public Control
{
public:
    const std::vector<std::string>& Options() const { return m_options; }
    // Keeps the index as far as the new options reach, without a word. An open list closes.
    void SetOptions(std::vector<std::string> options);

    std::int32_t Index() const { return m_index; }
    // Clamped; raises Changed when it is another one.
    void SetIndex(std::int32_t index);
    void SetIndexQuietly(std::int32_t index);
    Event<std::int32_t>& Changed() { return m_changed; }

    bool IsOpen() const { return static_cast<bool>(m_curtain); }
    void Open();
    void Close();

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnClicked() override { Open(); }

private:
    ENGINE_DESCRIBES_PRIVATE(DropDown);

    void AddItem(std::int32_t index);

    std::vector<std::string> m_options;
    std::int32_t m_index = 0;
    Ref<Label> m_caption;
    Ref<SceneObject> m_list; // inactive while closed
    Ref<SceneObject> m_item; // within the list, inactive: the model of its items, with a button and a label
    std::vector<OperationCall> m_onChange;
    Event<std::int32_t> m_changed;

    Ref<SceneObject> m_curtain; // catches the touches beside the open list
    std::vector<Ref<SceneObject>> m_items;
    std::vector<Subscription> m_clicks;
};
ENGINE_RECORD(DropDown);

}
