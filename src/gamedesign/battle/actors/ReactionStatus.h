#pragma once

#include "engine/Math.h"

#include <cstdint>
#include <string>
#include <vector>

// How an actor reacts to hits: Actor::ReactionStatus.
struct ReactionStatus
{
    // What becomes of a knock-out or wall impact that the actor does not play.
    ENGINE_NESTED_ENUM(EUnUsedOption, std::int32_t, "Actor+ReactionStatus+EUnUsedOption", SupersedeByHit = 0,
                       NotUseKnockOut = 1);

    std::vector<std::string> hitActions; // one is played at a hit; none: hits play no reaction
    bool overrideHitAction = false;      // also in place of a running hit action
    float pushMultiplier = 1;
    float decelerationMultiplier = 1;
    float aerialMultiplier = 1;
    float gravityMultiplier = 1;
    float spinMultiplier = 1;
    float spinDecelerationMultiplier = 1;
    bool useKnockOut = false;
    EUnUsedOption knockOutOption = EUnUsedOption::NotUseKnockOut;
    std::vector<std::string> supersedKnockOutActions;
    bool useWallImpact = false;
    EUnUsedOption wallImpactOption = EUnUsedOption::NotUseKnockOut;
    std::vector<std::string> supersedWallImpactActions;
    bool useShake = false; // the model shakes at a hit
    engine::Vector3 posInfluence{0.5f, 0.5f, 0.5f};
    engine::Vector3 rotInfluence;
    float magnitute = 0.75f;
    float rough = 0.75f;
    float fadeIn = 0.75f; // seconds
    float fadeOut = 0.75f;

    bool IgnoreHitReaction() const { return hitActions.empty(); }
    bool IgnoreKnockOut() const { return !useKnockOut && knockOutOption == EUnUsedOption::NotUseKnockOut; }
    bool SupersedeKnockOut() const { return !useKnockOut && knockOutOption == EUnUsedOption::SupersedeByHit; }
    bool IgnoreWallImpact() const { return !useWallImpact && wallImpactOption == EUnUsedOption::NotUseKnockOut; }
    bool SupersedeWallImpact() const { return !useWallImpact && wallImpactOption == EUnUsedOption::SupersedeByHit; }
};
ENGINE_RECORD(ReactionStatus);
