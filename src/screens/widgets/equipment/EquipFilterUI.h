#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "engine/ui/Button.h"
#include "screens/core/controls/ImageHolder.h"
#include "user/records/EEquipFilter.h"

#include <array>
#include <functional>
#include <vector>

namespace Tarnwick::UI {

// The inventory's filter: a bar with the chosen kind of equipment, and a list of all kinds that drops from it. A press
// in the list only tells the owner, who closes it and moves the focus.
class EquipFilterUI : public engine::Component
{
public:
    struct FilterSlot
    {
        EEquipFilter equipFilter = EEquipFilter::None;
        engine::Ref<engine::Image> imgBG;
        engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> imgIcon;
        engine::Ref<engine::Button> btnFilter;
    };

    // Takes the place of an earlier binding.
    void Bind(const std::function<void(EEquipFilter)>& clickMethod);
    void SetActive(bool active);
    // One kind, or All.
    void SetFocus(EEquipFilter filter);
    // Whether it was open.
    bool CloseSelectList();

private:
    ENGINE_DESCRIBES_PRIVATE(EquipFilterUI);

    std::array<FilterSlot*, 7> Slots();
    void ShowSelectList(bool shown);

    engine::Ref<engine::SceneObject> goFilterUI;
    engine::Ref<engine::Button> btnOpenFilter;
    engine::Ref<engine::Image> imgFocusingType;
    engine::Ref<engine::LayoutRect> rectTrsArrow;
    engine::Ref<engine::SceneObject> goSelectList;
    engine::Ref<engine::SceneObject> goSelectBG;
    engine::Ref<engine::Button> btnSelectCancel;
    FilterSlot filterAll, filterWeapon, filterArmor, filterPants, filterGlove, filterNeclace, filterBoots;

    std::vector<engine::Subscription> m_bindings;
};
ENGINE_RECORD(EquipFilterUI);
ENGINE_RECORD(EquipFilterUI::FilterSlot);

}
