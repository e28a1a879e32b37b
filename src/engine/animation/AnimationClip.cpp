/*
 * Turns the JSON of a clip into tracks of curves and a list of events. The plain members are read
 * first, then each entry under "tracks" goes by way of ReadTrack to a CurveReader, which appends
 * keys to the curves of a track inside the clip and at last gives them their tangents. Name and
 * axis choose the curves, so "rotation.x" and "rotation.z" fill different curves of one track.
 * Whatever does not fit throws Error, and the nested ReadMembers calls put the names of the
 * members around it in front.
 */
#include "engine/animation/AnimationClip.h"

#include "engine/animation/AnimationJson.h"
#include "engine/assets/Assets.h"
#include "engine/render/Sprite.h"
#include "engine/world/Palette.h"

#include <algorithm>
#include <cmath>
#include <optional>

namespace engine {

namespace {

// The place of a letter in `axes` is the index of its curve, and the number of letters is that of
// the curves used.
struct Property
{
    std::string_view name;
    EAnimated property;
    std::string_view axes; // empty for a single value
};

constexpr Property Properties[] = {
    {"position", EAnimated::Position, "xyz"},
    {"size", EAnimated::Size, "xy"},
    {"rotation", EAnimated::Rotation, "xyz"},
    {"scale", EAnimated::Scale, "xyz"},
    {"opacity", EAnimated::Opacity, ""},
    {"color", EAnimated::Color, "rgb"},
    {"fill", EAnimated::Fill, ""},
    {"active", EAnimated::Active, ""},
    {"sprite", EAnimated::Sprite, ""},
};

// These values are not blended: their keys get no tangents, and in an evenly spread list the last
// value too has its share of the time.
bool MovesInSteps(EAnimated property)
{
    return property == EAnimated::Active || property == EAnimated::Sprite;
}

// Needs two different times, which AddKey ensures. Times that lie very close may still give an
// infinite slope; Smooth rejects that.
float Slope(const CurveKey& from, const CurveKey& to)
{
    return (to.value - from.value) / (to.time - from.time);
}

// Level where the value turns or stays, and never so steep that the curve overshoots a key.
float SlopeBetween(float before, float after)
{
    // The harmonic mean stays below twice the gentler slope: 1 and 3 give 2 * 3 / 4 = 1.5. Slopes
    // of opposite sign, or one of 0, give 0.
    return before * after > 0 ? 2 * before * after / (before + after) : 0;
}

// Two keys give a straight line. A loop that ends as it begins is smooth there too.
void Smooth(std::vector<CurveKey>& keys, bool loops)
{
    // A single key has no neighbour to take a slope from.
    if (keys.size() < 2)
        return;
    const auto set = [](CurveKey& key, float slope) {
        if (!std::isfinite(slope))
            throw Error("keys lie too close together");
        key.inTangent = key.outTangent = slope;
    };
    for (std::size_t index = 1; index + 1 < keys.size(); ++index)
        set(keys[index], SlopeBetween(Slope(keys[index - 1], keys[index]), Slope(keys[index], keys[index + 1])));
    const float first = Slope(keys[0], keys[1]);
    const float last = Slope(keys[keys.size() - 2], keys.back());
    // The end of the loop is then a neighbour of its start, and both keys get the same slope.
    // Values 0, 1, 0 a second apart have slopes 1 and -1 there, so the seam is level.
    const bool isClosed = loops && keys.front().value == keys.back().value;
    set(keys.front(), isClosed ? SlopeBetween(last, first) : first);
    set(keys.back(), isClosed ? SlopeBetween(last, first) : last);
}

// Reads the curves of one member like "rotation.z" into their track.
class CurveReader
{
public:
    // Without an axis all curves of the property are filled. A property without axes, like
    // opacity, still has one curve, hence the maximum with 1.
    CurveReader(const AnimationClip& clip, AnimationTrack& track, const Property& property,
                std::optional<std::size_t> axis)
        : m_clip(clip),
          m_track(track),
          m_first(axis.value_or(0)),
          m_count(axis ? 1 : std::max<std::size_t>(property.axes.size(), 1))
    {
    }

    // A list holds values, not axes: [1, 2, 3] for a position is three keys, while [[1, 2, 3]] is
    // one key with x, y and z. An object gives the time of each value, and anything else is one
    // value from the start on.
    void Read(const JsonValue& json)
    {
        // "scale" and "scale.y" would both fill the second curve, and their keys would mix.
        // Different axes do not clash, as just the curves of this reader are looked at.
        if (std::ranges::any_of(Curves(), [](const Curve& curve) { return !curve.keys.empty(); }))
            throw Error("it is moved twice");
        if (json.IsList())
            ReadEvenlySpread(json);
        else if (json.IsObject())
            json.ForEachMember([this](std::string_view time, JsonValue value) { AddKey(ReadSeconds(time), value); });
        else
            AddKey(0, json);
        // AddKey extends all curves of this reader together, so the first one speaks for the rest.
        if (Curves().front().keys.empty())
            throw Error("it has no values");
        if (MovesInSteps(m_track.property))
            return;
        for (Curve& curve : Curves())
            Smooth(curve.keys, m_clip.loops);
    }

private:
    std::span<Curve> Curves() const { return std::span(m_track.curves).subspan(m_first, m_count); }

    // Steps share the length; the last of other values lies at the end.
    void ReadEvenlySpread(const JsonValue& json)
    {
        // Collected first, because the times depend on how many there are.
        std::vector<JsonValue> values;
        json.ForEachElement([&values](JsonValue value) { values.push_back(value); });
        // In a clip of one second, three positions lie at 0, 0.5 and 1, but three sprites at 0,
        // 1/3 and 2/3, so that the last is seen as long as the others. A single position makes
        // this 0, which is why the first key's time is not divided.
        const float parts = static_cast<float>(values.size()) - (MovesInSteps(m_track.property) ? 0 : 1);
        for (std::size_t index = 0; index < values.size(); ++index)
            AddKey(index == 0 ? 0 : static_cast<float>(index) / parts * m_clip.length, values[index]);
    }

    void AddKey(float time, const JsonValue& value)
    {
        const std::vector<CurveKey>& keys = Curves().front().keys;
        if (time > m_clip.length)
            throw Error("a key lies behind the clip's end");
        // Equal times are refused as well, since Slope divides by the difference. So a list of
        // several values fails in a clip of length 0.
        if (!keys.empty() && time <= keys.back().time)
            throw Error("the times of its keys must ascend");
        const std::array<float, 3> numbers = ReadValue(value);
        for (std::size_t index = 0; index < m_count; ++index)
            Curves()[index].keys.push_back({time, numbers[index]});
    }

    // The result has room for three numbers, of which AddKey takes the first m_count.
    std::array<float, 3> ReadValue(const JsonValue& json)
    {
        if (m_track.property == EAnimated::Active)
            return {ReadJson<bool>(json.Text()) ? 1.0f : 0.0f};
        if (m_track.property == EAnimated::Sprite) {
            // The curve stores the index into `sprites`. A sprite that is named twice gets two
            // entries.
            m_track.sprites.push_back(LoadSprite(ReadJson<std::string>(json.Text())));
            return {static_cast<float>(m_track.sprites.size() - 1)};
        }
        // A whole colour is named by text for the palette; a single channel like "color.r" is a
        // plain number and is read below.
        if (m_track.property == EAnimated::Color && m_count > 1) {
            const Color color = Palette::ColorOf(ReadJson<std::string>(json.Text()));
            return {color.r, color.g, color.b};
        }
        // One number serves all axes: 2 for "scale" gives 2, 2, 2.
        if (!json.IsList()) {
            const float number = ReadNumber(json.Text());
            return {number, number, number};
        }
        std::vector<float> numbers;
        json.ForEachElement([&numbers](JsonValue number) { numbers.push_back(ReadNumber(number.Text())); });
        if (numbers.size() != m_count)
            throw Error("a value must have " + std::to_string(m_count) + " numbers");
        // Fills up with zeros, as fewer than three may have been read.
        numbers.resize(3);
        return {numbers[0], numbers[1], numbers[2]};
    }

    const AnimationClip& m_clip;
    AnimationTrack& m_track;
    std::size_t m_first; // of the track's curves
    std::size_t m_count;
};

// The reference holds until another track is added, which may move the tracks.
AnimationTrack& TrackOf(AnimationClip& clip, std::string_view path, EAnimated property)
{
    for (AnimationTrack& track : clip.tracks) {
        if (track.property == property && track.path == path)
            return track;
    }
    return clip.tracks.emplace_back(AnimationTrack{std::string(path), property});
}

// name: "scale" or "scale.y"
void ReadTrack(AnimationClip& clip, std::string_view path, std::string_view name, const JsonValue& json)
{
    const std::size_t dot = name.find('.');
    const Property* property = std::ranges::find(Properties, name.substr(0, dot), &Property::name);
    if (property == std::end(Properties))
        throw Error("there is no such property");
    std::optional<std::size_t> axis;
    if (dot != name.npos) {
        // "scale.y" gives index 1. Exactly one letter must follow the dot, and a property without
        // axes accepts none.
        axis = property->axes.find(name.back());
        if (dot + 2 != name.size() || axis == name.npos)
            throw Error("there is no such axis");
    }
    CurveReader(clip, TrackOf(clip, path, property->property), *property, axis).Read(json);
}

void ReadTracks(AnimationClip& clip, const JsonValue& json)
{
    ReadMembers(json, [&clip](std::string_view path, JsonValue properties) {
        ReadMembers(properties, [&](std::string_view name, JsonValue curve) {
            // "." stands for the animated object itself, whose path in a track is empty.
            ReadTrack(clip, path == "." ? "" : path, name, curve);
        });
    });
}

void ReadEvents(AnimationClip& clip, const JsonValue& json)
{
    ReadMembers(json, [&clip](std::string_view key, JsonValue operations) {
        const float time = ReadSeconds(key);
        if (time > clip.length)
            throw Error("it lies behind the clip's end");
        // One time may name a single operation or a list of them.
        const auto add = [&](JsonValue name) { clip.events.push_back({time, ReadJson<std::string>(name.Text())}); };
        if (operations.IsList())
            operations.ForEachElement(add);
        else
            add(operations);
    });
    // Stable, so that operations of the same time keep the order in which they were added.
    std::ranges::stable_sort(clip.events, {}, &AnimationEvent::time);
}

}

AnimationClip AnimationClip::Read(const JsonValue& json, std::string name)
{
    // The given name stands unless the file has its own. Without "length" the clip stays at 0, and
    // keys or events after 0 are refused.
    AnimationClip clip{std::move(name)};
    // Events and tracks need the length, wherever it stands.
    ReadMembers(json, [&clip](std::string_view member, JsonValue value) {
        if (member == "name")
            clip.name = ReadJson<std::string>(value.Text());
        else if (member == "length")
            clip.length = ReadSeconds(value.Text());
        else if (member == "loop")
            clip.loops = ReadJson<bool>(value.Text());
        else if (member == "calmPace")
            clip.calmPace = ReadJson<float>(value.Text());
        else if (member != "events" && member != "tracks")
            throw Error("a clip has no such member");
    });
    // Unknown members were already refused in the first round. Smooth also needs `loops` by now.
    ReadMembers(json, [&clip](std::string_view member, JsonValue value) {
        if (member == "events")
            ReadEvents(clip, value);
        else if (member == "tracks")
            ReadTracks(clip, value);
    });
    return clip;
}

ENGINE_LOAD_ASSET(AnimationClip, TuningKindName)
{
    return std::make_shared<AnimationClip>(AnimationClip::Read(JsonValue(file.Text()), ClipNameOf(file.address)));
}

std::string ClipNameOf(std::string_view address)
{
    // Without a slash, rfind gives npos, and adding 1 wraps it to 0: the whole address is taken.
    // Without a dot the whole last part stays.
    const std::string_view last = address.substr(address.rfind('/') + 1);
    return std::string(last.substr(0, last.rfind('.')));
}

}
