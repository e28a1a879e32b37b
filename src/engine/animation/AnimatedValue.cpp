/*
 * Lets an animation drive one property of a scene object relative to the value it had at rest.
 * Find picks the component that carries the property, on a renderer, a UI rectangle or a plain
 * transform, and the constructor records the resting value from it. Write then turns numbers into
 * offsets, factors or plain values depending on the property, while sprites go through
 * WriteSprite. The target is held by a reference that reads as none once the component is gone,
 * and writes then do nothing.
 */
#include "engine/animation/AnimatedValue.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/OpacityGroup.h"
#include "engine/world/SpriteRenderer.h"

namespace engine {

namespace {

constexpr std::string_view BaseColor = "_BaseColor";

// Opacity always finds a target, since a missing group is added to the object; colour, fill and
// sprite give null when the object has no fitting component.
Component* UiTargetOf(LayoutRect& rect, EAnimated property)
{
    switch (property) {
    case EAnimated::Opacity:
        return &rect.Object().GetOrAddComponent<OpacityGroup>();
    case EAnimated::Color:
        return rect.GetComponent<Graphic>();
    case EAnimated::Fill:
    case EAnimated::Sprite:
        return rect.GetComponent<Image>();
    default:
        return &rect;
    }
}

// Size and fill exist only in the UI, so on a plain object they end here as null.
Transform* TransformTargetOf(SceneObject& object, EAnimated property)
{
    const bool fits = property == EAnimated::Position || property == EAnimated::Rotation ||
                      property == EAnimated::Scale || property == EAnimated::Active;
    return fits ? &object.GetTransform() : nullptr;
}

Renderer* RendererTargetOf(SceneObject& object, EAnimated property)
{
    if (property == EAnimated::Sprite)
        return object.GetComponent<SpriteRenderer>();
    if (property != EAnimated::Opacity && property != EAnimated::Color)
        return nullptr;
    Renderer* renderer = object.GetComponent<Renderer>();
    const std::shared_ptr<const Material> material = renderer != nullptr ? renderer->SharedMaterial() : nullptr;
    // Opacity and colour both live in the material's base colour, so a renderer whose material
    // lacks that property is no target.
    return material && material->HasProperty(BaseColor) ? renderer : nullptr;
}

Color BaseColorOf(Component& renderer)
{
    const std::shared_ptr<const Material> material = static_cast<Renderer&>(renderer).SharedMaterial();
    return material ? material->GetColor(BaseColor) : Color();
}

template <class Shower>
void ShowSprite(Component& target, const std::shared_ptr<const Sprite>& sprite)
{
    if (auto& shower = static_cast<Shower&>(target); shower.GetSprite() != sprite)
        shower.SetSprite(sprite);
}

Vector3 WithoutAlpha(Color color)
{
    return {color.r, color.g, color.b};
}

Vector3 Raised(Vector2 flat)
{
    return {flat.x, flat.y, 0};
}

// Layout and code go on placing a rectangle: where they have, that is its resting value from now on.
Vector2 Follow(Vector2 now, Vector2& written, Vector3& rest, Vector3 added)
{
    // Each axis is compared with what was last written. With rest 10 and written 15, a value still
    // at 15 keeps rest 10, and adding 7 writes 17; had layout moved it to 40, rest becomes 40 and
    // 47 is written.
    if (now.x != written.x)
        rest.x = now.x;
    if (now.y != written.y)
        rest.y = now.y;
    written = {rest.x + added.x, rest.y + added.y};
    return written;
}

}

std::optional<AnimatedValue> AnimatedValue::Find(SceneObject& object, EAnimated property)
{
    // A fitting renderer wins even on an object that has a layout rectangle, and is then not
    // treated as UI.
    if (Renderer* renderer = RendererTargetOf(object, property))
        return AnimatedValue(*renderer, property, false);
    LayoutRect* rect = LayoutRect::Of(object);
    Component* target = rect != nullptr ? UiTargetOf(*rect, property) : TransformTargetOf(object, property);
    if (target == nullptr)
        return std::nullopt;
    return AnimatedValue(*target, property, rect != nullptr);
}

// The casts here and in the write methods are unchecked: they rely on Find having matched target,
// property and isUi.
AnimatedValue::AnimatedValue(Component& target, EAnimated property, bool isUi)
    : m_target(target), m_property(property), m_isUi(isUi)
{
    const Transform& transform = target.GetTransform();
    switch (property) {
    case EAnimated::Position:
        m_rest = isUi ? Raised(static_cast<LayoutRect&>(target).AnchoredPosition()) : transform.LocalPosition();
        break;
    case EAnimated::Size:
        m_rest = Raised(static_cast<LayoutRect&>(target).SizeDelta());
        break;
    case EAnimated::Rotation:
        m_restRotation = transform.LocalRotation();
        break;
    case EAnimated::Scale:
        m_rest = transform.LocalScale();
        break;
    case EAnimated::Opacity:
        m_rest.x = isUi ? static_cast<OpacityGroup&>(target).Alpha() : BaseColorOf(target).a;
        break;
    case EAnimated::Color:
        m_rest = WithoutAlpha(isUi ? static_cast<Graphic&>(target).GetColor() : BaseColorOf(target));
        break;
    case EAnimated::Fill:
        m_rest.x = static_cast<Image&>(target).FillAmount();
        break;
    case EAnimated::Active:
        // Kept as a number like the rest; Write takes anything but 0 as active, so 0.3 still
        // counts as on.
        m_rest.x = target.Object().IsActive() ? 1 : 0;
        break;
    case EAnimated::Sprite:
        // Shared ownership keeps the resting sprite alive while others are shown in its place.
        m_restSprite =
            isUi ? static_cast<Image&>(target).GetSprite() : static_cast<SpriteRenderer&>(target).GetSprite();
        break;
    }
    // Starting equal to the resting value, the first Follow notices whether the rectangle was
    // moved since construction.
    m_written = {m_rest.x, m_rest.y};
}

// Once the target has ended this matches no object, even a new one at the same address.
bool AnimatedValue::Is(const SceneObject& object, EAnimated property) const
{
    return property == m_property && m_target && &m_target->Object() == &object;
}

// The numbers that make Write show the resting value: 0 for what is added to it, 1 for the scale
// that multiplies it, and the resting value itself for properties that are written outright.
AnimatedValue::Numbers AnimatedValue::Neutral() const
{
    switch (m_property) {
    case EAnimated::Position:
    case EAnimated::Size:
    case EAnimated::Rotation:
        return {};
    case EAnimated::Scale:
        return {1, 1, 1};
    default:
        return {m_rest.x, m_rest.y, m_rest.z};
    }
}

void AnimatedValue::Write(const Numbers& numbers)
{
    Component* target = m_target.Get();
    if (target == nullptr)
        return;
    const Vector3 value{numbers[0], numbers[1], numbers[2]};
    // Rotation, scale and activity are written alike for UI and world objects, so they are handled
    // before m_isUi is asked. What reaches the last branch is the opacity or colour of a renderer.
    if (m_property == EAnimated::Rotation)
        static_cast<Transform*>(target)->SetLocalRotation(m_restRotation * Quaternion::FromEuler(value));
    else if (m_property == EAnimated::Scale)
        static_cast<Transform*>(target)->SetLocalScale(Scale(m_rest, value));
    else if (m_property == EAnimated::Active)
        target->Object().SetActive(value.x != 0);
    else if (m_isUi)
        WriteUi(*target, value);
    else if (m_property == EAnimated::Position)
        static_cast<Transform*>(target)->SetLocalPosition(m_rest + value);
    else
        WriteMaterial(*target, value);
}

void AnimatedValue::WriteMaterial(Component& renderer, Vector3 value) const
{
    // The present colour is read on each write, so opacity keeps the current red, green and blue,
    // and colour keeps the current alpha. Both can thus be animated on one renderer without
    // undoing each other. Opacity is clamped, so an overshoot to 1.2 is written as 1.
    const Color now = BaseColorOf(renderer);
    const Color color = m_property == EAnimated::Opacity ? Color{now.r, now.g, now.b, Clamp01(value.x)}
                                                         : Color{value.x, value.y, value.z, now.a};
    if (color == now) // it goes on sharing its material
        return;
    if (const std::shared_ptr<Material> material = static_cast<Renderer&>(renderer).OwnMaterial())
        material->SetColor(BaseColor, color);
}

void AnimatedValue::WriteUi(Component& target, Vector3 value)
{
    if (m_property == EAnimated::Position) {
        auto& rect = static_cast<LayoutRect&>(target);
        // The value is an offset from a resting place that Follow updates first, so an animation
        // does not pull the rectangle back to where layout no longer wants it.
        rect.SetAnchoredPosition(Follow(rect.AnchoredPosition(), m_written, m_rest, value));
    } else if (m_property == EAnimated::Size) {
        auto& rect = static_cast<LayoutRect&>(target);
        rect.SetSizeDelta(Follow(rect.SizeDelta(), m_written, m_rest, value));
    } else if (m_property == EAnimated::Opacity) {
        static_cast<OpacityGroup&>(target).SetAlpha(value.x);
    } else if (m_property == EAnimated::Color) {
        auto& graphic = static_cast<Graphic&>(target);
        // Alpha stays as the graphic has it, because UI opacity is animated on the OpacityGroup
        // instead.
        graphic.SetColor({value.x, value.y, value.z, graphic.GetColor().a});
    } else {
        static_cast<Image&>(target).SetFillAmount(value.x);
    }
}

void AnimatedValue::WriteSprite(const std::shared_ptr<const Sprite>* sprite) const
{
    // A null pointer asks for the resting sprite, whereas a pointer to an empty shared pointer is
    // passed on as it is and stands for no sprite.
    const std::shared_ptr<const Sprite>& shown = sprite != nullptr ? *sprite : m_restSprite;
    if (!m_target)
        return;
    if (m_isUi)
        ShowSprite<Image>(*m_target, shown);
    else
        ShowSprite<SpriteRenderer>(*m_target, shown);
}

}
