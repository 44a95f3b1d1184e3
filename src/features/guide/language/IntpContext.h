#pragma once

#include "guide/language/SemanticValue.h"

#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace GuideExp
{

/// What a name means.
struct Definition
{
    TypePtr type;
    Closure code;

    std::string ToString() const { return type->ToString(); }
};

/// The names that expressions can use. They are looked up when a text is compiled, and never change their meaning.
class IntpContext
{
public:
    using Definitions = std::map<std::string, Definition, std::less<>>;

    IntpContext() = default;
    explicit IntpContext(Definitions added) : ctx(std::move(added)) {}

    /// False, and nothing changes, when the name has a meaning already.
    bool put(const std::string& name, TypePtr rep, Closure code);

    std::optional<TypePtr> getType(std::string_view name) const;
    std::optional<Closure> getCode(std::string_view name) const;
    std::optional<Definition> getFull(std::string_view name) const;

private:
    Definitions ctx;
};
using ContextPtr = std::shared_ptr<const IntpContext>;

} // namespace GuideExp
