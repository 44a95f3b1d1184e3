#pragma once

#include <cstdint>
#include <memory>

class IHyperLink;

/// The kinds of things that a chat message links to, by eAttachItemType. Emoji are none.
class HyperLinkFactory
{
public:
    /// None for an unknown kind.
    static const IHyperLink* GetHyperLinkHandler(int32_t type);
    /// For the features' start: whose things these are.
    static void Add(int32_t type, std::shared_ptr<const IHyperLink> handler);
};
