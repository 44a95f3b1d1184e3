#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <optional>
#include <string>

namespace engine
{
class Label;
}
namespace ChatService
{
class ChatMessageData;
}

/// Sits on a label and lays a chat message out for it: pictures for its emoji, marks for its links, and lines that end
/// at the label's width. The label's pivot is its upper left corner.
class EmojiExtension : public engine::Component
{
    COMPONENT(EmojiExtension, engine::Component)

public:
    struct Style
    {
        std::string header;     // what the caller prints before it, such as the sender's name
        bool isLeft = true;     // else short messages end at the right edge
        bool needHyper = false; // the links can be tapped
        bool hasMarks = false;  // the server wrote it, so marks have their meaning
    };
    struct Printed
    {
        std::string text; // for the label
        engine::Vec2 size{0};
    };
    Printed AddAttach(const ChatService::ChatMessageData& message, const Style& style);

private:
    void MakeTouchable() const;

    std::optional<float> m_spacing; // the label's own between lines, which emoji widen; none before the first message
};
