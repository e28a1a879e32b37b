/*
 * Declares a row that keeps a grade, a lock flag and a single click action that takes a grade as
 * its argument. The owner hands in that action and sets grade, lock and text through separate
 * calls, so a row that is reused for another grade needs each of them again.
 */
#pragma once

#include "engine/Ref.h"
#include "engine/scene/Component.h"
#include "screens/core/controls/GradeImageHolder.h"
#include "screens/core/controls/ImageHolder.h"
#include "screens/core/controls/OxButton.h"
#include "screens/core/controls/TextHolder.h"

#include <cstdint>
#include <functional>
#include <string_view>

namespace engine {
class Animator;
}

namespace Tarnwick::UI {

// What a piece of equipment gains at one grade. Only a locked row can be clicked. Each of its widgets may be missing.
class StatusDescSlotUI : public engine::Component
{
public:
    // Replaces the action given before, since the row keeps just one.
    void RegisterOnClick(std::function<void(std::int32_t grade)> onClick) { m_onClick = std::move(onClick); }
    void RegisterGrade(std::int32_t grade);
    void SetActive(bool active);
    void SetLock(bool locked);
    void SetStatus(std::string_view text);
    void PlayAnim(std::string_view state);

private:
    ENGINE_DESCRIBES_PRIVATE(StatusDescSlotUI);

    void OnCreated() override;
    void OnClick();

    engine::Ref<CorvexSDK::Legacy::UI::ImageHolder> imgGradeIcon;
    engine::Ref<CorvexSDK::Legacy::UI::GradeImageHolder> gradeIconImgHolder;
    engine::Ref<engine::Image> imgLock;
    engine::Ref<CorvexSDK::Legacy::UI::TextHolder> textStatus;
    engine::Ref<engine::Animator> anim;
    engine::Ref<CorvexSDK::Legacy::UI::OxButton> m_btn;
    std::int32_t focusGrade = 0;

    // Empty until RegisterOnClick is called; calling an empty std::function throws, so it has to
    // be tested before use.
    std::function<void(std::int32_t)> m_onClick;
    bool m_isLocked = false;
};
ENGINE_RECORD(StatusDescSlotUI);

}
