#pragma once

#include "engine/base/Math.h"

#include <cstdint>
#include <vector>

namespace engine
{

/// The forms that stand in for artwork. Each is painted once, in greys, and tinted when it is drawn.
enum class Shape : uint8_t
{
    Solid,
    Box, // round corners
    SmallBox,
    Pill,
    Bevel,  // round corners, lit from above, with a dark rim: buttons
    Inset,  // round corners, sunk in: input fields, troughs of bars
    Gloss,  // rounded, shining: the filled part of a bar
    Frame,  // only the rim of a box
    Shadow, // blurred box
    Tile,   // small bevelled box: icons
    Disc,
    Ring,
    Ball, // a lit disc
    Glow, // fades out from its middle
    Star,
    Diamond,
    Chest,
    OpenChest,
    Cross,
    Check,
    ArrowLeft,
    ArrowRight,
    ArrowUp,
    ArrowDown,
    Plus,
    Minus,
    Lock,
    Magnifier,
    Gear,
    // Of effects, with soft edges.
    Smoke,
    Spark, // a star of four rays
    Petal,
    Streak,
    Slash,
    SoftRing,
    MagicCircle,
    Count,
};

struct ShapePicture
{
    int32_t size = 0;   // width and height in pixels
    int32_t border = 0; // this much of each side keeps its size when the shape is stretched
    std::vector<uint8_t> rgba;
};

ShapePicture PaintShape(Shape shape);

} // namespace engine
