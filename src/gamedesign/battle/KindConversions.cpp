/*
 * Turns an actor's side into hit flags, hit flags into a physics layer mask, and surface names
 * into their type. Targets that may still be 0 have to go through Override before ToLayerMask,
 * because 0 selects no layer.
 */
#include "gamedesign/battle/KindConversions.h"

#include "engine/Error.h"
#include "kit/util/ELayer.h"
#include "kit/util/FlagExtensions.h"

#include <string>

namespace Script::Extension {

EHitActorType EActorTypeExtensions::ToHitActorType(EActorType actorType)
{
    switch (actorType) {
    case EActorType::Player:
        return EHitActorType::Player;
    case EActorType::Monster:
        return EHitActorType::Monster;
    default:
        throw engine::Error("No attack hits actors of the type " + engine::EnumerationText(actorType));
    }
}

EHitActorType EHitActorTypeExtension::Override(EHitActorType own, EHitActorType forced,
                                               std::optional<EActorType> caster)
{
    if (forced != EHitActorType{})
        return forced;
    if (!caster)
        return own;
    // From here on own no longer counts. Any caster other than a player hits players; unlike
    // ToHitActorType, no type throws.
    return caster == EActorType::Player ? EHitActorType::Monster : EHitActorType::Player;
}

std::uint32_t EHitActorTypeExtension::ToLayerMask(EHitActorType hitType)
{
    using FlagExtensions::HasFlag;
    // All is 3 and has both bits, so it yields both layers; 0 yields an empty mask.
    return (HasFlag(hitType, EHitActorType::Player) ? LayerMask(ELayer::PlayerHit) : 0) |
           (HasFlag(hitType, EHitActorType::Monster) ? LayerMask(ELayer::MonsterHit) : 0);
}

ESurfaceType ESurfaceTypeExtensions::ConvertToType(std::string_view name)
{
    // The match is exact: "big" ends in the throw.
    if (name == "Big")
        return ESurfaceType::Big;
    if (name == "Small")
        return ESurfaceType::Small;
    throw engine::Error("_name: there is no surface \"" + std::string(name) + "\"");
}

}
