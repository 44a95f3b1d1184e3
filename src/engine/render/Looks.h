#pragma once

#include "engine/render/Painter.h"

#include <cstdint>
#include <functional>
#include <string>

namespace engine
{

class Texture;
class Widget;

/// What a widget without a picture looks like. The picture's name and the components of its object tell what it is.
struct Look
{
    enum class Kind : uint8_t
    {
        Background, // calm, over the whole screen
        Mask,       // darkens what lies behind
        Window,     // with rim and shadow
        Area,       // a part of a window
        Frame,      // only a rim
        Button,
        Field, // for typing
        Trough,
        Filling,
        Tile,     // an icon with a short name
        Portrait, // an icon with a face
        Sign,     // one shape
        Line,
    };
    Kind kind = Kind::Area;
    Shape shape = Shape::Box;
    Color top;
    Color bottom;
    Shape sign = Shape::Count; // on top of the box; none: Count
    std::string caption;
    Ref<Texture> picture; // in place of a sign's shape

    bool operator==(const Look&) const = default;
};

/// Where the pictures of currencies and some marks come from, by paths as in the item table, such as "Item/gold".
/// Without them they are plain shapes.
void SetItemPictures(std::function<Texture*(const std::string& path)> load);

Look LookOf(const Widget& widget, const std::string& picture, Vec2 screenSize);

} // namespace engine
