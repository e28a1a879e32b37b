#pragma once

#include "gamedesign/tables/MonsterActorTable.h"

#include <cstdint>
#include <string_view>

class Actor;
struct FunctionContext;
struct ModuleTable;
struct PassiveData;
namespace engine {
class Transform;
}

namespace Tarnwick::UI {

struct SpeechBubbleDesc;

// All that the battle shows over its actors, as the battle calls it. Each battle step updates it, after the HUD.
class IEntityUI
{
public:
    virtual ~IEntityUI() = default;

    virtual void Init() = 0;
    virtual void CleanUp() = 0;
    virtual void SetVisible(bool isVisible) = 0;
    virtual void CustomUpdate(float frameTime) = 0;
    virtual void OnChangeSetting() = 0;

    // Over the actor: the number of a hit, a passive's text, a number in a named style, a style's own text.
    virtual void SetDamageUI(Actor& actor, const FunctionContext& hit) = 0;
    virtual void SetDamageUI(Actor& actor, const PassiveData& passiveData) = 0;
    virtual void SetDamageUI(Actor& actor, std::int32_t value, std::string_view damageFontType) = 0;
    virtual void SetDamageUI(Actor& actor, std::string_view damageFontType) = 0;

    // HP bars
    virtual void SetHPUI(Actor& actor) = 0;
    virtual void ShowHPUI(Actor& actor, bool isShow) = 0;
    virtual bool CheckOwnedHPUI(const Actor& actor) const = 0;
    virtual void OnDead(Actor& actor) = 0;

    // Markers at the screen's edge: one per monster type, and one for any object.
    virtual void SetIndicator(Actor& targetActor) = 0;
    virtual void ReleaseIndicator(MonsterActorTable::EMonsterType monsterType) = 0;
    virtual void SetIndicator(engine::Transform& targetTransform, std::string_view iconName,
                              bool inactiveWhenScreenOut) = 0;

    // Bubbles and icons
    virtual void SetSpeechBubbleUI(const SpeechBubbleDesc& desc) = 0;
    virtual void ReleaseSpeechBubbleUI(Actor& actor) = 0;
    virtual void ActivateFeedbackIcon_Module(Actor& owner, const ModuleTable& module) = 0;
};

}
