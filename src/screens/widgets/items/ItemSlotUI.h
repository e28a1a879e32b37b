#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "resources/items/ItemSlotState.h"
#include "screens/popups/TooltipPopupOrder.h"
#include "screens/widgets/profile/DecorationImage.h"
#include "user/records/EEquipFilter.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

struct ItemEquipTable;
struct ItemProfileTable;

namespace engine {
class Animator;
}

namespace Tarnwick {

class ItemInfo;
enum class EItemType : std::uint8_t;
struct ItemEquipInfo;
struct ItemEtcInfo;
struct ItemProfileInfo;
struct UserItemEquipData;
struct UserItemInfo;

}

namespace Tarnwick::UI {

// One item as a picture on the frame of its grade, with its level or count and the marks that its screen adds. A click
// tells which item it is and where it stands. Screens place it in their templates, lists make it their cell.
class ItemSlotUI : public engine::Component
{
public:
    using ClickMethod = std::function<void(const CellClickData&)>;

    ClickMethod OnClickMethod;                         // may be empty
    std::shared_ptr<const IItemCellData> ItemCellData; // what it shows; null before the first item

    engine::LayoutRect& View() const { return *m_rect; }
    void SetMethod(ClickMethod method) { OnClickMethod = std::move(method); }

    // These take all marks away and show the slot. For a kind that has no picture, such as a pass, only the marks go.
    void UpdateView(const ItemInfo& item);
    void UpdateView(const UserItemInfo& item);
    void UpdateView(const UserItemEquipData& equip);
    void UpdateViewHideLevel(const UserItemEquipData& equip);
    void UpdateViewHideLevel(const ItemInfo& equip);
    // The place of a piece of equipment that is not worn.
    void SetEmpty(EEquipFilter filter);
    void SetOff();

    // Marks stay until they are changed or another item is shown.
    void AddOnExState(const ItemSlotState& state);
    void AddOnHighlight(bool on);
    void AddOnRewardable(bool on);
    void AddOnLockState(bool on);
    void AddOnEnableLevelUp(bool on);
    void AddOnEnableUpgrade(bool on);
    void AddOnCanMorePower(bool on);
    void AddOnEnableIntalled(bool on);
    void AddOnReddot(bool on);
    void AddOnMergeReddot(bool on);
    void AddOnCompleted(bool on);
    void AddOnDimmed(bool on);
    void AddOnSelectedMat();
    void AddOnSelectedTarget();
    void AddOnBuffText(bool on);
    // A hidden text stays so for later items.
    void AddOnValueText(bool hide);

    // A roulette's bonus has neither frame nor text; this too lasts for later items.
    void SetActiveRouletteSlot(bool isBonus);
    void PlayAcivateEffect();
    // Swells for a moment, with a sound.
    void PlayAppearAnimation();
    // Switches its animation off.
    void ChangeScale(float scale) { ChangeScale(engine::Vector3{scale, scale, scale}); }
    void ChangeScale(engine::Vector3 scale);

private:
    ENGINE_DESCRIBES_PRIVATE(ItemSlotUI);

    void OnCreated() override;
    void OnClick();

    void ResetMarks();
    void SwitchLook(bool isProfile);
    void ShowPicture(EItemType kind, std::int32_t grade, const std::string& icon);
    void ShowText(std::string text, engine::EAlignment alignment);
    void ShowCounted(EItemType kind, std::int32_t grade, const std::string& icon, std::int32_t count);
    void ShowEquipPicture(const ItemEquipTable& row, std::int32_t grade);
    void ShowEquip(const ItemEquipInfo& equip, bool showsLevel);
    void ShowOwnedEquip(const UserItemEquipData& equip, const ItemEquipTable& row, bool showsLevel);
    void ShowEquipEntry(const UserItemEquipData& equip, bool showsLevel);
    void ShowOther(const ItemEtcInfo& item);
    void ShowProfile(const ItemProfileInfo& item);
    void ShowOwnedProfile(const ItemProfileTable& row);
    void Present(std::shared_ptr<const IItemCellData> cell);

    std::string m_audioClipName; // of the appearing
    engine::Ref<engine::LayoutRect> m_rect;
    engine::Ref<engine::SceneObject> m_objNormalItemRoot;
    engine::Ref<engine::SceneObject> m_objProfileItemRoot;
    engine::Ref<engine::Animator> ani;
    engine::Ref<engine::Image> imgBgSlot; // its size is that of the cell
    engine::Ref<engine::Button> btnSlot;
    engine::Ref<engine::Image> m_sprProfileItem;
    engine::Ref<engine::SceneObject> m_objProfileTitleCommon;
    engine::Ref<engine::SceneObject> goIconBonus; // without it, a bonus is shown as the item's icon
    engine::Ref<engine::Image> imgIconBonus;
    engine::Ref<engine::Image> imgIconEquip; // of all kinds but decorations
    engine::Ref<engine::Image> imgGradeBg;   // behind the badge of the grades 7 to 9
    engine::Ref<engine::Image> imgGrade;
    engine::Ref<engine::Label> textLevel;
    // The marks; each may be missing.
    engine::Ref<engine::Image> imgOriginGrade, imgCanMorePower, imgInstalled, imgCanLevelUp, imgCanUpgrade;
    engine::Ref<engine::SceneObject> goSelectedState, goDimmed;
    engine::Ref<engine::Image> imgSelectedTarget, imgSelectedMat;
    engine::Ref<engine::SceneObject> goRedDot, goMergeRedDot, goHighlight, goRewardable, goLockState, goSelected;
    std::vector<engine::Color> textColors; // normal and buffed; with fewer, the colour never changes

    DecorationImage m_profilePicture;
    engine::Tween m_appear;
};
ENGINE_RECORD(ItemSlotUI);

}
