/*
 * Reads animation clips from template attributes and samples their tracks. A clip's reader takes
 * each attribute as its name, its alpha or a joint's track, and the track's reader splits the text
 * into keys of strictly rising time. Track::At depends on that order, both for its binary search
 * and to avoid a division by zero.
 */
#include "engine/anim/Motion.h"

#include "engine/scene/Template.h"

#include <algorithm>

namespace engine
{

namespace
{

constexpr std::string_view MoveMark = ".move";

template <class T>
T Value(std::string_view text)
{
    T value{};
    FieldCodec<T>::Read({text}, value);
    return value;
}

Vec3 ReadValue(std::string_view text)
{
    // A single number fills x alone: "-90" becomes (-90, 0, 0). Alpha tracks are later read from
    // x.
    return text.find(',') == std::string_view::npos ? Vec3(Value<float>(text), 0, 0) : Value<Vec3>(text);
}

} // namespace

Vec3 Motion::Track::At(float share) const
{
    if (keys.empty())
    {
        return Vec3(0);
    }
    const auto next =
        std::upper_bound(keys.begin(), keys.end(), share, [](float wanted, const Key& key) { return wanted < key.at; });
    if (next == keys.begin() || next == keys.end())
    {
        // Before the first key and from the last one on, the value at that end holds.
        return next == keys.begin() ? next->value : keys.back().value;
    }
    const Key& from = *std::prev(next);
    const float passed = (share - from.at) / (next->at - from.at);
    // Slow at both ends: a quarter of the way gives a weight of 0.15625, half of it 0.5.
    return Lerp(from.value, next->value, passed * passed * (3 - 2 * passed));
}

void FieldCodec<Motion::Track>::Read(const FieldSource& source, Motion::Track& track)
{
    const auto count = static_cast<float>(std::count(source.text.begin(), source.text.end(), '|'));
    std::string_view rest = source.text;
    for (float number = 0; number <= count; ++number)
    {
        const size_t end = std::min(rest.find('|'), rest.size());
        const std::string_view key = rest.substr(0, end);
        const size_t mark = key.find('@');
        const bool hasPlace = mark != std::string_view::npos;
        // Without '@' the place follows from the key's number: of three keys they are 0, 0.5 and
        // 1. The max puts a lone key at 0 instead of dividing by zero.
        const float at = hasPlace ? Value<float>(key.substr(mark + 1)) : number / std::max(count, 1.0f);
        if (!track.keys.empty() && at <= track.keys.back().at)
        {
            throw FieldError("keys must follow each other in time");
        }
        track.keys.push_back({at, ReadValue(key.substr(0, mark))});
        rest.remove_prefix(std::min(end + 1, rest.size()));
    }
}

void FieldCodec<Motion::Clip>::Read(const FieldSource& source, Motion::Clip& clip)
{
    if (!source.element)
    {
        throw FieldError("a clip is an element");
    }
    Template::ForEachField(*source.element, nullptr,
                           [&](std::string_view name, const FieldSource& value)
                           {
                               if (name == "name")
                               {
                                   clip.name = value.text;
                                   return;
                               }
                               Motion::Track track;
                               FieldCodec<Motion::Track>::Read(value, track);
                               // "name" and "alpha" are taken, so a clip can't turn a joint of
                               // either name.
                               if (name == "alpha")
                               {
                                   clip.alpha = std::move(track);
                                   return;
                               }
                               const bool moves = name.ends_with(MoveMark);
                               // "hips.move" becomes the joint "hips" with moves set.
                               name.remove_suffix(moves ? MoveMark.size() : 0);
                               clip.joints.push_back({std::string(name), moves, std::move(track)});
                           });
}

} // namespace engine
