#include "guide/language/Interpreter.h"

#include "core/GameDebug.h"
#include "guide/language/ExpInterpreter.h"
#include "guide/language/ExpParser.h"

#include <stdexcept>
#include <unordered_map>

namespace GuideExp
{

namespace
{

/// Predicates that name each other would never end. The failure ends all of them at once: each might be named twice,
/// and going on would take as many turns as there are ways through them.
struct TooManyPredicates : std::runtime_error
{
    TooManyPredicates() : std::runtime_error("the predicates name each other without end") {}
};

constexpr int32_t MostPredicates = 16;
int32_t runningTexts = 0;

struct RunningText
{
    RunningText() { ++runningTexts; }
    ~RunningText() { --runningTexts; }
};

void ReportFailure(const std::string& code, const std::exception& error)
{
    GameDebug::LogWithFormat(engine::LogKind::Warning, "Error while executing {:.200}: {}", code, error.what());
}

} // namespace

Interpreter::Interpreter(std::shared_ptr<IntpContext> ctx, const HostObject* env) : ctx(std::move(ctx)), env(env) {}

ValuePtr Interpreter::Run(const std::string& funStr, const ContextPtr& ctx, const HostObject* env)
{
    if (runningTexts == MostPredicates)
    {
        throw TooManyPredicates();
    }
    const RunningText running;
    try
    {
        const Closure closure = interprete(funStr, ctx);
        return closure ? closure(env) : nullptr;
    }
    catch (const TooManyPredicates& error)
    {
        if (runningTexts > 1)
        {
            throw;
        }
        ReportFailure(funStr, error);
    }
    catch (const std::exception& error)
    {
        ReportFailure(funStr, error);
    }
    return nullptr;
}

Closure Interpreter::interprete(const std::string& code, const ContextPtr& ctx)
{
    static std::unordered_map<std::string, Closure> cache;
    if (const auto known = cache.find(code); known != cache.end())
    {
        return known->second;
    }
    const Absyn::ExpPtr tree = ExpParser::Parse(code);
    if (!tree)
    {
        return {};
    }
    try
    {
        return cache.emplace(code, tree->Accept(ExpInterpreter::instance, ctx)).first->second;
    }
    catch (const std::exception& error)
    {
        ReportFailure(code, error);
        return {};
    }
}

bool Interpreter::addPredicate(const std::string& defName, const std::string& code)
{
    // The context owns the closure, so the closure only watches the context.
    return ctx->put(defName, PrimitiveTypeRep::boolTypeRep,
                    Closure(
                        [code, ctx = std::weak_ptr<const IntpContext>(ctx), env = env](const HostObject*)
                        {
                            const ContextPtr names = ctx.lock();
                            return names ? Run(code, names, env) : nullptr;
                        }));
}

} // namespace GuideExp
