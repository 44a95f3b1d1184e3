#pragma once

#include "guide/language/IntpContext.h"
#include "guide/language/VisitSkeleton.h"

namespace GuideExp
{

// These turn a syntax tree into closures. They look its names up at once; whether the values fit shows when it runs.

/// An unknown name is no failure before the closure runs. A function literal gives no closure.
class ExpInterpreter : public VisitSkeleton::AbstractExpVisitor<Closure, const ContextPtr&>
{
public:
    static ExpInterpreter instance;

    Closure Visit(const Absyn::ELambda& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::EOr& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::EAnd& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::EEqual& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::EInEqual& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::ELess& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::ELessEq& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::EGt& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::EGtEq& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::EAdd& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::ESub& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::EMul& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::EDiv& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::ERemainder& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::ENot& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::ENeg& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::EInt& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::EDouble& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::EStr& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::EAtom& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::ECall& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::EEnum& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::ETrueLit& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::EFalseLit& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::EProjList& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::EComplexCall& node, const ContextPtr& ctx) override;
};

/// The arguments of one call. Each is compiled when it is read.
class ExpListInterpreter : public VisitSkeleton::AbstractExpListVisitor<Arguments, const ContextPtr&>
{
public:
    static ExpListInterpreter instance;

    Arguments Visit(const Absyn::NilExpList& node, const ContextPtr& ctx) override;
    Arguments Visit(const Absyn::OneExpList& node, const ContextPtr& ctx) override;
    Arguments Visit(const Absyn::ConsExpList& node, const ContextPtr& ctx) override;
};

/// Throws when the chain begins with a name that is no object.
class SelectorListInterpreter : public VisitSkeleton::AbstractSelectorListVisitor<Closure, const ContextPtr&>
{
public:
    static SelectorListInterpreter instance;

    Closure Visit(const Absyn::BasicProjList& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::ExpProjList& node, const ContextPtr& ctx) override;
    Closure Visit(const Absyn::ConsProjList& node, const ContextPtr& ctx) override;
};

/// Throws for a name that is no value of an enumeration.
class EnumInterpreter : public VisitSkeleton::AbstractEnumValueVisitor<Definition, const ContextPtr&>
{
public:
    static EnumInterpreter instance;

    Definition Visit(const Absyn::EnumValue& node, const ContextPtr& ctx) override;
};

} // namespace GuideExp
