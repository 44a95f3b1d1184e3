/*
 * Checks how the view manager opens, stacks, hides, closes and recovers views. One class, Screen,
 * plays every view: it takes its properties from g_properties by id, and its hooks write lines
 * such as "Email show" to g_calls. The fixture packs prefabs with one to three panels, writes the
 * table that leads from ids to prefabs, loads it and then adds the manager. The tests act through
 * Views() and Show(), and compare the visible views, the current one, the recorded calls and the
 * panel depths.
 */
#include "ui/UIManager.h"

#include "core/AppFacade.h"
#include "engine/ui/Panel.h"
#include "engine/ui/UIEvents.h"
#include "support/HostTest.h"
#include "support/LogLines.h"
#include "support/PackedAssets.h"
#include "support/TableFiles.h"
#include "support/UiDriver.h"
#include "ui/TemplateMap.h"
#include "ui/UIBaseView.h"
#include "ui/UIUtility.h"
#include "ui/ViewHooks.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace
{

constexpr ViewID A = ViewID::UIStoreView;
constexpr ViewID B = ViewID::Email;
constexpr ViewID C = ViewID::Friend;
constexpr ViewID Dialog = ViewID::UIItemInfo;
constexpr ViewID OtherDialog = ViewID::UISellItem;
constexpr ViewID Toast = ViewID::MsgTips;
constexpr ViewID Bar = ViewID::FixLayerView;

// Views read their entry with operator[], so an id without one gets default properties and an
// entry as soon as its view is made. Shown() walks this map, which is how it finds A and B though
// the fixture doesn't list them. Changes here reach a view only when it is created; for a living
// one a test changes Property().
std::map<ViewID, UIViewProperty> g_properties;
std::vector<std::string> g_calls;
// Actions to run inside a view's OnShowView, each used once.
std::map<ViewID, std::function<void()>> g_whenShown;
// Read while a view binds, so a test has to clear it before it opens a view that should have no
// part.
std::string g_part; // that each view adds to itself

class Screen : public UIBaseView
{
    COMPONENT(Screen, UIBaseView)

public:
    using Data = std::string;
    std::string text;

private:
    void InitViewProperty() override { Property() = g_properties[ID()]; }
    void OnBindViewElements() override
    {
        Note("bind");
        if (!g_part.empty())
        {
            AddWidget(g_part)->SetName("Part");
        }
    }
    void InitData(const ViewData& data) override { text = Read<Data>(data); }
    void ResetView() override { Note("reset"); }
    void OnShowView() override
    {
        Note("show");
        // The action is taken out of the map before it runs, so showing the same view again from
        // inside it can't run it twice.
        if (const auto act = std::exchange(g_whenShown[ID()], {}))
        {
            act();
        }
    }
    void OnActive() override { Note("active"); }
    void OnDeactive() override { Note("deactive"); }
    void OnHideView() override { Note("hide"); }
    void ViewWillDestroy() override { Note("destroy"); }
    void Note(const char* call) const { g_calls.push_back(EnumName(ID()) + " " + call); }
};
COMPONENT_TYPE(Screen) {}

// Makes a prefab with the given number of panels: one on the root and the rest on children with
// depths 1, 2 and so on.
std::string Panels(int count)
{
    std::string xml = "<Object name=\"Screen\"><Panel/>";
    for (int i = 1; i < count; ++i)
    {
        xml += "<Object><Panel depth=\"" + std::to_string(i) + "\"/></Object>";
    }
    return xml + "</Object>";
}

} // namespace

class ViewManagerTest : public HostTest
{
protected:
    ViewManagerTest()
    {
        PackedAssets::Pack(
            {{"Assets/1.prefab", Panels(1)}, {"Assets/2.prefab", Panels(2)}, {"Assets/3.prefab", Panels(3)}});
        // Stands in for the table file, and the assignment below replaces what it held. The last
        // column is 0 for views that may open; a row with 1 is refused, as the test of failing
        // views shows.
        std::string& table = tables[TemplateMapHelper::Path];
        table = "key,remarks,viewID,path,isEnable\n";
        // The number beside each id is its panel count, which also picks the prefab: A with 3 uses
        // Assets/3.prefab.
        for (const auto& [id, panels] : std::map<ViewID, int>{{A, 3},
                                                              {B, 2},
                                                              {C, 1},
                                                              {Dialog, 3},
                                                              {OtherDialog, 1},
                                                              {Toast, 1},
                                                              {Bar, 1},
                                                              {ViewID::UIGetReward, 1},
                                                              {ViewID::UI_MainViewNew, 1}})
        {
            const std::string number = std::to_string(static_cast<int>(id));
            table += number + ",," + number + ",Assets/" + std::to_string(panels) + ".prefab,0\n";
        }
        // The helper is shared by all tests, so it has to read the new table before the first view
        // is asked for.
        TemplateMapHelper::Instance().ReLoad();
        GameFramework::AppFacade::Instance().AddManager<UIManager>(GameFramework::ManagerName::View);

        // The manager opens the main view by itself when the last screen closes, so no call names
        // its class; this entry does.
        ViewHooks::Instance().viewClasses = {{ViewID::UI_MainViewNew, &Screen::StaticType()}};

        g_calls.clear();
        // Drops what an earlier test has set, and lists the main view so that Shown() can report
        // it.
        g_properties = {{ViewID::UI_MainViewNew, {}}};
        // Screens hide what was there before by default; C leaves it visible behind itself.
        g_properties[C].showMode = UIViewShowMode::NeedBackgroundView;
        g_properties[Dialog] = {.viewType = UIViewType::PopUp, .showMode = UIViewShowMode::NeedBackgroundView};
        g_properties[OtherDialog] = g_properties[Dialog];
        g_properties[Toast] = {.viewType = UIViewType::PopUp, .showMode = UIViewShowMode::ExtenalStandalone};
        g_properties[Bar] = {.viewType = UIViewType::Fixed, .showMode = UIViewShowMode::DoNothing};
    }

    static UIManager& Views() { return UIManager::Instance(); }
    static Screen* Show(ViewID id, const std::string& text = "")
    {
        return Views().ShowView<Screen>(id, {.data = text});
    }
    static std::vector<int32_t> Depths(ViewID id)
    {
        std::vector<int32_t> depths;
        for (const Panel* panel : UIUtility::GetPanelSorted(*Views().GetView(id)->Owner()))
        {
            depths.push_back(panel->Depth());
        }
        return depths;
    }
    static std::string Shown()
    {
        std::string shown;
        // The visible views come in the order of their ids and not of their opening; after the bar
        // stands the current view.
        for (const auto& [id, property] : g_properties)
        {
            shown += Views().IsOnShowing(id) ? EnumName(id) + " " : "";
        }
        return shown + "| " + EnumName(Views().GetCurrentShownViewId());
    }
    // Empties the record, so the next comparison sees only the calls made since.
    static std::vector<std::string> TakeCalls() { return std::exchange(g_calls, {}); }

    TableFiles tables;
};

TEST_F(ViewManagerTest, WhoStandsInTheSequenceClosesByItHoweverHeWasOpenedAgain)
{
    Show(A);
    Show(B);
    Views().SaveCurrentShowViews(GameSceneType::MainCity); // for a battle
    Views().ClearAllView(true);
    Views().RecoverShowingViews(GameSceneType::MainCity);
    EXPECT_EQ(Shown(), "Email | Email");
    // B is already in the sequence of screens. Opening it again with another mode mustn't take it
    // out, and closing it still has to lead back to A.
    Views().GetView(B)->Property().showMode = UIViewShowMode::NoNeedBackgroundView;
    Show(B);
    Views().CloseView(B);
    EXPECT_EQ(Shown(), "UIStoreView | UIStoreView");
}

TEST_F(ViewManagerTest, EveryKindOfViewHasItsBandOfDepths)
{
    Show(A);
    EXPECT_THAT(Depths(A), ElementsAre(2, 3, 4));
    Show(B);
    // A new screen starts two above the highest panel so far: A ends at 4, so B starts at 6.
    EXPECT_THAT(Depths(B), ElementsAre(6, 7));
    EXPECT_TRUE(Views().CloseView(B));
    // When A comes back it is placed anew, two above its own highest panel: 4 + 2 gives 6.
    EXPECT_THAT(Depths(A), ElementsAre(6, 7, 8)) << "it climbs above itself";

    Show(Dialog);
    EXPECT_THAT(Depths(Dialog), ElementsAre(6000, 6001, 6002));
    std::vector<int32_t> orders;
    for (const Panel* panel : UIUtility::GetPanelSorted(*Views().GetView(Dialog)->Owner()))
    {
        orders.push_back(panel->SortingOrder());
    }
    // Pop-ups also get sorting orders, one for each panel and in the order of their depths.
    EXPECT_THAT(orders, ElementsAre(9001, 9002, 9003));
    Show(Bar);
    EXPECT_THAT(Depths(Bar), ElementsAre(2000));
}

TEST_F(ViewManagerTest, ScreensLieAboveEachOtherHoweverLongThePlayerStays)
{
    Show(A);
    // By the steps seen in the test above, each round would lift A by 4, and 600 rounds would
    // bring it to 2402, past the 2000 where the fixed bar lies. The depths therefore have to be
    // brought down again along the way.
    for (int i = 0; i < 600; ++i)
    {
        Show(B);
        Views().ReturnView();
    }
    Show(C); // keeps its background
    EXPECT_GT(Depths(C).front(), Depths(A).back());
    EXPECT_LT(Depths(C).back(), ViewManager::FIXED_VIEW_DEPTH);
    EXPECT_EQ(Shown(), "UIStoreView Friend | Friend");
}

TEST_F(ViewManagerTest, PartsLieAboveTheirView)
{
    g_part = "Assets/2.prefab";
    // A takes 2 to 4, so the part that it adds while binding gets 5 and 6.
    View* view = Show(A);
    g_part.clear();
    const auto depthsOf = [](const SceneObject* object)
    {
        std::vector<int32_t> depths;
        for (const Panel* panel : UIUtility::GetPanelSorted(*object))
        {
            depths.push_back(panel->Depth());
        }
        return depths;
    };
    EXPECT_THAT(depthsOf(view->Owner()->FindChild("Part")), ElementsAre(5, 6));
    // A part added after the view is shown goes on top of the earlier one.
    EXPECT_THAT(depthsOf(dynamic_cast<Screen*>(view)->AddWidget("Assets/1.prefab")), ElementsAre(7));
    Show(B);
    // The parts count as the view's own panels: the highest is 7, so the next screen starts at 9.
    EXPECT_EQ(Depths(B).front(), 9);
}

TEST_F(ViewManagerTest, HooksRunInOrderAndOnlyWhenSomethingChanges)
{
    Show(A, "first");
    EXPECT_THAT(TakeCalls(),
                ElementsAre("UIStoreView bind", "UIStoreView reset", "UIStoreView show", "UIStoreView active"));
    EXPECT_EQ(Views().GetView(A)->Owner()->Parent()->Name(), "UINormalViewRoot");
    // The dialog keeps its background, so the screen below is deactivated but not hidden, and this
    // happens before the dialog shows.
    Show(Dialog);
    EXPECT_THAT(TakeCalls(), ElementsAre("UIItemInfo bind", "UIItemInfo reset", "UIStoreView deactive",
                                         "UIItemInfo show", "UIItemInfo active"));
    // Showing a visible dialog without new data leaves no calls; the toast opened next leaves the
    // dialog active.
    Show(Dialog);
    Show(Toast);
    EXPECT_THAT(TakeCalls(), ElementsAre("MsgTips bind", "MsgTips reset", "MsgTips show", "MsgTips active"));
    Views().CloseView(Dialog);
    EXPECT_THAT(TakeCalls(), ElementsAre("UIItemInfo deactive", "UIItemInfo hide", "UIStoreView active"));
    // It is closed already, so the result is false and no hook runs.
    EXPECT_FALSE(Views().CloseView(Dialog));
    // A visible view given new data is hidden and shown again without another bind or reset, and
    // the toast above it goes too.
    EXPECT_EQ(Show(A, "second")->text, "second");
    EXPECT_THAT(TakeCalls(), ElementsAre("UIStoreView deactive", "UIStoreView hide", "MsgTips deactive", "MsgTips hide",
                                         "UIStoreView show", "UIStoreView active"));
}

TEST_F(ViewManagerTest, TheWayBack)
{
    Show(A);
    Show(B);
    Show(C); // keeps its background
    EXPECT_EQ(Shown(), "Email Friend | Friend");
    TakeCalls();
    Views().ReturnView();
    EXPECT_EQ(Shown(), "Email | Email");
    EXPECT_THAT(TakeCalls(), ElementsAre("Friend deactive", "Friend hide", "Email active"));

    Show(C);
    // C was opened over B, so both close, and the way leads to A.
    Views().CloseView(B); // what was opened since closes too
    EXPECT_EQ(Shown(), "UIStoreView | UIStoreView");
    // Going back stops at the last screen, while closing that screen, as below, brings up the main
    // view.
    EXPECT_FALSE(Views().ReturnView()) << "there is nothing behind it";
    EXPECT_EQ(Shown(), "UIStoreView | UIStoreView");

    int closed = 0;
    Views().CloseView(A, [&] { ++closed; });
    EXPECT_EQ(Shown(), "UI_MainViewNew | UI_MainViewNew");
    EXPECT_EQ(closed, 1);
}

// Asks at compile time whether a value can be the data of Screen, so a wrong type in C++ code
// fails to build.
template <class Value>
concept CanOpenAScreen = requires(Value value)
{
    ViewDataOf<Screen>{.data = value};
};
static_assert(CanOpenAScreen<std::string> && !CanOpenAScreen<std::vector<std::string>>);

TEST_F(ViewManagerTest, DataOfAnotherTypeIsReported)
{
    LogLines log;
    Show(A, "text");
    // The plain form takes data of any kind, so the mismatch only appears at run time: one logged
    // error, and the earlier text gives way to an empty one.
    Views().ShowView(A, {.data = ScriptValue::List{1}}); // as a script does it
    EXPECT_EQ(log.Count("Screen can't be opened with such data"), 1) << log.All();
    EXPECT_EQ(dynamic_cast<Screen*>(Views().GetView(A))->text, "");
}

TEST_F(ViewManagerTest, ViewsOnTheWayBackAreMadeAgainAndFilled)
{
    // The manager keeps this with the view and runs it again on the new object, so a view made
    // anew can be filled without its caller.
    const UIActiveEvent fill = [](View& view) { dynamic_cast<Screen&>(view).text = "again"; };
    Views().ShowView<Screen>(A, {.data = "first"}, fill);
    Views().ShowView<Screen>(C, {.data = "first"}, fill);
    Show(B);
    // B has hidden both A and C, so both may go. The step lets their removal finish before the
    // check.
    Views().ClearUnusedViews();
    Step();
    EXPECT_FALSE(Views().GetView(A));
    TakeCalls();
    Views().ReturnView();
    EXPECT_EQ(Shown(), "UIStoreView Friend | Friend") << "with its background";
    // C is bound first, but its background still has to lie below it.
    EXPECT_LT(Views().GetView(A)->MinDepth(), Views().GetView(C)->MinDepth());
    EXPECT_EQ(dynamic_cast<Screen*>(Views().GetView(A))->text, "again");
    EXPECT_EQ(dynamic_cast<Screen*>(Views().GetView(C))->text, "again");
    // Views made again on the way back are bound and shown without a reset, unlike on a first
    // opening.
    EXPECT_THAT(TakeCalls(), ElementsAre("Email deactive", "Email hide", "Friend bind", "UIStoreView bind",
                                         "UIStoreView show", "Friend show", "Friend active"));
}

TEST_F(ViewManagerTest, AViewCanHandleTheWayBackItself)
{
    Show(A);
    Show(B);
    int asked = 0;
    // The first call returns true, which means the view has dealt with the way back, so B stays.
    // The second ReturnView closes it without asking.
    Views().GetView(B)->RegisterReturnLogic([&] { return ++asked > 0; });
    EXPECT_TRUE(Views().ReturnView());
    EXPECT_EQ(Shown(), "Email | Email");
    Views().ReturnView();
    EXPECT_EQ(Shown(), "UIStoreView | UIStoreView") << "it is asked once";
    EXPECT_EQ(asked, 1);
}

TEST_F(ViewManagerTest, DialogsOverDialogsGiveTheTurnBack)
{
    Show(A);
    Show(Dialog);
    Show(OtherDialog);
    Views().CloseView(OtherDialog);
    EXPECT_EQ(Shown(), "UIStoreView UIItemInfo | UIItemInfo");
    // The lower dialog was locked while another lay over it and has to take input again.
    EXPECT_FALSE(Views().GetView(Dialog)->IsLock());
    Show(OtherDialog);
    // The lower dialog leaves while the upper one stays. The upper one must then give the turn to
    // A and not to the dialog that is gone.
    Views().CloseView(Dialog); // from below
    EXPECT_EQ(Shown(), "UIStoreView UISellItem | UISellItem");
    Views().CloseView(OtherDialog);
    EXPECT_EQ(Shown(), "UIStoreView | UIStoreView");
    EXPECT_FALSE(Views().GetView(A)->IsLock());
}

TEST_F(ViewManagerTest, ADialogThatClosesAfterThePlayerHasLeftItBringsNothingBack)
{
    // The loop runs with a dialog that is kept and with one that is destroyed on closing. In both
    // cases the pointer has to stay valid while B covers the dialog.
    g_properties[OtherDialog].isDisposable = true;
    for (const ViewID id : {Dialog, OtherDialog})
    {
        Show(A);
        Screen* const dialog = Show(id);
        Show(B);
        // Closing a dialog normally brings back the screen below it. Here B has taken over since,
        // so A must stay hidden and B unlocked.
        dialog->Close(); // as a script does it after a wait
        EXPECT_EQ(Shown(), "Email | Email");
        EXPECT_FALSE(Views().GetView(B)->IsLock());
        Views().ReturnView();
        EXPECT_EQ(Shown(), "UIStoreView | UIStoreView");
    }
}

TEST_F(ViewManagerTest, AViewMayCloseOrOpenAnotherWhileItShows)
{
    Show(A);
    // The dialog closes in the middle of its own opening. What the manager does after the hook
    // mustn't make it current again or leave A locked.
    g_whenShown[Dialog] = [] { Views().CloseView(Dialog); };
    Show(Dialog);
    EXPECT_EQ(Shown(), "UIStoreView | UIStoreView");
    EXPECT_FALSE(Views().GetView(A)->IsLock());

    // The inner opening ends before the outer one; the inner dialog still has to be current, with
    // its opener locked below.
    g_whenShown[Dialog] = [] { Show(OtherDialog); };
    Show(Dialog);
    EXPECT_EQ(Shown(), "UIStoreView UIItemInfo UISellItem | UISellItem");
    EXPECT_TRUE(Views().GetView(Dialog)->IsLock());

    View::InitFRP();
    TakeCalls();
    // The subscriber closes the view when its showing is announced, so only the hide hook follows
    // bind and reset. It has to be removed afterwards, or it would close the later views too.
    const RemovalAction closing = View::OnShowEventStream.Subscribe([](ViewID id) { Views().CloseView(id); });
    Show(Toast);
    closing();
    EXPECT_THAT(TakeCalls(), ElementsAre("MsgTips bind", "MsgTips reset", "MsgTips hide")) << "it never showed";

    // The view is destroyed from its own hook. The object is gone after the step, and its id can
    // be opened again.
    g_whenShown[B] = [] { Views().DestroyView(B); };
    Show(B);
    Step();
    EXPECT_FALSE(Views().GetView(B));
    EXPECT_TRUE(Show(B)) << "it is made anew";
}

TEST_F(ViewManagerTest, DisposableAndStartViewsLeaveNothingBehind)
{
    g_properties[C].isDisposable = true;
    Show(A);
    Show(C);
    EXPECT_EQ(Shown(), "UIStoreView Friend | Friend");
    // The reference becomes empty when the view is destroyed, so it tells destruction from mere
    // hiding.
    const Ref<View> disposable = Views().GetView(C);
    Views().CloseView(C);
    Step();
    EXPECT_FALSE(disposable);
    EXPECT_EQ(Shown(), "UIStoreView | UIStoreView");

    // A start view closes everything else, the fixed bar and the dialog included. It starts again
    // at depth 2 and leaves nothing to go back to.
    g_properties[B].isStartView = true;
    Show(Bar);
    Show(Dialog);
    Show(B);
    EXPECT_EQ(Shown(), "Email | Email");
    EXPECT_THAT(Depths(B), ElementsAre(2, 3));
    EXPECT_FALSE(Views().ReturnView());
}

TEST_F(ViewManagerTest, TheWayBackLeadsThroughDisposableScreensWhileTheyLast)
{
    constexpr ViewID Next = ViewID::UIGetReward;
    g_properties[B].isDisposable = true;
    g_properties[Next] = {};
    Show(ViewID::UI_MainViewNew);
    Show(A);
    Show(B);
    Show(Next);
    // Being covered doesn't destroy a disposable screen; it can still be returned to.
    Views().CloseView(Next);
    EXPECT_EQ(Shown(), "Email | Email");
    Show(Dialog);
    // B now opens from a dialog that lies over B itself. Taking the view below as the way back
    // would make B lead to B.
    Show(B); // again, from the dialog
    Views().CloseView(B);
    EXPECT_EQ(Shown(), "UIStoreView | UIStoreView") << "not back to itself";

    Show(B);
    Show(Next);
    // B is destroyed while Next covers it, so the way back has to pass over it to A.
    Views().DestroyView(B);
    Views().CloseView(Next);
    EXPECT_EQ(Shown(), "UIStoreView | UIStoreView") << "it doesn't come back empty";

    // The same loop through a dialog, with a screen that isn't disposable.
    g_properties[C] = {.showMode = UIViewShowMode::NoNeedBackgroundView};
    Show(C);
    Show(Dialog);
    Show(C);
    Views().CloseView(C);
    EXPECT_EQ(Shown(), "UIStoreView | UIStoreView");
}

TEST_F(ViewManagerTest, ViewsThatExcludeEachOtherTakeTheirPlace)
{
    g_properties[C].mutexViewList = {B};
    Show(A);
    Show(B);
    // C would keep B as its background, but the two exclude each other, so A takes that place.
    // Going back leads to A as well and not to B.
    Show(C);
    EXPECT_EQ(Shown(), "UIStoreView Friend | Friend");
    Views().ReturnView();
    EXPECT_EQ(Shown(), "UIStoreView | UIStoreView");
}

TEST_F(ViewManagerTest, QueuedPopupsShowOneAfterAnotherByPriority)
{
    const ViewID ids[] = {Dialog, OtherDialog, ViewID::UIGetReward};
    const int32_t priorities[] = {1, 5, 3};
    Show(A);
    for (int i = 0; i < 3; ++i)
    {
        // With priorities 1, 5 and 3 the queue shows the second first, then the third, then the
        // first.
        g_properties[ids[i]] = {.viewType = UIViewType::PopUp,
                                .showMode = UIViewShowMode::ExtenalStandalone,
                                .colliderMode = UIViewColliderMode::Normal,
                                .levelPriority = priorities[i]};
        // This only puts the view in the queue; nothing appears before ToShow is sent.
        EXPECT_TRUE(Views().CreateViewToPopupList<Screen>(ids[i]));
    }
    EXPECT_FALSE(Views().CreateViewToPopupList<Screen>(B)) << "no pop-up";
    EXPECT_EQ(Shown(), "UIStoreView | UIStoreView");
    for (const ViewID expected : {OtherDialog, ViewID::UIGetReward, Dialog})
    {
        Views().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
        Views().ExecutePopupEvent(UISeqPopupExecuteEvent::Wait);
        EXPECT_EQ(Shown(), "UIStoreView " + EnumName(expected) + " | UIStoreView");
        Views().CloseView(expected);
    }
    EXPECT_EQ(Shown(), "UIStoreView | UIStoreView");

    // A dialog opened directly comes and goes while another waits. Closing it mustn't bring up the
    // waiting one.
    Views().CreateViewToPopupList<Screen>(OtherDialog);
    Show(Dialog);
    Views().CloseView(Dialog);
    EXPECT_EQ(Shown(), "UIStoreView | UIStoreView") << "this one didn't come from the queue";

    Views().CreateViewToPopupList<Screen>(Dialog);
    Views().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
    // OtherDialog is showing with its higher priority, and Dialog still waits. Clean drops the
    // waiting one, so closing brings nothing up.
    Views().ExecutePopupEvent(UISeqPopupExecuteEvent::Clean);
    Views().CloseView(OtherDialog);
    EXPECT_EQ(Shown(), "UIStoreView | UIStoreView");

    g_properties[Toast].colliderMode = UIViewColliderMode::None;
    g_properties[Toast].levelPriority = 9;
    Views().CreateViewToPopupList<Screen>(Toast);
    Views().CreateViewToPopupList<Screen>(Dialog);
    Views().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
    EXPECT_EQ(Shown(), "UIStoreView MsgTips | UIStoreView");
    // No event is sent after this: the queue moves on to the dialog by itself.
    Views().CloseView(Toast);
    EXPECT_EQ(Shown(), "UIStoreView UIItemInfo | UIStoreView") << "a toast takes its turn as the others do";
}

TEST_F(ViewManagerTest, AQueuedPopupLeadsBackToWhereThePlayerIsWhenItShows)
{
    Show(A);
    Views().CreateViewToPopupList<Screen>(Dialog);
    Show(B);
    // A was current when the dialog was queued and B is now. The background and the way back are
    // taken at the time of showing.
    Views().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
    EXPECT_EQ(Shown(), "Email UIItemInfo | UIItemInfo");
    Views().CloseView(Dialog);
    EXPECT_EQ(Shown(), "Email | Email");
}

TEST_F(ViewManagerTest, ScreensComeBackAfterABattle)
{
    const UIActiveEvent fill = [](View& view) { dynamic_cast<Screen&>(view).text = "again"; };
    Show(A);
    Views().ShowView<Screen>(B, {}, fill);
    Views().ShowView<Screen>(C, {}, fill);
    Views().SaveCurrentShowViews(GameSceneType::MainCity);
    int recovered = 0;
    // Set after saving and before clearing; it runs once, at the next recovery, whichever scene
    // that is for.
    Views().SetRecoverEvent([&] { ++recovered; });
    Views().ClearAllView(true);
    Step();
    EXPECT_EQ(Shown(), "| Invaild");

    Views().RecoverShowingViews(GameSceneType::WorldBoss);
    // Without a saved list no view opens, but the event still runs and is used up, so the count
    // stays at 1 to the end.
    EXPECT_EQ(Shown(), "| Invaild") << "nothing was saved there";
    EXPECT_EQ(recovered, 1);
    Views().RecoverShowingViews(GameSceneType::MainCity);
    // Only the views that were visible come back at once. A was hidden behind B and is merely
    // remembered on the way back.
    EXPECT_EQ(Shown(), "Email Friend | Friend");
    EXPECT_EQ(dynamic_cast<Screen*>(Views().GetView(B))->text, "again");
    // The first step leaves C for B, the second leaves B for A, which is made again only then.
    Views().ReturnView();
    Views().ReturnView();
    EXPECT_EQ(Shown(), "UIStoreView | UIStoreView");
    EXPECT_EQ(recovered, 1);
}

TEST_F(ViewManagerTest, ClicksBesideADialogCloseItUnlessItSaysOtherwise)
{
    const Vec2 beside(20, 20);
    // This mode puts a collider behind the dialog, so a click beside it reaches the dialog and not
    // the screen below.
    g_properties[Dialog].colliderMode = UIViewColliderMode::WithBg;
    Show(A);
    Show(Dialog);
    Step();
    EXPECT_EQ(UIEvents::ObjectAt(beside)->Name(), "UIItemInfo") << "scripts know the view by it";
    UiDriver::ClickAt(beside);
    EXPECT_EQ(Shown(), "UIStoreView | UIStoreView");
    Show(Dialog);
    Step();
    UiDriver::PressKey(engine::Key::Escape);
    EXPECT_EQ(Shown(), "UIStoreView | UIStoreView");

    int clicks = 0;
    // An event of its own replaces the closing: the click is counted and the dialog stays.
    Show(Dialog)->Property().colliderEvent = [&] { ++clicks; };
    Step();
    UiDriver::ClickAt(beside);
    EXPECT_EQ(clicks, 1);
    EXPECT_TRUE(Views().IsOnShowing(Dialog));
    // While the UI is locked the click is lost and not kept for later: after unlocking, one more
    // click gives 2 and not 3.
    Views().LockUI();
    UiDriver::ClickAt(beside);
    EXPECT_EQ(clicks, 1);
    Views().UnlockUI();
    UiDriver::ClickAt(beside);
    EXPECT_EQ(clicks, 2);
}

TEST_F(ViewManagerTest, WhatCannotBeShownIsLoggedAndChangesNothing)
{
    LogLines log;
    std::string& table = tables[TemplateMapHelper::Path];
    // Three ways to fail: 900 names a prefab that isn't packed, 901 is marked as closed, and 902
    // has no row at all, which is logged with an empty path.
    table += "900,,900,Assets/missing.prefab,0\n901,,901,Assets/1.prefab,1\n";
    TemplateMapHelper::Instance().ReLoad();
    Show(A);
    EXPECT_FALSE(Show(static_cast<ViewID>(900)));
    EXPECT_GT(log.Count("Assets/missing.prefab"), 0);
    EXPECT_FALSE(Show(static_cast<ViewID>(902)));
    EXPECT_EQ(log.Count("load prefab error, path is []"), 1);
    EXPECT_FALSE(Show(static_cast<ViewID>(901))) << "closed to the player";
    // The failed openings mustn't have hidden A or changed the current view.
    EXPECT_EQ(Shown(), "UIStoreView | UIStoreView");
}

TEST_F(ViewManagerTest, AMissingElementIsLoggedOnceAndDoesNoHarm)
{
    LogLines log;
    View* view = Show(A);
    // Nothing lies at this path, but the result still takes a call without harm. The single error
    // names the prefab, the type and the path, enough to find the wrong template.
    UIUtility::Find<Panel>(*view->Owner(), "offset/Title")->SetAlpha(0);
    EXPECT_THAT(log.Take(LogKind::Error), ElementsAre("Assets/3.prefab has no Panel at \"offset/Title\""));
}
