/*
 * Defines the tree that ExpInterpreter walks. A node class names itself, its category and the
 * types of its members, and its accessors read those members by position. Categories stand for the
 * places where several kinds of node may appear, and Accept leads from such a place to the
 * visitor's method for the actual kind. Children are held by shared pointers to const, so a
 * closure that is compiled late can keep its part of the tree alive and nobody changes it through
 * them.
 */
#pragma once

#include "guide/language/Node.h"

/// The syntax tree of the guide's expressions.
namespace GuideExp::Absyn
{

// --- tokens that keep the text that was written

/// A token's text, as it was written.
template <class Self>
class TokenBaseType : public NodeOf<Self, Category<Self>, std::string>
{
public:
    using NodeOf<Self, Category<Self>, std::string>::NodeOf;
    // EnumInterpreter uses this text as the key for its lookup, so a change to it changes which
    // names are found.
    std::string ToString() const override { return this->template Member<0>(); }
    // The text is already the whole of ToString, so it isn't listed as a member too.
    std::vector<Node::AnyMember> ListMembers() const override { return {}; }
};

/// With both apostrophes.
class EnumValue final : public TokenBaseType<EnumValue>
{
    using TokenBaseType::TokenBaseType;
};
// The text is kept for the tree only; the interpreter takes the value from the kind of node,
// ETrueLit, and doesn't read it.
class TrueValue final : public TokenBaseType<TrueValue>
{
    using TokenBaseType::TokenBaseType;
};
class FalseValue final : public TokenBaseType<FalseValue>
{
    using TokenBaseType::TokenBaseType;
};
using EnumValuePtr = std::shared_ptr<const EnumValue>;
using TrueValuePtr = std::shared_ptr<const TrueValue>;
using FalseValuePtr = std::shared_ptr<const FalseValue>;

// --- categories

/// An expression.
class Exp
    : public Category<class ELambda, class EOr, class EAnd, class EEqual, class EInEqual, class ELess, class ELessEq,
                      class EGt, class EGtEq, class EAdd, class ESub, class EMul, class EDiv, class ERemainder,
                      class ENot, class ENeg, class EInt, class EDouble, class EStr, class EAtom, class ECall,
                      class EEnum, class ETrueLit, class EFalseLit, class EProjList, class EComplexCall>
{
    using Category::Category;
};
/// The parameters of a function.
class IdentList : public Category<class NilIdentList, class OneMoreIdentList>
{
    using Category::Category;
};
// The empty case lives in IdentList, so a chain of these ends in a OneIdentList and has at least
// one name.
class NonEmptyIdentList : public Category<class OneIdentList, class ConstIdentList>
{
    using Category::Category;
};
/// a.b.c, from the right: c of (a.b).
class SelectorList : public Category<class BasicProjList, class ExpProjList, class ConsProjList>
{
    using Category::Category;
};
/// The arguments of a call.
class ExpList : public Category<class NilExpList, class OneExpList, class ConsExpList>
{
    using Category::Category;
};
using ExpPtr = std::shared_ptr<const Exp>;
using IdentListPtr = std::shared_ptr<const IdentList>;
using NonEmptyIdentListPtr = std::shared_ptr<const NonEmptyIdentList>;
using SelectorListPtr = std::shared_ptr<const SelectorList>;
using ExpListPtr = std::shared_ptr<const ExpList>;

// --- expressions

/// \(x, y) -> x + y
class ELambda final : public NodeOf<ELambda, Exp, IdentListPtr, ExpPtr>
{
public:
    using NodeOf::NodeOf;
    const IdentListPtr& IdentList_() const { return Member<0>(); }
    const ExpPtr& Exp_() const { return Member<1>(); }
};

// The shape shared by the binary operators. Self is passed on so that each operator stays a type
// of its own, which is what lets a visitor tell them apart. Grouping is carried by nesting alone,
// as there is no node for brackets: EMul(EAdd(1, 2), 3) and EAdd(1, EMul(2, 3)) differ only in
// which node is inside.
template <class Self>
class TwoOperands : public NodeOf<Self, Exp, ExpPtr, ExpPtr>
{
public:
    using NodeOf<Self, Exp, ExpPtr, ExpPtr>::NodeOf;
    // The left operand, which is evaluated first. The base depends on Self, hence the
    // "this->template".
    const ExpPtr& Exp_1() const { return this->template Member<0>(); }
    const ExpPtr& Exp_2() const { return this->template Member<1>(); }
};

// Does not stop early: the interpreter evaluates both sides, so a failure on the right shows even
// when the left is true.
class EOr final : public TwoOperands<EOr>
{
    using TwoOperands::TwoOperands;
};
// Evaluates both sides like EOr, so the left one can't serve as a guard for the right one.
class EAnd final : public TwoOperands<EAnd>
{
    using TwoOperands::TwoOperands;
};
// Compared through AreEqual, unlike the four ordering operators, which work on the values
// themselves.
class EEqual final : public TwoOperands<EEqual>
{
    using TwoOperands::TwoOperands;
};
class EInEqual final : public TwoOperands<EInEqual>
{
    using TwoOperands::TwoOperands;
};
class ELess final : public TwoOperands<ELess>
{
    using TwoOperands::TwoOperands;
};
class ELessEq final : public TwoOperands<ELessEq>
{
    using TwoOperands::TwoOperands;
};
class EGt final : public TwoOperands<EGt>
{
    using TwoOperands::TwoOperands;
};
class EGtEq final : public TwoOperands<EGtEq>
{
    using TwoOperands::TwoOperands;
};
class EAdd final : public TwoOperands<EAdd>
{
    using TwoOperands::TwoOperands;
};
class ESub final : public TwoOperands<ESub>
{
    using TwoOperands::TwoOperands;
};
class EMul final : public TwoOperands<EMul>
{
    using TwoOperands::TwoOperands;
};
class EDiv final : public TwoOperands<EDiv>
{
    using TwoOperands::TwoOperands;
};
class ERemainder final : public TwoOperands<ERemainder>
{
    using TwoOperands::TwoOperands;
};

class ENot final : public NodeOf<ENot, Exp, ExpPtr>
{
public:
    using NodeOf::NodeOf;
    const ExpPtr& Exp_() const { return Member<0>(); }
};
// The sign is applied to the operand's value when the closure runs; it isn't folded into a
// literal.
class ENeg final : public NodeOf<ENeg, Exp, ExpPtr>
{
public:
    using NodeOf::NodeOf;
    const ExpPtr& Exp_() const { return Member<0>(); }
};

// Limited to 32 bits with a sign, so 2147483647 is the largest literal it can hold.
class EInt final : public NodeOf<EInt, Exp, int32_t>
{
public:
    using NodeOf::NodeOf;
    int32_t Integer_() const { return Member<0>(); }
};
class EDouble final : public NodeOf<EDouble, Exp, double>
{
public:
    using NodeOf::NodeOf;
    double Double_() const { return Member<0>(); }
};
class EStr final : public NodeOf<EStr, Exp, std::string>
{
public:
    using NodeOf::NodeOf;
    // Becomes the string value as it stands. The interpreter removes no quotes and resolves no
    // escapes.
    const std::string& String_() const { return Member<0>(); }
};
/// A name on its own.
class EAtom final : public NodeOf<EAtom, Exp, std::string>
{
public:
    using NodeOf::NodeOf;
    // Looked up in the context when the expression is compiled, not when it runs.
    const std::string& Ident_() const { return Member<0>(); }
};
/// f(a, b)
class ECall final : public NodeOf<ECall, Exp, std::string, ExpListPtr>
{
public:
    using NodeOf::NodeOf;
    const std::string& Ident_() const { return Member<0>(); }
    // Must not be null, as a call goes straight through it. A call without arguments has a
    // NilExpList here.
    const ExpListPtr& ExpList_() const { return Member<1>(); }
};
class EEnum final : public NodeOf<EEnum, Exp, EnumValuePtr>
{
public:
    using NodeOf::NodeOf;
    const EnumValuePtr& EnumValue_() const { return Member<0>(); }
};
class ETrueLit final : public NodeOf<ETrueLit, Exp, TrueValuePtr>
{
public:
    using NodeOf::NodeOf;
    const TrueValuePtr& TrueValue_() const { return Member<0>(); }
};
class EFalseLit final : public NodeOf<EFalseLit, Exp, FalseValuePtr>
{
public:
    using NodeOf::NodeOf;
    const FalseValuePtr& FalseValue_() const { return Member<0>(); }
};
// Makes a chain of selections usable wherever an expression is. The chain is a category of its own
// because it nests in itself.
class EProjList final : public NodeOf<EProjList, Exp, SelectorListPtr>
{
public:
    using NodeOf::NodeOf;
    const SelectorListPtr& SelectorList_() const { return Member<0>(); }
};
/// (f) <- (a, b)
class EComplexCall final : public NodeOf<EComplexCall, Exp, ExpPtr, ExpListPtr>
{
public:
    using NodeOf::NodeOf;
    // What to call is computed here, where ECall has only a name to look up.
    const ExpPtr& Exp_() const { return Member<0>(); }
    const ExpListPtr& ExpList_() const { return Member<1>(); }
};

// --- parameters

class NilIdentList final : public NodeOf<NilIdentList, IdentList>
{
};
// The step from a list that may be empty to one that can't be. The parameters (x, y) are
// OneMoreIdentList(ConstIdentList(x, OneIdentList(y))).
class OneMoreIdentList final : public NodeOf<OneMoreIdentList, IdentList, NonEmptyIdentListPtr>
{
public:
    using NodeOf::NodeOf;
    const NonEmptyIdentListPtr& NonEmptyIdentList_() const { return Member<0>(); }
};
class OneIdentList final : public NodeOf<OneIdentList, NonEmptyIdentList, std::string>
{
public:
    using NodeOf::NodeOf;
    const std::string& Ident_() const { return Member<0>(); }
};
// The first name, then the rest in the order written.
class ConstIdentList final : public NodeOf<ConstIdentList, NonEmptyIdentList, std::string, NonEmptyIdentListPtr>
{
public:
    using NodeOf::NodeOf;
    const std::string& Ident_() const { return Member<0>(); }
    const NonEmptyIdentListPtr& NonEmptyIdentList_() const { return Member<1>(); }
};

// --- selections

/// a.b
class BasicProjList final : public NodeOf<BasicProjList, SelectorList, std::string, std::string>
{
public:
    using NodeOf::NodeOf;
    const std::string& Ident_1() const { return Member<0>(); }
    const std::string& Ident_2() const { return Member<1>(); }
};
/// (e).b
class ExpProjList final : public NodeOf<ExpProjList, SelectorList, ExpPtr, std::string>
{
public:
    using NodeOf::NodeOf;
    const ExpPtr& Exp_() const { return Member<0>(); }
    const std::string& Ident_() const { return Member<1>(); }
};
// All but the last name is in the inner list. a.b.c is ConsProjList(BasicProjList(a, b), c), and a
// further .d wraps this once more.
class ConsProjList final : public NodeOf<ConsProjList, SelectorList, SelectorListPtr, std::string>
{
public:
    using NodeOf::NodeOf;
    const SelectorListPtr& SelectorList_() const { return Member<0>(); }
    const std::string& Ident_() const { return Member<1>(); }
};

// --- arguments

/// None; also what follows a comma at the end.
class NilExpList final : public NodeOf<NilExpList, ExpList>
{
};
// The last argument when no comma follows it.
class OneExpList final : public NodeOf<OneExpList, ExpList, ExpPtr>
{
public:
    using NodeOf::NodeOf;
    const ExpPtr& Exp_() const { return Member<0>(); }
};
// The first argument and those after it. f(1, 2) is Cons(1, One(2)) and f(1, 2,) is Cons(1,
// Cons(2, Nil)); both come to two arguments.
class ConsExpList final : public NodeOf<ConsExpList, ExpList, ExpPtr, ExpListPtr>
{
public:
    using NodeOf::NodeOf;
    const ExpPtr& Exp_() const { return Member<0>(); }
    const ExpListPtr& ExpList_() const { return Member<1>(); }
};

} // namespace GuideExp::Absyn
