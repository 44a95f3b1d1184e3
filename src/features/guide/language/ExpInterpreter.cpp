/*
 * Works in two stages: visiting a node builds a closure, and running that closure with an
 * environment computes the value. Operands are compiled along with their operator, while the
 * arguments of a call are wrapped to be compiled later, when the called function reads them. Names
 * are resolved through the context while compiling. An unknown atom or function becomes a closure
 * that throws, but a bad start of a selection or a bad enumeration value throws during
 * compilation.
 */
#include "guide/language/ExpInterpreter.h"

#include <stdexcept>

namespace GuideExp
{

using namespace Absyn;

// One shared instance of each is enough: the context travels as an argument, so nested visits
// don't disturb each other.
ExpInterpreter ExpInterpreter::instance;
ExpListInterpreter ExpListInterpreter::instance;
SelectorListInterpreter SelectorListInterpreter::instance;
EnumInterpreter EnumInterpreter::instance;

namespace
{

Closure Compile(const Exp& node, const ContextPtr& ctx)
{
    return node.Accept(ExpInterpreter::instance, ctx);
}

/// Both operands have their values, the left one first, before the operation reads them.
template <class Node, class Operation>
Closure Operands(const Node& node, const ContextPtr& ctx, Operation operation)
{
    // Both sides are compiled here, so a selection or enumeration value that can't be resolved
    // throws before there is a closure to run.
    Closure left = Compile(*node.Exp_1(), ctx);
    Closure right = Compile(*node.Exp_2(), ctx);
    return Closure(
        [left = std::move(left), right = std::move(right), operation](const HostObject* environment) -> ValuePtr
        {
            // Two statements rather than two arguments of one call, because C++ leaves the order
            // in which arguments are evaluated open.
            const ValuePtr x = left(environment);
            const ValuePtr y = right(environment);
            return operation(x, y);
        });
}

// For operators whose result is already a value: both operands pass through Given and the result
// is returned as it comes.
template <class Node, class Operation>
Closure Calculation(const Node& node, const ContextPtr& ctx, Operation operation)
{
    return Operands(node, ctx,
                    [operation](const ValuePtr& x, const ValuePtr& y) { return operation(Given(x), Given(y)); });
}

// For operators that yield a plain bool, which has to be wrapped in a VBool to be a value.
template <class Node, class Operation>
Closure Comparison(const Node& node, const ContextPtr& ctx, Operation operation)
{
    return Operands(node, ctx,
                    [operation](const ValuePtr& x, const ValuePtr& y)
                    { return VBool::Create(operation(Given(x), Given(y))); });
}

// The value is made once, while compiling, and each run hands out the same one.
Closure Constant(ValuePtr value)
{
    return Closure([value = std::move(value)](const HostObject*) { return value; });
}

Closure Failure(std::string message)
{
    // The return type is spelled out because a lambda that only throws would otherwise return
    // void.
    return Closure([message = std::move(message)](const HostObject*) -> ValuePtr
                   { throw std::runtime_error(message); });
}

/// What to call is known before the first argument is compiled.
Closure Call(Closure function, ExpListPtr arguments, const ContextPtr& ctx)
{
    // The argument list is built anew on each run. The closure holds the tree and the context
    // itself, as it may run long after compiling.
    return Closure(
        [function = std::move(function), arguments = std::move(arguments), ctx](const HostObject* environment)
        {
            const ValuePtr called = function(environment);
            return Given(called).apply(environment, arguments->Accept(ExpListInterpreter::instance, ctx));
        });
}

Closure Select(Closure object, const std::string& selector)
{
    // The object is computed first and then asked for the selector, so a selector it doesn't have
    // can't be noticed while compiling.
    return Closure([object = std::move(object), selector](const HostObject* environment)
                   { return Given(object(environment)).project(environment, selector); });
}

// Compiling waits until the Lazy is read. An argument that the function leaves unread therefore
// can't throw, even if it holds a bad selection.
DeferredArgument Defer(const ExpPtr& node, const ContextPtr& ctx)
{
    return std::make_shared<const FP::Lazy<Closure>>([node, ctx] { return Compile(*node, ctx); });
}

} // namespace

// How the parameters of a function literal get their values is open, so it can be written but not called.
Closure ExpInterpreter::Visit(const ELambda&, const ContextPtr&)
{
    return {};
}

Closure ExpInterpreter::Visit(const EOr& node, const ContextPtr& ctx)
{
    // The bitwise form works on two finished values, so there is no short circuit as with ||.
    return Calculation(node, ctx, std::bit_or<>());
}
Closure ExpInterpreter::Visit(const EAnd& node, const ContextPtr& ctx)
{
    return Calculation(node, ctx, std::bit_and<>());
}

Closure ExpInterpreter::Visit(const EEqual& node, const ContextPtr& ctx)
{
    // The pointers go to AreEqual as they are, without passing through Given.
    return Operands(node, ctx, [](const ValuePtr& x, const ValuePtr& y) { return VBool::Create(AreEqual(x, y)); });
}
Closure ExpInterpreter::Visit(const EInEqual& node, const ContextPtr& ctx)
{
    return Operands(node, ctx, [](const ValuePtr& x, const ValuePtr& y) { return VBool::Create(!AreEqual(x, y)); });
}

Closure ExpInterpreter::Visit(const ELess& node, const ContextPtr& ctx)
{
    // std::less<> without a type takes whatever Given returns, so the values' own operator
    // decides.
    return Comparison(node, ctx, std::less<>());
}
Closure ExpInterpreter::Visit(const ELessEq& node, const ContextPtr& ctx)
{
    return Comparison(node, ctx, std::less_equal<>());
}
Closure ExpInterpreter::Visit(const EGt& node, const ContextPtr& ctx)
{
    return Comparison(node, ctx, std::greater<>());
}
Closure ExpInterpreter::Visit(const EGtEq& node, const ContextPtr& ctx)
{
    return Comparison(node, ctx, std::greater_equal<>());
}

Closure ExpInterpreter::Visit(const EAdd& node, const ContextPtr& ctx)
{
    return Calculation(node, ctx, std::plus<>());
}
Closure ExpInterpreter::Visit(const ESub& node, const ContextPtr& ctx)
{
    return Calculation(node, ctx, std::minus<>());
}
Closure ExpInterpreter::Visit(const EMul& node, const ContextPtr& ctx)
{
    return Calculation(node, ctx, std::multiplies<>());
}
Closure ExpInterpreter::Visit(const EDiv& node, const ContextPtr& ctx)
{
    return Calculation(node, ctx, std::divides<>());
}
Closure ExpInterpreter::Visit(const ERemainder& node, const ContextPtr& ctx)
{
    return Calculation(node, ctx, std::modulus<>());
}

Closure ExpInterpreter::Visit(const ENot& node, const ContextPtr& ctx)
{
    // Only the operand is compiled here; the negation is worked out afresh on each run.
    return Closure([operand = Compile(*node.Exp_(), ctx)](const HostObject* environment)
                   { return !Given(operand(environment)); });
}
Closure ExpInterpreter::Visit(const ENeg& node, const ContextPtr& ctx)
{
    return Closure([operand = Compile(*node.Exp_(), ctx)](const HostObject* environment)
                   { return -Given(operand(environment)); });
}

Closure ExpInterpreter::Visit(const EInt& node, const ContextPtr&)
{
    return Constant(VInt::Create(node.Integer_()));
}
Closure ExpInterpreter::Visit(const EDouble& node, const ContextPtr&)
{
    return Constant(VDouble::Create(node.Double_()));
}
Closure ExpInterpreter::Visit(const EStr& node, const ContextPtr&)
{
    return Constant(VString::Create(node.String_()));
}

Closure ExpInterpreter::Visit(const EAtom& node, const ContextPtr& ctx)
{
    const std::optional<Definition> found = ctx->getFull(node.Ident_());
    // A known name gives the definition's own closure, with nothing wrapped around it.
    return found ? found->code : Failure("Atom not found:" + node.Ident_());
}

Closure ExpInterpreter::Visit(const ECall& node, const ContextPtr& ctx)
{
    const std::optional<Definition> found = ctx->getFull(node.Ident_());
    // With an unknown function the arguments are dropped uncompiled, so the message about the
    // function is the one that shows.
    return found ? Call(found->code, node.ExpList_(), ctx) : Failure("Function not found:" + node.Ident_());
}

Closure ExpInterpreter::Visit(const EEnum& node, const ContextPtr& ctx)
{
    // EnumInterpreter has checked the type by now, so only the code is needed.
    return node.EnumValue_()->Accept(EnumInterpreter::instance, ctx).code;
}

Closure ExpInterpreter::Visit(const ETrueLit&, const ContextPtr&)
{
    // Doesn't depend on the context, so one closure, built on first use, serves all literals of
    // this kind.
    static const Closure literal = Constant(VBool::Create(true));
    return literal;
}
Closure ExpInterpreter::Visit(const EFalseLit&, const ContextPtr&)
{
    static const Closure literal = Constant(VBool::Create(false));
    return literal;
}

Closure ExpInterpreter::Visit(const EProjList& node, const ContextPtr& ctx)
{
    return node.SelectorList_()->Accept(SelectorListInterpreter::instance, ctx);
}

Closure ExpInterpreter::Visit(const EComplexCall& node, const ContextPtr& ctx)
{
    // The expression for the function is compiled now but run at each call, before the arguments
    // are listed.
    return Call(Compile(*node.Exp_(), ctx), node.ExpList_(), ctx);
}

Arguments ExpListInterpreter::Visit(const NilExpList&, const ContextPtr&)
{
    return {};
}

Arguments ExpListInterpreter::Visit(const OneExpList& node, const ContextPtr& ctx)
{
    return {Defer(node.Exp_(), ctx)};
}

Arguments ExpListInterpreter::Visit(const ConsExpList& node, const ContextPtr& ctx)
{
    // The rest comes first and the head is put before it, which keeps the written order: for f(1,
    // 2, 3) the list grows from {3} to {2, 3} to {1, 2, 3}.
    Arguments arguments = node.ExpList_()->Accept(*this, ctx);
    arguments.push_front(Defer(node.Exp_(), ctx));
    return arguments;
}

Closure SelectorListInterpreter::Visit(const BasicProjList& node, const ContextPtr& ctx)
{
    const std::optional<Definition> found = ctx->getFull(node.Ident_1());
    if (!found)
    {
        throw std::runtime_error("Object not found: " + node.Ident_1());
    }
    // Covers only the first name of a chain, whose type the context knows. In a.b.c, what b yields
    // is first seen when the closure runs.
    if (!found->type->isObj())
    {
        throw BadTypeException("Only Object can us selector: {0}", {found->ToString()});
    }
    return Select(found->code, node.Ident_2());
}

Closure SelectorListInterpreter::Visit(const ExpProjList& node, const ContextPtr& ctx)
{
    // No check of the type here, as an expression has no definition to ask.
    return Select(Compile(*node.Exp_(), ctx), node.Ident_());
}

Closure SelectorListInterpreter::Visit(const ConsProjList& node, const ContextPtr& ctx)
{
    // The inner chain becomes the object of the outer selection: a.b.c selects b from a, then c
    // from that result.
    return Select(node.SelectorList_()->Accept(*this, ctx), node.Ident_());
}

Definition EnumInterpreter::Visit(const EnumValue& node, const ContextPtr& ctx)
{
    // Includes the apostrophes, so the context must hold the value under a name that has them too.
    const std::string name = node.ToString();
    const std::optional<Definition> found = ctx->getFull(name);
    if (!found)
    {
        throw std::runtime_error("Enumeration value not found:" + name);
    }
    // Being known isn't enough, since the same context also holds functions and objects.
    if (!found->type->isEnum())
    {
        throw BadTypeException("{0} is not an enumeration value ({1})", {name, found->type->ToString()});
    }
    return *found;
}

} // namespace GuideExp
