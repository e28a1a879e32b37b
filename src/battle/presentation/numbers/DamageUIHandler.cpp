/*
 * Decides whether and how a hit or word appears over an actor, and starts its text and images on
 * the same flight. Set turns away distant fights, requests without a style and words already
 * shown, before it rolls any dice or takes any element. It then fills in the flight, and places
 * the images by the size that the text reports. Missing styles and curves are logged once for each
 * distinct message.
 */
#include "battle/presentation/numbers/DamageUIHandler.h"

#include "battle/actors/core/Actor.h"
#include "battle/flow/hub/GameLogicHandler.h"
#include "battle/flow/hub/GameLogicManager.h"
#include "battle/presentation/numbers/DamageFontUI.h"
#include "battle/presentation/numbers/DamageImageUI.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "gamedesign/tuning/DamageFontInfoConstants.h"

namespace Tarnwick::UI {

namespace {

constexpr float MaxTargetDistance = 12; // of the actor from its own target: a fight farther off shows no numbers

const DamageFontInfoConstants& Constants()
{
    return GameLogicHandler::Logic().DamageFontInfoConstants();
}

engine::Vector3 GetAddPosition()
{
    // By EPosType.
    constexpr engine::Vector2 Directions[] = {{0, 0},   {0, 1}, {0, -1}, {-1, 0}, {-1, 1},
                                              {-1, -1}, {1, 0}, {1, 1},  {1, -1}};
    // The roll is used as an index, so EOE must not exceed the nine entries above.
    const std::int32_t place = GameLogicHandler::Logic().RollDice(0, static_cast<std::int32_t>(EPosType::EOE));
    // With an offset of (40, 20), a roll of 4 picks {-1, 1} and gives (-40, 20).
    const engine::Vector2 offset = Scale(Directions[place], Constants().offset);
    return {offset.x, offset.y, 0};
}

// At random, or for each actor and style in turn.
const std::string& NextCurveKey(Actor& actor, std::string_view infoKey, const DamageFontInfo& style)
{
    const std::vector<std::string>& keys = style.animationCurveKeys;
    // There must be at least one key, which GetAnimCurveInfo checks before calling.
    const auto count = static_cast<std::int32_t>(keys.size());
    if (style.useRandom)
        return keys[static_cast<std::size_t>(GameLogicHandler::Logic().RollDice(0, count))];
    // The index lives in the actor and starts at -1, so the first number takes key 0. Three keys
    // then go 0, 1, 2 and 0 again.
    std::int32_t& index = actor.DamageFontAnimationCurveKeys().try_emplace(std::string(infoKey), -1).first->second;
    index = index + 1 < count ? index + 1 : 0;
    return keys[static_cast<std::size_t>(index)];
}

}

void DamageUIHandler::Set(const DamageUIHandleDesc& desc)
{
    if (desc.Target.DistanceToTarget() > MaxTargetDistance)
        return;
    const DamageFontInfo* style = FindFontInfo(desc);
    if (style == nullptr)
        return;
    // A word says no more when it stands there six times.
    const bool isWord = desc.Damage < 0 && desc.passive == nullptr;
    // Numbers and the texts of passives skip this check and may appear together.
    if (isWord && m_elements.isShown(desc.Target, *style))
        return;

    DamageElement::Flight flight{.Target = desc.Target,
                                 .FontInfo = style,
                                 .FollowTime = Constants().followTime,
                                 .MaxDistance = Constants().maxDistance,
                                 .DistanceInterval = Constants().distanceInterval};
    // Both may roll the dice: the offset first.
    if (desc.IsNested)
        flight.AddPos = GetAddPosition();
    // A nested number in a random style rolls twice, and one with a clip that is not nested not at
    // all. Changing these conditions shifts the later rolls of the battle.
    if (!style->useAnimationClip)
        flight.AnimCurveInfo = GetAnimCurveInfo(desc, *style);

    DamageFontUI* text = m_elements.getFont(desc.Target);
    const engine::Vector2 textSize = text != nullptr ? text->Set(flight, desc.Damage, desc.Combo) : engine::Vector2();
    // An image element is asked for only when the style uses one. Without a text the size is zero,
    // and the images close up around the middle.
    if (DamageImageUI* images = DamageImageUI::UseImage(*style) ? m_elements.getImage(desc.Target) : nullptr)
        images->Set(flight, textSize);
}

const DamageFontInfo* DamageUIHandler::FindFontInfo(const DamageUIHandleDesc& desc)
{
    // The key is looked up first, then the actor's type within it; a style for another type does
    // not stand in.
    const auto& styles = desc.passive != nullptr ? Constants().passiveDamageFontInfo : Constants().normaldamageFontInfo;
    const EActorType side = desc.Target.ActorType();
    if (const auto bySide = styles.find(std::string(desc.InfoKey)); bySide != styles.end()) {
        if (const auto style = bySide->second.find(side); style != bySide->second.end())
            return &style->second;
    }
    if (desc.passive != nullptr)
        TellOnce(engine::Format("패시브 데미지 폰트 정보가 없습니다. InfoKey: {0}, ActorType: {1}, PassiveID: {2}",
                                desc.InfoKey, side, desc.passive->ID));
    else
        TellOnce(engine::Format("일반 데미지 폰트 정보가 없습니다. InfoKey: {0}, ActorType: {1}", desc.InfoKey, side));
    return nullptr;
}

const DamageFontAnimationCurveInfo* DamageUIHandler::GetAnimCurveInfo(const DamageUIHandleDesc& desc,
                                                                      const DamageFontInfo& style)
{
    if (style.animationCurveKeys.empty()) {
        engine::Log::WarningOnce("애니메이션 커브를 사용하지만 키가 없습니다.");
        // Without curves the number still shows, unmoving, for the duration of its style.
        return nullptr;
    }
    const auto& curves = Constants().damageFontAnimationCurveInfos;
    // This moves the actor's turn on even if the key then turns out to have no curve.
    const auto found = curves.find(NextCurveKey(desc.Target, desc.InfoKey, style));
    if (found != curves.end())
        return &found->second;
    TellOnce("데미지 폰트 애니메이션 커브 키가 올바르지 않습니다.");
    return nullptr;
}

void DamageUIHandler::TellOnce(std::string error)
{
    // Logs the stored string, since the argument has been moved from.
    if (const auto [told, isNew] = m_toldErrors.insert(std::move(error)); isNew)
        engine::Log::Error(*told);
}

}
