#include "features/gacha/roulette/RouletteBonusSlot.h"

#include "gamedesign/tables/ItemETCTable.h"
#include "screens/widgets/WidgetParts.h"
#include "services/ISoundHandler.h"
#include "services/ManagerHandler.h"
#include "user/records/ItemCellData.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(RouletteBonusSlot, "Tarnwick.UI.RouletteBonusSlot")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(btnSlot, imgIcon, goActiveEffect, AniActive, goJackpotEffect, clrActiveSlot, clrDeactiveSlot,
                   strSoundActive);
}

void RouletteBonusSlot::OnCreated()
{
    btnSlot->Clicked().Add(this, &RouletteBonusSlot::OnClick);
}

void RouletteBonusSlot::OnClick()
{
    auto cell = std::make_shared<ItemCellEtcItem>();
    cell->ItemID = m_itemID;
    cell->Count = 1;
    const engine::Vector2 size = imgIcon->GetRect().Size();
    CallIfSet(m_onClick, CellClickData{std::move(cell),
                                       {.CellPosRatioX = GetTransform().Position().x,
                                        .CellPosRatioY = ShareFromTop(GetTransform()),
                                        .CellSizeWidth = size.x,
                                        .CellSizeHeight = size.y * GetTransform().LocalScale().y}});
}

void RouletteBonusSlot::SetInfo(const ItemETCTable& item, bool isLit, ItemSlotUI::ClickMethod onClick)
{
    m_itemID = item.ID;
    m_onClick = std::move(onClick);
    SetIcon(imgIcon, AtlasTarget::StackItemIcon, item.icon);
    SetActiveSlot(isLit, true);
}

void RouletteBonusSlot::SetActiveSlot(bool isLit, bool isFirst)
{
    imgIcon->SetColor(isLit ? clrActiveSlot : clrDeactiveSlot);
    SetShown(goActiveEffect, isLit);
    AniActive->Play();
    if (!isLit)
        AniActive->Stop();
    else if (Tarnwick::ISoundHandler* sound = ManagerHandler::Sound(); sound != nullptr && !isFirst)
        sound->PlayUISound(strSoundActive, 0);
}

void RouletteBonusSlot::SetActiveJackpotEffect(bool on)
{
    SetShown(goJackpotEffect, on);
}

}
