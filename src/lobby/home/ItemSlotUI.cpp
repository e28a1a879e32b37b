#include "lobby/home/ItemSlotUI.h"

#include "engine/scene/SceneObject.h"
#include "resources/ISpriteHandler.h"
#include "resources/ResourceHandler.h"
#include "resources/items/ItemInfo.h"
#include "user/convert/SpriteNameConvert.h"
#include "user/convert/StringConvert.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(ItemSlotUI, "Tarnwick.UI.ItemSlotUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(imgBgSlot, imgIconEquip, imgGradeBg, imgGrade, textLevel);
}

namespace {

AtlasTarget AtlasOf(EItemType kind)
{
    switch (kind) {
    case EItemType::Equip:
        return AtlasTarget::EquipIcon;
    case EItemType::Currency:
        return AtlasTarget::CurrencyIcon;
    default:
        return AtlasTarget::StackItemIcon;
    }
}

}

void ItemSlotUI::UpdateView(const ItemInfo& item)
{
    Object().SetActive(true);
    ShowGrade(item.Grade());
    ResourceHandler::Instance()->Sprite().AdjustSprite2Image(AtlasOf(item.ItemType()), item.IconName(),
                                                             imgIconEquip.Get());
    switch (item.ItemType()) {
    case EItemType::Equip:
        return ShowText(StringConvert::BuildLevelText(static_cast<const ItemEquipInfo&>(item).Level()),
                        engine::EAlignment::Center);
    case EItemType::Player:
        return ShowText({}, engine::EAlignment::Right);
    default:
        return ShowText(StringConvert::BuildUnitNum(item.Count()), engine::EAlignment::Right);
    }
}

void ItemSlotUI::SetOff()
{
    Object().SetActive(false);
}

void ItemSlotUI::ShowGrade(std::int32_t grade)
{
    const ResourceHandler& resources = *ResourceHandler::Instance();
    resources.Sprite().AdjustSprite2Image(AtlasTarget::ItemSlot, SpriteNameConvert::GetSpriteNameSlotBgByGrade(grade),
                                          imgBgSlot.Get());
    std::int32_t subGrade = 0;
    const bool hasBadge = resources.UtilFunction().TryFindSubGrade(grade, subGrade);
    imgGradeBg->Object().SetActive(hasBadge);
    imgGrade->Object().SetActive(hasBadge);
    if (hasBadge)
        resources.Sprite().AdjustSprite2Image(
            AtlasTarget::ItemSlot, SpriteNameConvert::GetSpriteNameSlotGradeBySubGrade(subGrade), imgGrade.Get());
}

void ItemSlotUI::ShowText(const std::string& text, engine::EAlignment alignment)
{
    textLevel->SetText(text);
    textLevel->SetAlignment(alignment);
}

}
