/*
 * Keeps the meanings of names: put adds a name once, and the lookups hand out copies, or nullopt
 * for an unknown name.
 */
#include "guide/language/IntpContext.h"

#include "core/GameDebug.h"

namespace GuideExp
{

bool IntpContext::put(const std::string& name, TypePtr rep, Closure code)
{
    // The first definition stays. rep and code are moved from even when the name is taken.
    const bool isNew = ctx.try_emplace(name, Definition{std::move(rep), std::move(code)}).second;
    if (!isNew)
    {
        GameDebug::LogError("the guide knows this name already:", name);
    }
    return isNew;
}

std::optional<TypePtr> IntpContext::getType(std::string_view name) const
{
    const std::optional<Definition> found = getFull(name);
    return found ? std::optional(found->type) : std::nullopt;
}

std::optional<Closure> IntpContext::getCode(std::string_view name) const
{
    const std::optional<Definition> found = getFull(name);
    return found ? std::optional(found->code) : std::nullopt;
}

std::optional<Definition> IntpContext::getFull(std::string_view name) const
{
    // The map's std::less<> lets find take a string_view as it is.
    const auto found = ctx.find(name);
    return found != ctx.end() ? std::optional(found->second) : std::nullopt;
}

} // namespace GuideExp
