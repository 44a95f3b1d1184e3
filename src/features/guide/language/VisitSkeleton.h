#pragma once

#include "guide/language/Absyn.h"

/// Where visitors of syntax trees begin: with nothing, or with a walk through the whole tree that gives the default of
/// its result.
namespace GuideExp::VisitSkeleton
{

template <class R, class A>
using AbstractExpVisitor = Absyn::Exp::Visitor<R, A>;
template <class R, class A>
using AbstractIdentListVisitor = Absyn::IdentList::Visitor<R, A>;
template <class R, class A>
using AbstractNonEmptyIdentListVisitor = Absyn::NonEmptyIdentList::Visitor<R, A>;
template <class R, class A>
using AbstractSelectorListVisitor = Absyn::SelectorList::Visitor<R, A>;
template <class R, class A>
using AbstractExpListVisitor = Absyn::ExpList::Visitor<R, A>;
template <class R, class A>
using AbstractEnumValueVisitor = Absyn::EnumValue::Visitor<R, A>;
template <class R, class A>
using AbstractTrueValueVisitor = Absyn::TrueValue::Visitor<R, A>;
template <class R, class A>
using AbstractFalseValueVisitor = Absyn::FalseValue::Visitor<R, A>;

template <class R, class A, class Interface, class... Classes>
class WalkEach;

/// Visits the members of a category's nodes, each with a new walk.
template <class R, class A, class Category>
using Walk = typename Category::template With<WalkEach, R, A, typename Category::template Visitor<R, A>>;

template <class R, class A, class Category>
void WalkMember(const std::shared_ptr<const Category>& member, A argument)
{
    Walk<R, A, Category> walk;
    member->Accept(walk, argument);
}
/// Texts and numbers.
template <class R, class A, class T>
void WalkMember(const T&, A)
{
}

template <class R, class A, class Interface>
class WalkEach<R, A, Interface> : public Interface
{
};
template <class R, class A, class Interface, class Class, class... Others>
class WalkEach<R, A, Interface, Class, Others...> : public WalkEach<R, A, Interface, Others...>
{
public:
    using Interface::Visit;
    R Visit(const Class& node, A argument) override
    {
        std::apply([&](const auto&... members) { (WalkMember<R, A>(members, argument), ...); }, node.Members());
        return R();
    }
};

template <class R, class A>
using ExpVisitor = Walk<R, A, Absyn::Exp>;
template <class R, class A>
using IdentListVisitor = Walk<R, A, Absyn::IdentList>;
template <class R, class A>
using NonEmptyIdentListVisitor = Walk<R, A, Absyn::NonEmptyIdentList>;
template <class R, class A>
using SelectorListVisitor = Walk<R, A, Absyn::SelectorList>;
template <class R, class A>
using ExpListVisitor = Walk<R, A, Absyn::ExpList>;
template <class R, class A>
using EnumValueVisitor = Walk<R, A, Absyn::EnumValue>;
template <class R, class A>
using TrueValueVisitor = Walk<R, A, Absyn::TrueValue>;
template <class R, class A>
using FalseValueVisitor = Walk<R, A, Absyn::FalseValue>;

} // namespace GuideExp::VisitSkeleton
