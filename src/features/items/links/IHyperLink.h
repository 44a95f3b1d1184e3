#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <optional>
#include <string>

/// What travels with a chat message for a thing that it links to.
struct ExtraInfo
{
    std::string Id;
    std::string Value; // "0:30;2:4", by the keys of each kind
};

/// A kind of thing that players show each other in the chat.
class IHyperLink
{
public:
    virtual ~IHyperLink() = default;

    struct Link
    {
        std::string markup; // to print in the message
        std::string name;   // "[玄铁剑]"
    };
    /// What came with a message; nothing when there is no such thing.
    virtual std::optional<Link> Decode(const std::string& id, const std::string& extraInfo) const = 0;
    /// To send with a message; nothing when there is nothing to show.
    virtual std::optional<ExtraInfo> Encode(const std::string& id) const = 0;
    /// Tells about the thing.
    virtual void OnClickHandler(const std::string& id, const std::string& extraInfo) const = 0;
};

namespace HyperLinkConst
{
/// Nothing when id or extra information could pass for something else in the mark-up: they come from other players.
std::optional<IHyperLink::Link> MakeLink(int32_t type, const std::string& id, const std::string& extraInfo,
                                         const std::string& name);

/// The values of extra information by their keys. What is no pair is passed over.
using Values = std::map<std::string, std::string, std::less<>>;
Values ReadExtraInfo(const std::string& extraInfo);
/// 0 for a missing one; nothing for one that is no number above 0.
std::optional<int32_t> ReadNumber(const Values& values, const std::string& key);
} // namespace HyperLinkConst
