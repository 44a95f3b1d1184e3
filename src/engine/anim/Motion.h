#pragma once

#include "engine/assets/Asset.h"
#include "engine/base/Math.h"
#include "engine/scene/FieldCodec.h"

#include <string>
#include <string_view>
#include <vector>

namespace engine
{

/// How the joints of figures move in each clip. One motion suits all figures whose joints have its names.
class Motion : public Asset
{
public:
    static constexpr std::string_view Kind = "Motion";

    /// Values at shares of the clip, eased from one to the next.
    struct Track
    {
        struct Key
        {
            float at = 0;
            Vec3 value{0};
        };
        std::vector<Key> keys;
        Vec3 At(float share) const;
    };
    struct JointTrack
    {
        std::string joint;
        bool moves = false; // it shifts the joint; else it turns it
        Track track;
    };
    struct Clip
    {
        std::string name;
        std::vector<JointTrack> joints;
        Track alpha; // how much of the figure is seen; all of it without keys
    };

    std::vector<Clip> clips;
    Ref<Motion> base; // has the clips that are missing here
};

/// Keys between bars, at even distances or where "@" says: "0,0,0 | -90,0,20 @0.3 | 0". One number turns about x.
template <>
struct FieldCodec<Motion::Track>
{
    static void Read(const FieldSource& source, Motion::Track& track);
};

/// An attribute for each joint that turns, "arm_r", or shifts, "hips.move".
template <>
struct FieldCodec<Motion::Clip>
{
    static void Read(const FieldSource& source, Motion::Clip& clip);
};

} // namespace engine
