/*
 * Answers the calls of IEntityUI by doing nothing, so that code which reports damage, deaths or
 * speech needs no case of its own for a place without such a display. It holds no state, and its
 * calls may come in any order.
 */
#pragma once

#include "battle/presentation/world/IEntityUI.h"

namespace Tarnwick::UI {

// For the lobby, whose figures have no bars, numbers or bubbles.
class EmptyEntityUI : public IEntityUI
{
public:
    void Init() override {}
    void CleanUp() override {}
    void SetVisible(bool) override {}
    void CustomUpdate(float) override {}
    void OnChangeSetting() override {}
    void SetDamageUI(Actor&, const FunctionContext&) override {}
    void SetDamageUI(Actor&, const PassiveData&) override {}
    void SetDamageUI(Actor&, std::int32_t, std::string_view) override {}
    void SetDamageUI(Actor&, std::string_view) override {}
    void SetHPUI(Actor&) override {}
    void ShowHPUI(Actor&, bool) override {}
    // Yes for each actor, although SetHPUI has made no bar; the answer does not depend on earlier
    // calls.
    bool CheckOwnedHPUI(const Actor&) const override { return true; }
    void OnDead(Actor&) override {}
    void SetIndicator(Actor&) override {}
    void ReleaseIndicator(MonsterActorTable::EMonsterType) override {}
    void SetIndicator(engine::Transform&, std::string_view, bool) override {}
    void SetSpeechBubbleUI(const SpeechBubbleDesc&) override {}
    void ReleaseSpeechBubbleUI(Actor&) override {}
    void ActivateFeedbackIcon_Module(Actor&, const ModuleTable&) override {}
};

}
