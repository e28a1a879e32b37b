/*
 * Draws an item of any supported kind into one reusable slot. Each UpdateView clears the marks,
 * picks a branch by the item's class, sets picture and text, and ends in Present, which stores the
 * cell data and shows the slot. A click later hands out that stored cell with the slot's position
 * and size. Marks are added after UpdateView, as it would wipe them.
 */
#include "screens/widgets/items/ItemSlotUI.h"

#include "engine/Log.h"
#include "engine/animation/Animator.h"
#include "resources/items/ItemInfo.h"
#include "screens/widgets/WidgetParts.h"
#include "screens/widgets/items/GradeLook.h"
#include "services/ISoundHandler.h"
#include "services/ManagerHandler.h"
#include "user/convert/SpriteNameConvert.h"
#include "user/convert/StringConvert.h"
#include "user/records/ItemCellData.h"
#include "user/records/UserItemInfo.h"
#include "user/rules/Design.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ItemSlotUI, "Tarnwick.UI.ItemSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_audioClipName, m_rect, m_objNormalItemRoot, m_objProfileItemRoot, ani, imgBgSlot, btnSlot,
                   m_sprProfileItem, m_objProfileTitleCommon, goIconBonus, imgIconBonus, imgIconEquip, imgGradeBg,
                   imgGrade, textLevel);
    ENGINE_MEMBERS(imgOriginGrade, imgCanMorePower, imgInstalled, imgCanLevelUp, imgCanUpgrade, goSelectedState,
                   goDimmed, imgSelectedTarget, imgSelectedMat, goRedDot, goMergeRedDot, goHighlight, goRewardable,
                   goLockState, goSelected, textColors);
}

namespace {

constexpr std::int32_t MarkedOriginGrade = 2;

// None for the kinds that are not kept in stacks.
std::optional<std::int32_t> GradeOfStack(const ItemTable& row)
{
    // Each table class has its own grade member, so the row's class decides where to read it. With
    // no grade, UpdateView draws nothing for the row.
    if (const auto* material = dynamic_cast<const ItemMatTable*>(&row))
        return material->grade;
    if (const auto* ticket = dynamic_cast<const ItemTicketTable*>(&row))
        return ticket->grade;
    if (const auto* package = dynamic_cast<const ItemPackageTable*>(&row))
        return package->grade;
    return std::nullopt;
}

// The values are the cell's members, in their order.
template <class Cell, class... Values>
std::shared_ptr<const IItemCellData> MakeCell(Values... values)
{
    // The bindings name the cell's members by position, so the number of values must match the
    // number of members, and reordering the members of a cell changes what is stored. More than
    // two values would not be stored at all.
    auto cell = std::make_shared<Cell>();
    if constexpr (sizeof...(values) == 1) {
        auto& [id] = *cell;
        std::tie(id) = std::tuple(values...);
    } else if constexpr (sizeof...(values) == 2) {
        auto& [id, count] = *cell;
        std::tie(id, count) = std::tuple(values...);
    }
    return cell;
}

// Null for equipment, decorations and miscellaneous items, and for what has no picture.
std::shared_ptr<const IItemCellData> CountedCellOf(const ItemInfo& item)
{
    // The empty tag argument carries the class to cast to. The cast is to a reference, so an item
    // whose class does not fit its kind throws std::bad_cast instead of being misread.
    const auto stack = [&item]<class Info>(std::type_identity<Info>) {
        return MakeCell<ItemCellPureStackItem>(dynamic_cast<const Info&>(item).Row().ID, item.Count());
    };
    switch (item.ItemType()) {
    case EItemType::Material:
        return stack(std::type_identity<ItemMatInfo>());
    case EItemType::Ticket:
        return stack(std::type_identity<ItemTicketInfo>());
    case EItemType::Package:
        return stack(std::type_identity<ItemPackageInfo>());
    case EItemType::IdleReward:
        return stack(std::type_identity<ItemIdleRewardInfo>());
    case EItemType::Player:
        return stack(std::type_identity<ItemPlayerInfo>());
    case EItemType::Key:
        return stack(std::type_identity<ItemKeyInfo>());
    case EItemType::Currency:
        return MakeCell<ItemCellPureCurrency>(dynamic_cast<const ItemCurrencyInfo&>(item).CurrencyID(), item.Count());
    case EItemType::Point:
        return MakeCell<ItemCellPurePoint>(dynamic_cast<const ItemPointInfo&>(item).PointID(), item.Count());
    default:
        return nullptr;
    }
}

}

void ItemSlotUI::OnCreated()
{
    if (btnSlot)
        btnSlot->Clicked().Add(this, &ItemSlotUI::OnClick);
}

void ItemSlotUI::OnClick()
{
    // Ends a running pop first, so that the scale read below is the settled one.
    m_appear.Complete();
    const engine::Transform& transform = GetTransform();
    const engine::Vector2 size = imgBgSlot->GetRect().Size();
    // Holds its own reference to the frame instead of the slot, so the receiver of the click can
    // switch the frame later without knowing this class.
    const auto switchSelected = [frame = goSelected](bool selected) { SetShown(frame, selected); };
    // The height takes in the slot's scale, the width does not: at a y scale of 0.8, a height of
    // 100 is reported as 80.
    CallIfSet(OnClickMethod, CellClickData{ItemCellData,
                                           {.CellPosRatioX = transform.Position().x,
                                            .CellPosRatioY = ShareFromTop(transform),
                                            .CellSizeWidth = size.x,
                                            .CellSizeHeight = size.y * transform.LocalScale().y,
                                            .SwitchSelected = switchSelected}});
}

void ItemSlotUI::UpdateView(const ItemInfo& item)
{
    const EItemType kind = item.ItemType();
    // Runs before the kind is known, so the marks of the previous item go even when no branch
    // below draws anything.
    ResetMarks();
    SwitchLook(kind == EItemType::Profile);
    if (const auto* equip = dynamic_cast<const ItemEquipInfo*>(&item)) {
        ShowEquip(*equip, true);
    } else if (const auto* profile = dynamic_cast<const ItemProfileInfo*>(&item)) {
        ShowProfile(*profile);
    } else if (const auto* other = dynamic_cast<const ItemEtcInfo*>(&item)) {
        // The three classes above have cells of their own; CountedCellOf returns null for their
        // kinds and is therefore asked last.
        ShowOther(*other);
    } else if (auto cell = CountedCellOf(item)) {
        ShowCounted(kind, item.Grade(), item.IconName(), item.Count());
        // ShowCounted has just written the count, and for this kind it is taken out again, while
        // the cell still carries it.
        if (kind == EItemType::Player)
            textLevel->SetText({});
        Present(std::move(cell));
    }
}

void ItemSlotUI::UpdateView(const UserItemInfo& item)
{
    ResetMarks();
    SwitchLook(item.ItemType() == EItemType::Profile);
    if (const auto* equip = dynamic_cast<const UserEquipInfo*>(&item)) {
        // ShowOwnedEquip leaves the alignment alone, and a count shown earlier in this slot would
        // have left it at the right.
        textLevel->SetAlignment(engine::EAlignment::Center);
        ShowOwnedEquip(*equip->user, *equip->equipTable, true);
    } else if (const auto* stack = dynamic_cast<const UserStackItemInfo*>(&item)) {
        const ItemTable& row = *stack->itemTable;
        // A row without a grade skips both calls, so the earlier picture and cell stay.
        if (const std::optional<std::int32_t> grade = GradeOfStack(row)) {
            ShowCounted(row.itemType, *grade, row.icon, stack->user->Count);
            Present(MakeCell<ItemCellUserStackItem>(row.ID));
        }
    } else if (const auto* currency = dynamic_cast<const UserCurrencyInfo*>(&item)) {
        const CurrencyTable& row = *currency->currencyTable;
        ShowCounted(EItemType::Currency, row.grade, row.icon, currency->UserItem->Count);
        Present(MakeCell<ItemCellUserCurrency>(row.ID));
    } else if (const auto* profile = dynamic_cast<const UserItemProfileInfo*>(&item)) {
        if (profile->profileTable != nullptr)
            ShowOwnedProfile(*profile->profileTable);
    }
}

void ItemSlotUI::UpdateView(const UserItemEquipData& equip)
{
    ShowEquipEntry(equip, true);
}

void ItemSlotUI::UpdateViewHideLevel(const UserItemEquipData& equip)
{
    ShowEquipEntry(equip, false);
}

void ItemSlotUI::UpdateViewHideLevel(const ItemInfo& equip)
{
    ResetMarks();
    SwitchLook(false);
    // Throws std::bad_cast for anything but equipment, so the caller must know the kind.
    ShowEquip(dynamic_cast<const ItemEquipInfo&>(equip), false);
}

void ItemSlotUI::SetEmpty(EEquipFilter filter)
{
    ResetMarks();
    SetIcon(imgIconEquip, AtlasTarget::EquipIcon, SpriteNameConvert::GetSpriteNameEmptySlotIconByEquip(filter));
    SetGradeFrame(imgBgSlot, 0);
    textLevel->SetText({});
    // Replaces the earlier cell, so a click on the empty place does not report the item that was
    // here.
    Present(MakeCell<ItemCellEmpty>());
}

void ItemSlotUI::SetOff()
{
    Object().SetActive(false);
}

void ItemSlotUI::ResetMarks()
{
    // Loops over addresses because a braced list of the references themselves would copy each one.
    // The grade badge is cleared along with the marks, since decorations never pass through
    // ShowPicture, which would otherwise set it.
    for (const auto* image : {&imgCanMorePower, &imgCanLevelUp, &imgCanUpgrade, &imgInstalled, &imgSelectedTarget,
                              &imgSelectedMat, &imgOriginGrade, &imgGradeBg, &imgGrade})
        SetShown(*image, false);
    for (const auto* object : {&goSelectedState, &goDimmed, &goRedDot, &goMergeRedDot, &goSelected, &goHighlight,
                               &goRewardable, &goLockState})
        SetShown(*object, false);
    // Puts the text back to its normal colour; whether the text is visible is left as it was.
    AddOnBuffText(false);
}

void ItemSlotUI::SwitchLook(bool isProfile)
{
    m_profilePicture.Reset();
    SetShown(m_objNormalItemRoot, !isProfile);
    SetShown(m_objProfileItemRoot, isProfile);
}

void ItemSlotUI::ShowPicture(EItemType kind, std::int32_t grade, const std::string& icon)
{
    SetGradeFrame(imgBgSlot, grade);
    // A missing badge image ends the test early, and its background is then hidden too. Grade 8
    // shows both, grade 5 neither.
    const bool hasBadge = imgGrade && TrySetGradeBadge(imgGrade, grade);
    SetShown(imgGradeBg, hasBadge);
    SetShown(imgGrade, hasBadge);
    SetIcon(imgIconEquip, AtlasOfItem(kind), icon);
}

void ItemSlotUI::ShowText(std::string text, engine::EAlignment alignment)
{
    textLevel->SetText(std::move(text));
    textLevel->SetAlignment(alignment);
}

void ItemSlotUI::ShowCounted(EItemType kind, std::int32_t grade, const std::string& icon, std::int32_t count)
{
    ShowPicture(kind, grade, icon);
    ShowText(StringConvert::BuildUnitNum(count), engine::EAlignment::Right);
}

void ItemSlotUI::ShowEquipPicture(const ItemEquipTable& row, std::int32_t grade)
{
    ShowPicture(EItemType::Equip, grade, row.icon);
    // Set in both directions, so the mark follows the row even if the slot was not reset before.
    SetShown(imgOriginGrade, row.originGrade == MarkedOriginGrade);
}

void ItemSlotUI::ShowEquip(const ItemEquipInfo& equip, bool showsLevel)
{
    ShowEquipPicture(*equip.equipTable, equip.Grade());
    ShowText(showsLevel ? StringConvert::BuildLevelText(equip.Level()) : std::string(), engine::EAlignment::Center);
    // Filled by member name because MakeCell handles two values at most, and this cell needs
    // three.
    auto cell = std::make_shared<ItemCellPureEquip>();
    cell->EquipID = equip.ItemID();
    cell->Grade = equip.Grade();
    cell->Level = equip.Level();
    Present(std::move(cell));
}

void ItemSlotUI::ShowOwnedEquip(const UserItemEquipData& equip, const ItemEquipTable& row, bool showsLevel)
{
    ShowEquipPicture(row, equip.Grade);
    textLevel->SetText(showsLevel ? StringConvert::BuildLevelText(equip.Level) : std::string());
    // The lock is tied to the level: a locked piece shown through UpdateViewHideLevel has no lock
    // mark.
    AddOnLockState(showsLevel && equip.LockState);
    // Holds the UID of the owned piece, unlike the cell in ShowEquip, which describes equipment by
    // its table ID, grade and level.
    Present(MakeCell<ItemCellUserEquip>(equip.UID));
}

void ItemSlotUI::ShowEquipEntry(const UserItemEquipData& equip, bool showsLevel)
{
    ResetMarks();
    SwitchLook(false);
    const ItemEquipTable* row = nullptr;
    // Unknown equipment is only logged. The marks are gone by then, but Present is not reached, so
    // the stored cell and the slot's visibility stay as they were.
    if (Design().TryFindEquip(equip.ItemEquipID, row))
        ShowOwnedEquip(equip, *row, showsLevel);
    else
        engine::Log::Warning("An item slot cannot show the unknown equipment " + std::to_string(equip.ItemEquipID));
}

void ItemSlotUI::ShowOther(const ItemEtcInfo& item)
{
    // Depends on the order of EEtcSubType: each value up to EventRouletteBonus counts as a bonus.
    const bool isBonus = item.Row().subType <= EEtcSubType::EventRouletteBonus;
    // Called for both outcomes, because the bonus look outlasts the item and a normal one has to
    // bring frame and text back.
    SetActiveRouletteSlot(isBonus);
    if (!isBonus) {
        SetGradeFrame(imgBgSlot, item.Grade());
        ShowText(StringConvert::BuildUnitNum(item.Count()), engine::EAlignment::Right);
    }
    // A bonus uses its own image only if goIconBonus exists, which matches the choice made in
    // SetActiveRouletteSlot. If the chosen image is missing, the icon is skipped and the cell is
    // still presented.
    if (const engine::Ref<engine::Image>& icon = isBonus && goIconBonus ? imgIconBonus : imgIconEquip)
        SetIcon(icon, AtlasTarget::StackItemIcon, item.IconName());
    Present(MakeCell<ItemCellEtcItem>(item.ID(), item.Count()));
}

void ItemSlotUI::SetActiveRouletteSlot(bool isBonus)
{
    SetShown(goIconBonus, isBonus);
    // The normal icon stays on for a bonus if there is no goIconBonus to take its place; otherwise
    // exactly one of the two is shown.
    SetShown(imgIconEquip, !isBonus || !goIconBonus);
    SetShown(textLevel, !isBonus);
    SetShown(imgBgSlot, !isBonus);
}

void ItemSlotUI::ShowProfile(const ItemProfileInfo& item)
{
    const bool isTitle = item.SlotType() == EProfileItemSlotType::Title;
    SetGradeFrame(imgBgSlot, item.Grade());
    SetShown(m_sprProfileItem, !isTitle);
    SetShown(m_objProfileTitleCommon, isTitle);
    // A title is represented by m_objProfileTitleCommon, so its own icon is never requested.
    if (!isTitle)
        m_profilePicture.Fill(m_sprProfileItem.Get(), item.IconName());
    Present(MakeCell<ItemCellProfileItem>(item.ProfileID()));
}

void ItemSlotUI::ShowOwnedProfile(const ItemProfileTable& row)
{
    const bool isTitle = row.subType == EProfileItemSlotType::Title;
    // Titles share one picture here, whatever their row names as icon.
    m_profilePicture.Fill(m_sprProfileItem.Get(), isTitle ? "img_profile_commontitle" : row.icon);
    // The frame is that of grade 1 for each owned decoration; the row's grade is not consulted.
    SetGradeFrame(imgBgSlot, 1);
    Present(MakeCell<ItemCellProfileItem>(row.ID));
}

void ItemSlotUI::Present(std::shared_ptr<const IItemCellData> cell)
{
    // The one place where the cell changes. A path that returns without calling Present therefore
    // leaves the slot reporting the item it showed before.
    ItemCellData = std::move(cell);
    Object().SetActive(true);
}

void ItemSlotUI::AddOnExState(const ItemSlotState& state)
{
    AddOnEnableIntalled(state.installed);
    AddOnCanMorePower(state.canMorePower);
    AddOnReddot(state.redDot);
    AddOnMergeReddot(state.canMerge);
    AddOnCompleted(state.completed); // before the two selections, which show again what it hides
    AddOnBuffText(state.buffCount);
    AddOnValueText(state.hideValue);
    // The two selection calls take no flag and can only switch on, hence the conditions. With
    // completed false and selectedTarget true, the dimming is first hidden by AddOnCompleted and
    // then shown again here together with the target image.
    if (state.selectedMat)
        AddOnSelectedMat();
    if (state.selectedTarget)
        AddOnSelectedTarget();
    AddOnEnableLevelUp(state.canLevelUp);
    AddOnEnableUpgrade(state.canUpgrade);
    // The same frame that a click's SwitchSelected toggles, so applying a state overrides what the
    // receiver of a click had chosen.
    SetShown(goSelected, state.selectedPure);
    AddOnHighlight(state.highlight);
    AddOnRewardable(state.rewardable);
    AddOnLockState(state.lockState);
}

void ItemSlotUI::AddOnHighlight(bool on)
{
    SetShown(goHighlight, on);
}

void ItemSlotUI::AddOnRewardable(bool on)
{
    SetShown(goRewardable, on);
}

void ItemSlotUI::AddOnLockState(bool on)
{
    SetShown(goLockState, on);
}

void ItemSlotUI::AddOnEnableLevelUp(bool on)
{
    SetShown(imgCanLevelUp, on);
}

void ItemSlotUI::AddOnEnableUpgrade(bool on)
{
    SetShown(imgCanUpgrade, on);
}

void ItemSlotUI::AddOnCanMorePower(bool on)
{
    SetShown(imgCanMorePower, on);
}

void ItemSlotUI::AddOnEnableIntalled(bool on)
{
    SetShown(imgInstalled, on);
}

void ItemSlotUI::AddOnReddot(bool on)
{
    SetShown(goRedDot, on);
}

void ItemSlotUI::AddOnMergeReddot(bool on)
{
    SetShown(goMergeRedDot, on);
}

void ItemSlotUI::AddOnCompleted(bool on)
{
    // Completed and chosen as material look the same: dimmed, with the imgSelectedMat image on
    // top.
    AddOnDimmed(on);
    SetShown(imgSelectedMat, on);
}

void ItemSlotUI::AddOnDimmed(bool on)
{
    SetShown(goSelectedState, on);
    SetShown(goDimmed, on);
}

void ItemSlotUI::AddOnSelectedMat()
{
    AddOnCompleted(true);
}

void ItemSlotUI::AddOnSelectedTarget()
{
    AddOnDimmed(true);
    // The other mark setters do not touch this image; it goes when ResetMarks runs for the next
    // item.
    SetShown(imgSelectedTarget, true);
}

void ItemSlotUI::AddOnBuffText(bool on)
{
    // Index 0 is the normal colour and 1 the buffed one, so both must be present before either is
    // used.
    if (textLevel && textColors.size() >= 2)
        textLevel->SetColor(textColors[on ? 1 : 0]);
}

void ItemSlotUI::AddOnValueText(bool hide)
{
    // The flag is the reverse of the other setters: true hides.
    SetShown(textLevel, !hide);
}

void ItemSlotUI::PlayAcivateEffect()
{
    if (ani)
        ani->Play("ActivateEffect", 0, 0.0f);
}

void ItemSlotUI::PlayAppearAnimation()
{
    m_appear.Complete(); // or it would take the swollen scale for its own
    const auto playSound = [this] {
        ISoundHandler* sound = ManagerHandler::Sound();
        // Tested when the callback runs, not when the animation is requested: a slot without
        // children, or whose first child is inactive by then, stays silent.
        if (sound != nullptr && Object().ChildCount() > 0 && Object().Child(0).IsActiveInHierarchy())
            sound->PlayUISound(m_audioClipName, 0);
    };
    // Kept so that a click can complete the animation and ChangeScale can stop it.
    m_appear = PopIn(*this, playSound);
}

void ItemSlotUI::ChangeScale(engine::Vector3 scale)
{
    // Killed rather than completed, since the scale it was heading for is about to be replaced;
    // left running, it would write over the new one.
    m_appear.Kill();
    // An animator that drives the scale would also undo the value set below. It is not switched on
    // again here.
    if (auto* animator = GetComponent<engine::Animator>())
        animator->SetEnabled(false);
    GetTransform().SetLocalScale(scale);
}

}
