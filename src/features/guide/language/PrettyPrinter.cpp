/*
 * Turns a syntax tree into text in two ways, each through a PrettyPrinter of its own. Print walks
 * the tree with SourceForm, which hands a node the level of binding that its place asks for and
 * adds parentheses where the node binds more loosely. Show walks the tree without knowing the
 * classes, through ListMembers, and writes nested terms. Render chooses blanks and line breaks by
 * the token alone, partly by taking back the blank that the token before has left.
 */
#include "guide/language/PrettyPrinter.h"

#include "guide/language/VisitSkeleton.h"
#include "util/Numbers.h"

namespace GuideExp
{

using namespace Absyn;
using namespace VisitSkeleton;

namespace
{

/// A node that stands where at least this level of binding is needed; a looser one gets parentheses.
template <class Node>
struct At
{
    // Only a reference: an At is made for one call of Write and must not outlive the tree.
    const Node& node;
    int32_t level;
};
// Lets At{node, level} work out its type from the node.
template <class Node>
At(const Node&, int32_t) -> At<Node>;

/// Prints each node with its own level of binding, from 0 for a function literal to 9 for a name.
class SourceForm : public AbstractExpVisitor<void, int32_t>,
                   public AbstractIdentListVisitor<void, int32_t>,
                   public AbstractNonEmptyIdentListVisitor<void, int32_t>,
                   public AbstractSelectorListVisitor<void, int32_t>,
                   public AbstractExpListVisitor<void, int32_t>
{
public:
    explicit SourceForm(PrettyPrinter& out) : m_out(out) {}

    void Visit(const ELambda& node, int32_t level) override
    {
        // The parameters stand in parentheses that are written anyway, hence 0. The body asks for
        // 1, so a function literal directly in the body of another, with its level 0, gets
        // parentheses.
        Write(0, level, "\\", "(", At{*node.IdentList_(), 0}, ")", "->", At{*node.Exp_(), 1});
    }
    void Visit(const EOr& node, int32_t level) override { Infix(node, 1, level, "|"); }
    void Visit(const EAnd& node, int32_t level) override { Infix(node, 2, level, "&"); }
    void Visit(const EEqual& node, int32_t level) override { Infix(node, 3, level, "="); }
    void Visit(const EInEqual& node, int32_t level) override { Infix(node, 3, level, "!="); }
    void Visit(const ELess& node, int32_t level) override { Infix(node, 4, level, "<"); }
    void Visit(const ELessEq& node, int32_t level) override { Infix(node, 4, level, "<="); }
    void Visit(const EGt& node, int32_t level) override { Infix(node, 4, level, ">"); }
    void Visit(const EGtEq& node, int32_t level) override { Infix(node, 4, level, ">="); }
    void Visit(const EAdd& node, int32_t level) override { Infix(node, 5, level, "+"); }
    void Visit(const ESub& node, int32_t level) override { Infix(node, 5, level, "-"); }
    void Visit(const EMul& node, int32_t level) override { Infix(node, 6, level, "*"); }
    void Visit(const EDiv& node, int32_t level) override { Infix(node, 6, level, "/"); }
    void Visit(const ERemainder& node, int32_t level) override { Infix(node, 6, level, "%"); }
    // The operand is asked for 7, which no node has as its own level: products (6) and looser
    // nodes get parentheses, another sign (8) doesn't. So !(a & b) keeps them, and !!a becomes "!
    // ! a".
    void Visit(const ENot& node, int32_t level) override { Write(8, level, "!", At{*node.Exp_(), 7}); }
    void Visit(const ENeg& node, int32_t level) override { Write(8, level, "-", At{*node.Exp_(), 7}); }
    void Visit(const EInt& node, int32_t) override { m_out.Append(ToText(node.Integer_()) + " "); }
    void Visit(const EDouble& node, int32_t) override { m_out.Append(ToText(node.Double_()) + " "); }
    void Visit(const EStr& node, int32_t) override { Part(node.String_()); }
    void Visit(const EAtom& node, int32_t) override { Part(node.Ident_()); }
    void Visit(const ECall& node, int32_t level) override
    {
        // An empty list prints nothing, and the closing parenthesis then finds no blank to take
        // back: "f ()".
        Write(9, level, node.Ident_(), "(", At{*node.ExpList_(), 0}, ")");
    }
    void Visit(const EEnum& node, int32_t) override { Token(*node.EnumValue_()); }
    void Visit(const ETrueLit& node, int32_t) override { Token(*node.TrueValue_()); }
    void Visit(const EFalseLit& node, int32_t) override { Token(*node.FalseValue_()); }
    void Visit(const EProjList& node, int32_t level) override { Write(9, level, At{*node.SelectorList_(), 0}); }
    void Visit(const EComplexCall& node, int32_t level) override
    {
        Write(9, level, "(", At{*node.Exp_(), 0}, ")", "<-", "(", At{*node.ExpList_(), 0}, ")");
    }

    void Visit(const NilIdentList&, int32_t) override {}
    void Visit(const OneMoreIdentList& node, int32_t level) override
    {
        Write(0, level, At{*node.NonEmptyIdentList_(), 0});
    }
    void Visit(const OneIdentList& node, int32_t level) override { Write(0, level, node.Ident_()); }
    void Visit(const ConstIdentList& node, int32_t level) override
    {
        Write(0, level, node.Ident_(), ",", At{*node.NonEmptyIdentList_(), 0});
    }

    void Visit(const BasicProjList& node, int32_t level) override
    {
        // Render treats the dot as an ordinary token, so it has a blank on both sides: "a . b".
        Write(0, level, node.Ident_1(), ".", node.Ident_2());
    }
    void Visit(const ExpProjList& node, int32_t level) override
    {
        Write(0, level, "(", At{*node.Exp_(), 0}, ")", ".", node.Ident_());
    }
    void Visit(const ConsProjList& node, int32_t level) override
    {
        Write(0, level, At{*node.SelectorList_(), 0}, ".", node.Ident_());
    }

    void Visit(const NilExpList&, int32_t) override {}
    void Visit(const OneExpList& node, int32_t level) override { Write(0, level, At{*node.Exp_(), 0}); }
    void Visit(const ConsExpList& node, int32_t level) override
    {
        Write(0, level, At{*node.Exp_(), 0}, ",", At{*node.ExpList_(), 0});
    }

private:
    template <class Node>
    void Infix(const Node& node, int32_t own, int32_t level, const char* sign)
    {
        // Operators of one level group to the left, so only the right operand is asked for one
        // level more: (a - b) - c becomes "a - b - c", but in a - (b - c) the inner difference has
        // 5 where 6 is needed and keeps its parentheses.
        Write(own, level, At{*node.Exp_1(), own}, sign, At{*node.Exp_2(), own + 1});
    }

    template <class... Parts>
    void Write(int32_t own, int32_t level, const Parts&... parts)
    {
        // In (a + b) * c the product asks its left operand for 6 and the sum has 5, so it is
        // wrapped. The test after the parts must stay the same as this one, or the parentheses
        // won't pair up.
        if (level > own)
        {
            m_out.Render("(");
        }
        (Part(parts), ...);
        if (level > own)
        {
            m_out.Render(")");
        }
    }
    void Part(std::string_view token) { m_out.Render(token); }
    template <class Node>
    void Part(const At<Node>& part)
    {
        // Leads back to the Visit for the node's own class and from there to Write, so the
        // recursion goes as deep as the tree.
        part.node.Accept(*this, part.level);
    }
    void Token(const Node& token) { m_out.Append("\"" + token.ToString() + "\""); }

    PrettyPrinter& m_out;
};

template <class Category>
std::string PrintTree(const Category& tree)
{
    PrettyPrinter out;
    SourceForm form(out);
    // Nothing binds more loosely than 0, so the tree as a whole gets no parentheses.
    tree.Accept(form, 0);
    return out.GetAndReset();
}

// Declared ahead because ShowMember and ShowNode call each other.
void ShowNode(PrettyPrinter& out, const Node& node);

struct ShowMember
{
    PrettyPrinter& out;

    void operator()(int32_t number) const { out.Render(ToText(number)); }
    void operator()(double number) const { out.Render(ToText(number)); }
    // The quotes keep a text such as "(" from being taken for punctuation by Render.
    void operator()(const std::string& text) const { out.PrintQuoted(text); }
    // The pointer still belongs to the tree, and must not be null.
    void operator()(const Node* node) const { ShowNode(out, *node); }
};

void ShowNode(PrettyPrinter& out, const Node& node)
{
    const std::vector<Node::AnyMember> members = node.ListMembers();
    if (members.empty())
    {
        // A token gives its text here, another node without members its class name, both without
        // parentheses.
        out.Render(node.ToString());
        return;
    }
    out.Render("(");
    out.Render(node.ToString());
    for (const Node::AnyMember& member : members)
    {
        std::visit(ShowMember{out}, member);
    }
    out.Render(")");
}

/// As it stands between quotes.
std::string Escaped(std::string_view text)
{
    std::string escaped;
    for (const char character : text)
    {
        // The backslash itself is escaped too; otherwise a line break and a backslash followed by
        // an n would look the same.
        switch (character)
        {
        case '\\':
            escaped += "\\\\";
            break;
        case '\n':
            escaped += "\\n";
            break;
        case '\t':
            escaped += "\\t";
            break;
        case '"':
            escaped += "\\\"";
            break;
        default:
            escaped += character;
        }
    }
    return escaped;
}

} // namespace

std::string PrettyPrinter::Print(const Exp& tree)
{
    return PrintTree(tree);
}
std::string PrettyPrinter::Print(const IdentList& tree)
{
    return PrintTree(tree);
}
std::string PrettyPrinter::Print(const NonEmptyIdentList& tree)
{
    return PrintTree(tree);
}
std::string PrettyPrinter::Print(const SelectorList& tree)
{
    return PrintTree(tree);
}
std::string PrettyPrinter::Print(const ExpList& tree)
{
    return PrintTree(tree);
}

std::string PrettyPrinter::Show(const Node& tree)
{
    PrettyPrinter out;
    ShowNode(out, tree);
    return out.GetAndReset();
}

void PrettyPrinter::Render(std::string_view token)
{
    // Without this, an empty token would still leave the blank of the last branch.
    if (token.empty())
    {
        return;
    }
    if (token == "{")
    {
        // The brace gets a line of its own at the old indentation. Only then does _n_ grow, so the
        // line after it starts deeper.
        BreakLine();
        buffer += token;
        _n_ += INDENT_WIDTH;
        BreakLine();
    }
    else if (token == "}")
    {
        // Stays at 0 or above, because Indent turns it into an unsigned length.
        _n_ = std::max(_n_ - INDENT_WIDTH, 0);
        // The current line was begun with the deeper indentation. Two calls take back two blanks,
        // which is INDENT_WIDTH, so the brace moves to the outer level; the width and the number
        // of calls belong together.
        Backup();
        Backup();
        buffer += token;
        BreakLine();
    }
    else if (token == "(" || token == "[")
    {
        buffer += token;
    }
    else if (token == ")" || token == "]" || token == ",")
    {
        // "(a " becomes "(a) ": the blank moves behind the token.
        Backup();
        buffer += token;
        buffer += ' ';
    }
    else if (token == ";")
    {
        Backup();
        buffer += token;
        BreakLine();
    }
    else if (token.size() > 1 && token.front() == '"' && token.back() == '"')
    {
        // The token has at least two characters here, so the length can't wrap around as it would
        // for a lone quote mark.
        buffer += '"' + Escaped(token.substr(1, token.size() - 2)) + "\" ";
    }
    else
    {
        buffer += token;
        buffer += ' ';
    }
}

void PrettyPrinter::PrintQuoted(std::string_view text)
{
    // An empty text becomes two quote marks, which Render doesn't drop.
    Render('"' + std::string(text) + '"');
}

void PrettyPrinter::PrintQuoted(char character)
{
    // Escaped here, because Render does that only between double quotes.
    const std::string text = character == '\t' ? "\\t" : character == '\n' ? "\\n" : std::string(1, character);
    Render("'" + text + "'");
}

std::string PrettyPrinter::GetAndReset()
{
    Trim();
    return std::exchange(buffer, {});
}

void PrettyPrinter::BreakLine()
{
    buffer += '\n';
    Indent();
}

void PrettyPrinter::Backup()
{
    // Takes one blank at most, and leaves a line break or an opening parenthesis alone.
    if (buffer.ends_with(' '))
    {
        buffer.pop_back();
    }
}

void PrettyPrinter::Trim()
{
    // If there are only blanks, npos makes this erase them all; below, npos + 1 is 0, which is
    // fine for the empty buffer.
    buffer.erase(0, buffer.find_first_not_of(' '));
    buffer.erase(buffer.find_last_not_of(' ') + 1);
}

} // namespace GuideExp
