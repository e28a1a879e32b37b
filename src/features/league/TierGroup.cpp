/*
 * Shows a tier by its number, with icon and name both taken from TierConverter.
 */
#include "features/league/TierGroup.h"

#include "screens/widgets/WidgetParts.h"
#include "user/convert/TierConverter.h"

namespace Tarnwick::UI {

ENGINE_DESCRIBE(TierGroup, "Tarnwick.UI.TierGroup")
{
    ENGINE_MEMBERS(root, imgTier, textTier);
}

void TierGroup::SetTier(std::int32_t tier) const
{
    // Each image gets the same icon, so the parts of the emblem always show one tier.
    for (const engine::Ref<engine::Image>& image : imgTier)
        SetIcon(image, AtlasTarget::OutGameBossChallenge, TierConverter::ConvertTierBigIcon(tier));
    textTier->SetText(Translated(TierConverter::ConvertTierNameKeyword(tier)));
}

}
