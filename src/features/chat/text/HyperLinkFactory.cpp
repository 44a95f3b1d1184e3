/*
 * Keeps one link handler per attachment type, in a map made at first use so that even early calls
 * find it.
 */
#include "chat/text/HyperLinkFactory.h"

#include "items/links/IHyperLink.h"

#include <map>

namespace
{

std::map<int32_t, std::shared_ptr<const IHyperLink>>& Handlers()
{
    static std::map<int32_t, std::shared_ptr<const IHyperLink>> handlers;
    return handlers;
}

} // namespace

const IHyperLink* HyperLinkFactory::GetHyperLinkHandler(int32_t type)
{
    const auto found = Handlers().find(type);
    return found != Handlers().end() ? found->second.get() : nullptr;
}

void HyperLinkFactory::Add(int32_t type, std::shared_ptr<const IHyperLink> handler)
{
    // Replacing a handler may end pointers to the old one that were handed out.
    Handlers()[type] = std::move(handler);
}
