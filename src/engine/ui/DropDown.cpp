/*
 * Keeps a clamped index into a list of options and shows the chosen one in a caption. Open builds
 * a curtain, which catches touches outside, and one clone of the model item per option; a click on
 * either ends in Close, which takes all of it down again. The curtain reference doubles as the
 * open flag.
 */
#include "engine/ui/DropDown.h"

#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CheckScreen.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

#include <algorithm>

namespace engine {

namespace {

// Above everything else.
constexpr std::int32_t ListOrder = 32000;

}

ENGINE_DESCRIBE(DropDown, "engine.DropDown")
{
    record.Base<Control>();
    ENGINE_MEMBER_AS(m_options, "options");
    ENGINE_MEMBER_AS(m_index, "index");
    ENGINE_MEMBER_AS(m_caption, "caption");
    ENGINE_MEMBER_AS(m_list, "list");
    ENGINE_MEMBER_AS(m_item, "item");
    ENGINE_MEMBER_AS(m_onChange, "onChange");
}

void DropDown::SetOptions(std::vector<std::string> options)
{
    // The items of an open list carry indices into the former options, so they have to go first.
    Close();
    m_options = std::move(options);
    SetIndexQuietly(m_index);
}

void DropDown::SetIndex(std::int32_t index)
{
    const std::int32_t former = m_index;
    SetIndexQuietly(index);
    if (m_index != former)
        RaiseControlEvent(*this, m_onChange, m_changed, m_index);
}

void DropDown::SetIndexQuietly(std::int32_t index)
{
    // With 3 options an index of 5 becomes 2; with none the upper limit is -1 and the outer clamp
    // gives 0. The size is made signed first, as an unsigned 0 - 1 would wrap.
    m_index = std::max(std::min(index, static_cast<std::int32_t>(m_options.size()) - 1), 0);
    if (m_caption)
        m_caption->SetText(m_options.empty() ? "" : m_options[static_cast<std::size_t>(m_index)]);
}

void DropDown::OnEnabled()
{
    Control::OnEnabled();
    SetIndexQuietly(m_index);
}

void DropDown::OnDisabled()
{
    Close();
    Control::OnDisabled();
}

void DropDown::Open()
{
    if (IsOpen() || !m_list || !m_item)
        return;
    const Canvas* canvas = GetComponentInParent<Canvas>();
    // Nested canvases are climbed so that the curtain spans the outermost one and not just a part
    // of it.
    while (canvas != nullptr && !canvas->IsOutermost())
        canvas = canvas->Object().Parent()->GetComponentInParent<Canvas>();
    if (canvas == nullptr)
        return;
    SceneObject& curtain = SceneObject::Create("Curtain", &canvas->Object());
    curtain.SetTag(std::string(CoverTag));
    curtain.AddComponent<LayoutRect>().StretchOverParent();
    // One below the list, at 31999, so the curtain lies under the items and over everything of
    // lower order.
    curtain.AddComponent<Canvas>().SetSortingOrder(ListOrder - 1);
    curtain.AddComponent<Image>().SetColor(Color::Clear());
    m_clicks.push_back(curtain.AddComponent<Button>().Clicked().Subscribe([this] { Close(); }));
    m_curtain = curtain;

    m_list->GetOrAddComponent<Canvas>().SetSortingOrder(ListOrder);
    for (std::size_t index = 0; index < m_options.size(); ++index)
        AddItem(static_cast<std::int32_t>(index));
    m_list->SetActive(true);
}

void DropDown::AddItem(std::int32_t index)
{
    SceneObject& item = m_item->Clone(m_item->Parent());
    item.SetActive(true);
    m_items.emplace_back(item);
    if (auto* label = item.GetComponentInChildren<Label>(ESearch::All))
        label->SetText(m_options[static_cast<std::size_t>(index)]);
    if (auto* button = item.GetComponentInChildren<Button>(ESearch::All)) {
        m_clicks.push_back(button->Clicked().Subscribe([this, index] {
            Close();
            SetIndex(index);
        }));
    }
}

void DropDown::Close()
{
    if (!IsOpen())
        return;
    m_clicks.clear();
    for (const Ref<SceneObject>& item : m_items) {
        // May be gone already if its list was destroyed.
        if (item)
            item->Destroy();
    }
    m_items.clear();
    m_curtain->Destroy();
    m_curtain = nullptr;
    if (m_list)
        m_list->SetActive(false);
}

}
