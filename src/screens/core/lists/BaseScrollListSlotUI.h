#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <functional>
#include <memory>

namespace Tarnwick::UI {

// An entry of a BaseGridScrollViewList. Screens derive their own.
struct BaseScrollListData
{
    virtual ~BaseScrollListData() = default;

    std::int32_t RealIndex = -1; // its position in the list, by which that knows it
};

// The cell of a BaseGridScrollViewList. Derived slots fill and clear their widgets in ShowUI and InitUI, which call
// those of this class, and bind their button to OnClickSlotCallback.
class BaseScrollListSlotUI : public engine::Component
{
public:
    using Entry = std::shared_ptr<BaseScrollListData>;
    using SelectCallback = std::function<void(const Entry&)>;

    // Forgets entry, selection and callback.
    virtual void InitUI();
    // Selected if its entry has that index, and answers so.
    virtual bool SetSelectSlot(std::int32_t realIndex);
    virtual void SetSelect(bool selected) { m_isSelected = selected; }
    // Without an entry nothing changes, and the answer is false.
    virtual bool ShowUI(Entry entry, SelectCallback callback, bool selected);
    virtual void HideUI();

    void OnClickSlotCallback();
    bool IsSelected() const { return m_isSelected; }

protected:
    Entry m_entry; // may be null

private:
    bool m_isSelected = false;
    SelectCallback m_selectCallback;
};
ENGINE_RECORD(BaseScrollListSlotUI);

}
