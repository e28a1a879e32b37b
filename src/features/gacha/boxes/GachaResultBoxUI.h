/*
 * Declares the component that shows one result as a box. A result screen calls Set and waits for
 * the returned task, and the other methods serve that call. The references are to parts of the
 * scene: three controllers by grade, the images, and effects behind and in front of the box.
 */
#pragma once

#include "engine/Task.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Image.h"
#include "engine/ui/OpacityGroup.h"

#include <cstdint>
#include <memory>

namespace Tarnwick {

// Declared only, which is enough for a shared_ptr in a signature; the .cpp includes the full type.
class ItemInfo;

namespace UI {

// The box of one result, which springs open with a show by its grade.
class GachaResultBoxUI : public engine::Component
{
public:
    // Closed, then opened after its delay. It ends when the show does.
    engine::Task<> Set(std::shared_ptr<ItemInfo> item, engine::CancellationToken token);

private:
    ENGINE_DESCRIBES_PRIVATE(GachaResultBoxUI);

    // The second half of Set: the effects and the opening itself, without the delay.
    engine::Task<> PlayDirection(std::shared_ptr<ItemInfo> item, engine::CancellationToken token);
    void InitEfx() const;
    void SetEfx(std::int32_t grade, bool isOriginGradeOverS) const;
    std::shared_ptr<const engine::AnimationController> GetCon(std::int32_t grade);

    using Controller = engine::AssetField<engine::AnimationController>;
    // Also for a grade that the other two controllers do not cover.
    Controller m_aniCon1;
    Controller m_aniCon23;
    Controller m_aniCon456;
    engine::Ref<engine::Animator> m_aniBox;
    engine::Ref<engine::Image> m_imgBoxBg;
    engine::Ref<engine::Image> m_imgBox;
    engine::Ref<engine::Image> m_imgIcon;
    engine::Ref<engine::Image> m_imgOriginS; // for equipment that began above grade 1
    engine::Ref<engine::SceneObject> m_backEfxGrade2;
    engine::Ref<engine::SceneObject> m_backEfxGrade3;
    engine::Ref<engine::SceneObject> m_backEfxGrade4;
    // Needs a grade of 4 to 6 and equipment whose origin grade is above 1, as does its front
    // counterpart.
    engine::Ref<engine::SceneObject> m_backEfxGrade4Plus;
    // Lit for grade 6 too, like the front one.
    engine::Ref<engine::SceneObject> m_backEfxGrade5;
    // Lit for grades 2 and 3, but not for 1.
    engine::Ref<engine::SceneObject> m_frontEfxGrade123;
    engine::Ref<engine::SceneObject> m_frontEfxGrade4;
    engine::Ref<engine::SceneObject> m_frontEfxGrade4Plus;
    engine::Ref<engine::SceneObject> m_frontEfxGrade5;
    engine::Ref<engine::SceneObject> m_frontEfxGrade45Add;
    engine::Ref<engine::SceneObject> m_frontEfxGrade45Ealry;
    // Seconds for which the box stays idle before it opens.
    float m_openDelay = 0;
};
ENGINE_RECORD(GachaResultBoxUI);

}

}
