/*
 * Ties the art events to their dotted text names, their base records and the fields that belong to
 * them. ArtEventData heads the family: it names ActionEventData as its base and the concrete
 * events as its derived records, and each of those names it in return. The ArtEvent template
 * between them in C++ has no record, so the links pass over it.
 */
#include "gamedesign/actions/ArtEventData.h"

namespace CorvexSDK::Legacy::Action::Art {

ENGINE_DESCRIBE(ArtEventData, "CorvexSDK.Legacy.Action.Art.ArtEventData")
{
    record.Base<ActionEventData>();
    // The order is that of EArtEventType, from Effect at 0 to Feedback at 7. A new kind needs an
    // enumerator, a struct, a place in this list and a block of its own.
    record.Derived<EffectEventData, SoundEventData, CameraEventData, ScaleEventData, CameraAnimationEventData,
                   HideMeshEventData, HideColliderEventData, FeedbackEventData>();
    ENGINE_MEMBERS(sortIndex);
}

ENGINE_DESCRIBE(EffectEventData, "CorvexSDK.Legacy.Action.Art.EffectEventData")
{
    record.Base<ArtEventData>();
    ENGINE_MEMBERS(duration, templateName, boneType, realBoneName, attachType, creationType, destructionType,
                   bonePositionType, positionOffset, rotationOffset, scale);
}

ENGINE_DESCRIBE(SoundEventData, "CorvexSDK.Legacy.Action.Art.SoundEventData")
{
    record.Base<ArtEventData>();
    ENGINE_MEMBERS(duration, audioClipName, repeatCount, destructionType);
}

ENGINE_DESCRIBE(CameraEventData, "CorvexSDK.Legacy.Action.Art.CameraEventData")
{
    record.Base<ArtEventData>();
    ENGINE_MEMBERS(duration, inDuration, outDuration, positionOffset, rotationOffset, addFOV, usePlayerDirection,
                   directionOffset, inFollowSpeed, outFollowSpeed);
}

ENGINE_DESCRIBE(ScaleEventData, "CorvexSDK.Legacy.Action.Art.ScaleEventData")
{
    record.Base<ArtEventData>();
    ENGINE_MEMBERS(duration, useLerp, lerpDuration, inScale, outScale, scale, boneName);
}

ENGINE_DESCRIBE(CameraAnimationEventData, "CorvexSDK.Legacy.Action.Art.CameraAnimationEventData")
{
    record.Base<ArtEventData>();
    ENGINE_MEMBERS(duration, animation);
}

ENGINE_DESCRIBE(HideMeshEventData, "CorvexSDK.Legacy.Action.Art.HideMeshEventData")
{
    record.Base<ArtEventData>();
    ENGINE_MEMBERS(duration, playType, priority);
}

ENGINE_DESCRIBE(HideColliderEventData, "CorvexSDK.Legacy.Action.Art.HideColliderEventData")
{
    record.Base<ArtEventData>();
    ENGINE_MEMBERS(duration, playType);
}

ENGINE_DESCRIBE(FeedbackEventData, "CorvexSDK.Legacy.Action.Art.FeedbackEventData")
{
    record.Base<ArtEventData>();
    ENGINE_MEMBERS(duration, feedbackName);
}

}
