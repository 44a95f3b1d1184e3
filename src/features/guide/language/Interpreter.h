#pragma once

#include "guide/language/IntpContext.h"

#include <string>

namespace GuideExp
{

/// Compiles and runs the guide's conditions and commands:
///
///     const Closure isOpen = interpreter.interprete("player.level >= 10 & hasItem(\"3001\")");
///     if (isOpen && Given(isOpen(&AllPlayData::Instance())).getBool()) ...
///
///     const ValuePtr result = interpreter.Run("ShowMainView()");
///
/// A text is compiled once for the whole process: whoever compiles it first decides what its names mean. So a text is
/// either a condition or a command, never both. Main thread only.
class Interpreter
{
public:
    /// The environment is what the texts are about. It outlives the interpreter.
    Interpreter(std::shared_ptr<IntpContext> ctx, const HostObject* env);

    /// The text's value; none when it has none or something fails. Never throws.
    ValuePtr Run(const std::string& code) const { return Run(code, ctx, env); }
    ValuePtr Run(const std::string& code, const HostObject* environment) const { return Run(code, ctx, environment); }
    static ValuePtr Run(const std::string& funStr, const ContextPtr& ctx, const HostObject* env);

    /// The compiled text; an empty one when it can't be compiled. Never throws, but the closure may.
    Closure interprete(const std::string& code) const { return interprete(code, ctx); }
    static Closure interprete(const std::string& code, const ContextPtr& ctx);

    /// Lets other texts use this one by a name; false when the name has a meaning already.
    bool addPredicate(const std::string& defName, const std::string& code);

private:
    std::shared_ptr<IntpContext> ctx;
    const HostObject* env;
};

} // namespace GuideExp
