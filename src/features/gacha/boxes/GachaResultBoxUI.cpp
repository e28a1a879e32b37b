/*
 * Shows one result as a closed box with its icon, then opens it with effects that depend on the
 * grade. Set prepares everything while the box is idle, waits for the delay and hands over to
 * PlayDirection, which lights the effects and plays the opening. The grade picks the sprite, the
 * animation controller and the effects. The origin grade of equipment adds a badge and, on high
 * grades, two more effects.
 */
#include "features/gacha/boxes/GachaResultBoxUI.h"

#include "resources/items/ItemInfo.h"
#include "screens/widgets/WidgetParts.h"
#include "user/convert/SpriteNameConvert.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(GachaResultBoxUI, "Tarnwick.UI.GachaResultBoxUI")
{
    record.Base<engine::Component>();
    ENGINE_MEMBERS(m_aniCon1, m_aniCon23, m_aniCon456, m_aniBox, m_imgBoxBg, m_imgBox, m_imgIcon, m_imgOriginS);
    ENGINE_MEMBERS(m_backEfxGrade2, m_backEfxGrade3, m_backEfxGrade4, m_backEfxGrade4Plus, m_backEfxGrade5,
                   m_frontEfxGrade123, m_frontEfxGrade4, m_frontEfxGrade4Plus, m_frontEfxGrade5, m_frontEfxGrade45Add,
                   m_frontEfxGrade45Ealry, m_openDelay);
}

namespace {

// False for anything that is not equipment. An origin grade of 2 passes, 1 does not.
bool IsOriginOverS(const ItemInfo& item)
{
    const auto* equip = dynamic_cast<const ItemEquipInfo*>(&item);
    return equip != nullptr && equip->OriginGrade() > 1;
}

}

engine::Task<> GachaResultBoxUI::Set(std::shared_ptr<ItemInfo> item, engine::CancellationToken token)
{
    // Clears what an earlier result left lit, as the new effects come only after the delay.
    InitEfx();
    SetIcon(m_imgIcon, AtlasOfItem(item->ItemType()), item->IconName());
    SetShown(m_imgOriginS, IsOriginOverS(*item));
    const std::string box = SpriteNameConvert::GachaBoxByGrade(item->Grade());
    SetIcon(m_imgBox, AtlasTarget::OnGameGachaBox, box);
    SetIcon(m_imgBoxBg, AtlasTarget::OnGameGachaBox, box);
    // The controller must be in place before a state is played, because the length of "Play" is
    // later read from this animator too.
    m_aniBox->SetController(GetCon(item->Grade()));
    m_aniBox->Play("Idle");
    co_await engine::Seconds(m_openDelay, token);
    // Awaited and not just started, so that the caller's wait covers the opening as well.
    co_await PlayDirection(std::move(item), std::move(token));
}

engine::Task<> GachaResultBoxUI::PlayDirection(std::shared_ptr<ItemInfo> item, engine::CancellationToken token)
{
    SetEfx(item->Grade(), IsOriginOverS(*item));
    m_aniBox->Play("Play", 0, 0);
    co_await engine::Seconds(m_aniBox->LengthOf("Play"), std::move(token));
}

void GachaResultBoxUI::InitEfx() const
{
    for (const auto& effect :
         {m_backEfxGrade2, m_backEfxGrade3, m_backEfxGrade4, m_backEfxGrade4Plus, m_backEfxGrade5, m_frontEfxGrade123,
          m_frontEfxGrade4, m_frontEfxGrade4Plus, m_frontEfxGrade5, m_frontEfxGrade45Add, m_frontEfxGrade45Ealry})
        SetShown(effect, false);
}

void GachaResultBoxUI::SetEfx(std::int32_t grade, bool isOriginGradeOverS) const
{
    // Each effect is set to shown or hidden, so the outcome does not depend on what was lit
    // before. Grade 1 lights none. Grade 4 with an origin grade of 2 lights six: the front and
    // back of 4, the two for 4 and above, and the two Plus ones.
    SetShown(m_frontEfxGrade123, grade == 2 || grade == 3);
    SetShown(m_backEfxGrade2, grade == 2);
    SetShown(m_backEfxGrade3, grade == 3);
    SetShown(m_frontEfxGrade4, grade == 4);
    SetShown(m_backEfxGrade4, grade == 4);
    // Grade 6 has no effects of its own and shares those of 5.
    const bool isBest = grade == 5 || grade == 6;
    SetShown(m_frontEfxGrade5, isBest);
    SetShown(m_backEfxGrade5, isBest);
    const bool isRare = grade == 4 || isBest;
    SetShown(m_frontEfxGrade45Add, isRare);
    SetShown(m_frontEfxGrade45Ealry, isRare);
    SetShown(m_backEfxGrade4Plus, isRare && isOriginGradeOverS);
    SetShown(m_frontEfxGrade4Plus, isRare && isOriginGradeOverS);
}

std::shared_ptr<const engine::AnimationController> GachaResultBoxUI::GetCon(std::int32_t grade)
{
    // Grades 4 to 6 share one controller, 2 and 3 another, and whatever is left, 1 included, takes
    // the first.
    if (grade >= 4 && grade <= 6)
        return m_aniCon456.Get();
    return grade == 2 || grade == 3 ? m_aniCon23.Get() : m_aniCon1.Get();
}

}
