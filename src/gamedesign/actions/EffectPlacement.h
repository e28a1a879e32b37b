#pragma once

#include "engine/Enumeration.h"

#include <cstdint>

// How the point of an actor is named to which an effect belongs.
ENGINE_ENUM(EBoneType, std::int32_t, "EBoneType",
            Virtual = 0, // an EBonePositionType, which the actor's tuning places
            Real = 1,    // a bone of the skeleton, by name
);

ENGINE_ENUM(EBonePositionType, std::int32_t, "EBonePositionType", None = 0, Head = 1, Chest = 2, Hit = 3, HPBar = 4,
            DamageFont = 5, FeedbackIconModule = 6);

ENGINE_ENUM(EAttachType, std::int32_t, "EAttachType",
            None = 0,               // stays where it was placed
            Attach = 1,             // follows the point's position and rotation
            AttachButNotRotate = 2, // follows the position only
);

namespace CorvexSDK::Legacy::Game {

// When the owner already shows an effect of the same template.
ENGINE_ENUM(ECreationType, std::int32_t, "CorvexSDK.Legacy.Game.ECreationType",
            None = 0,                // one more
            SkipAtSameResource = 1,  // none until the earlier one has finished
            ReplaceSameResource = 2, // the earlier one ends
);

// When an effect or a sound ends.
ENGINE_ENUM(EDestructionType, std::int32_t, "CorvexSDK.Legacy.Game.EDestructionType",
            None = 0,           // when nothing of it plays any more
            Duration = 1,       // after the duration given with it
            ActionFinished = 2, // with the action that started it
            OnDead = 3,         // with its owner
);

}
