/*
 * Runs small behaviour trees against an actor that writes down the calls and answers from a
 * script, and then compares the whole trace with the expected one. A test lays out the answers,
 * ticks the tree, and reads init, tick and reset of its actions in the order they came. The later
 * tests reach back into the tree from within an action, to reset it, tick it again or throw, and
 * check what is left over for the next tick.
 */
#include "engine/bt/Tree.h"

#include "support/LogLines.h"

#include <gtest/gtest.h>
#include <map>
#include <string>

using namespace engine;
using namespace engine::TreeNodes;
using enum TreeResult;

namespace
{

// Has no 'x', so a node with that action is unknown to the tree.
constexpr int32_t Actions[] = {'a', 'b', 'c', 'd', 'g'};

template <size_t N>
constexpr TreeShape Shape(const std::array<TreeNode, N>& nodes)
{
    return {"", nodes, Actions};
}

/// Notes each call: an action's init as "a+", its tick as "a", its reset as "a-". Answers what the test laid out for
/// the action, one result after the other, and success when there is nothing more.
class Recorder : public TreeActor
{
public:
    TreeResult InitAction(int32_t action, Tree&) override
    {
        Note(action, "+");
        return failingInit == action ? Failure : Success;
    }
    TreeResult TickAction(int32_t action, Tree& tree) override
    {
        Note(action, "");
        // Taken out before it is called, so that a tick from inside finds none and doesn't go
        // round for ever. It runs before the answer is read, so the inner tick gets the earlier
        // answer.
        if (const auto call = std::exchange(inside[action], nullptr))
        {
            call(tree);
        }
        std::string& answers = results[action];
        const char answer = answers.empty() ? 'S' : answers[0];
        answers.erase(0, 1);
        return answer == 'R' ? Running : answer == 'F' ? Failure : Success;
    }
    void ResetAction(int32_t action, Tree&) override { Note(action, "-"); }

    void Note(int32_t action, const char* call) { (trace += static_cast<char>(action)) += std::string(call) + " "; }

    std::map<int32_t, std::string> results; // "RRS"
    std::map<int32_t, std::function<void(Tree&)>> inside;
    int32_t failingInit = 0;
    std::string trace;
};

std::string Letter(TreeResult result)
{
    return result == Running ? "R" : result == Success ? "S" : "F";
}

constexpr auto A = Action(1, 'a');
constexpr auto B = Action(2, 'b');
constexpr auto C = Action(3, 'c');
constexpr auto SequenceNodes = Sequence(0, A, B, C);
constexpr auto SelectorNodes = Selector(0, A, B, C);
constexpr auto SingleNodes = Single(0, A);
constexpr auto NotNodes = Sequence(0, Not(1, 'a'), B);
constexpr auto GuardNodes = Guard(0, Action(4, 'g'), Sequence(5, A, B));
constexpr auto RepeatNodes = Repeat(0, A, Action(4, 'g'));
constexpr auto UnknownNodes = Selector(0, Action(1, 'x'), A);
constexpr TreeShape HeldShape = Shape(SequenceNodes);
constexpr auto ReferenceNodes = Selector(0, Reference(6, HeldShape), Action(7, 'd'));

} // namespace

TEST(Tree, EachKindOfNode)
{
    struct Case
    {
        const char* name;
        TreeShape shape;
        std::map<int32_t, std::string> results;
        std::string trace; // every tick's calls and result, until the results are used up
    };
    // In the first case b runs for two ticks without a second init, succeeds in the third, which
    // goes on to c, and fails in the fourth, which had begun at a again. In the guard's third tick
    // g itself is running, so b isn't ticked but keeps its place until g fails. In the repeat's
    // first tick g succeeds, runs and fails: the first two bring another pass of a, the last ends
    // the node with success.
    const Case cases[] = {
        {"a sequence goes on where it was and stops at a failure",
         Shape(SequenceNodes),
         {{'b', "RRSF"}},
         "a+ a a- b+ b R b R b b- c+ c c- S a+ a a- b+ b b- F "},
        {"a selector stops at a success",
         Shape(SelectorNodes),
         {{'a', "FF"}, {'b', "RFS"}, {'c', "F"}},
         "a+ a a- b+ b R b b- c+ c c- F a+ a a- b+ b b- S "},
        {"a single child's result is the node's", Shape(SingleNodes), {{'a', "RF"}}, "a+ a R a a- F "},
        {"an inverted action keeps running", Shape(NotNodes), {{'a', "RFS"}}, "a+ a R a a- b+ b b- S a+ a a- F "},
        {"a guard is asked at every tick, and its end resets the child",
         Shape(GuardNodes),
         {{'g', "SSRF"}, {'b', "RR"}},
         "g+ g g- a+ a a- b+ b R g+ g g- b R g+ g R g g- b- F "},
        {"after each end the second child decides on one more",
         Shape(RepeatNodes),
         {{'a', "SFSR"}, {'g', "SRF"}},
         "a+ a a- g+ g g- a+ a a- g+ g a+ a a- g g- S a+ a R "},
        {"a held tree's actions go to the outer tree's actor, and its end resets it",
         Shape(ReferenceNodes),
         {{'b', "RF"}},
         "a+ a a- b+ b R b b- d+ d d- S "},
    };
    for (const Case& each : cases)
    {
        Recorder actor;
        actor.results = each.results;
        Tree tree(each.shape, actor);
        const auto isLeft = [&] {
            return std::any_of(actor.results.begin(), actor.results.end(),
                               [](auto& left) { return !left.second.empty(); });
        };
        // The ticks use up the scripts, so the loop ends after the tick that took the last answer.
        do
        {
            actor.trace += Letter(tree.Tick()) + " ";
        } while (isLeft());
        EXPECT_EQ(actor.trace, each.trace) << each.name;
    }
}

TEST(Tree, FailedInitsAndUnknownActionsFail)
{
    LogLines log;
    Recorder actor;
    actor.failingInit = 'a';
    Tree tree(Shape(UnknownNodes), actor);
    EXPECT_EQ(tree.Tick(), Failure);
    // x isn't started but still reset, and after its failed init a is reset without a tick.
    EXPECT_EQ(actor.trace, "x- a+ a- ");
    EXPECT_EQ(log.Take(LogKind::Error), std::vector<std::string>{"Tree evaluation error: Invalid ID: 120"});
}

TEST(Tree, ForwardsTakeTheActorsPlace)
{
    Recorder actor;
    Tree tree(Shape(SequenceNodes), actor);
    EXPECT_FALSE(tree.SetTickForward('x', [](Tree&) { return Failure; }));
    // Running from an init isn't a failure, so a's tick follows.
    EXPECT_TRUE(tree.SetInitForward('a', [&](Tree&) { return actor.Note('1', ""), Running; }));
    EXPECT_TRUE(tree.SetTickForward('b', [&](Tree&) { return actor.Note('2', ""), Failure; }));
    EXPECT_TRUE(tree.SetResetForward('a', [&](Tree&) { actor.Note('3', ""); }));
    EXPECT_EQ(tree.Tick(), Failure);
    EXPECT_EQ(actor.trace, "1 a 3 b+ 2 b- ");
}

TEST(Tree, AResetInsideATickWaitsForItsEnd)
{
    Recorder actor;
    actor.results['b'] = "R";
    actor.inside['a'] = [](Tree& tree) { tree.Reset(); };
    Tree tree(Shape(SequenceNodes), actor);
    // The reset asked for in a is put off: b is still entered and runs, and b- comes only at the
    // end.
    EXPECT_EQ(tree.Tick(), Running);
    EXPECT_EQ(actor.trace, "a+ a a- b+ b b- ") << "the result is the one before the reset";
    actor.trace.clear();
    EXPECT_EQ(tree.Tick(), Success);
    EXPECT_EQ(actor.trace, "a+ a a- b+ b b- c+ c c- ");
    actor.trace.clear();
    tree.Reset();
    EXPECT_EQ(actor.trace, "") << "nothing was entered since";
}

TEST(Tree, ATickInsideATickGoesOnFromTheSamePlace)
{
    Recorder actor;
    int32_t data = 0;
    actor.results['b'] = "R";
    actor.inside['a'] = [&](Tree& tree)
    {
        // a is entered again here, as the outer tick hasn't finished it yet.
        EXPECT_EQ(tree.Tick(), Running) << "the inner tick gets through a and waits at b";
        tree.Reset();
        EXPECT_EQ(tree.ActiveActor(), &actor);
        EXPECT_EQ(tree.ActiveData(), &data);
    };
    Tree tree(Shape(SequenceNodes), actor);
    // After the outer a comes c, since the inner tick has already moved on to b. b- is last, from
    // the reset that was put off.
    EXPECT_EQ(tree.Tick(actor, tree, &data), Success) << "the outer one goes on after b, where the inner one was";
    EXPECT_EQ(actor.trace, "a+ a a+ a a- b+ b c+ c c- b- ");
    EXPECT_EQ(tree.ActiveActor(), nullptr);
}

TEST(Tree, AnActionThatThrowsLeavesTheTreeUsable)
{
    Recorder actor;
    actor.inside['b'] = [](Tree& tree)
    {
        tree.Reset();
        throw std::runtime_error("expected");
    };
    Tree tree(Shape(SequenceNodes), actor);
    // b was entered but not reset, so its b- is owed until the next tick.
    EXPECT_THROW(tree.Tick(), std::runtime_error);
    EXPECT_EQ(tree.ActiveActor(), nullptr);
    actor.trace.clear();
    EXPECT_EQ(tree.Tick(), Success);
    EXPECT_EQ(actor.trace, "b- a+ a a- b+ b b- c+ c c- ") << "the reset that was asked for comes first";
}
