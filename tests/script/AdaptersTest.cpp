/*
 * Checks the components that tie Lua tables and functions to scene objects, driving them from
 * scripts and from C++ in turn. Scripts report with Note, and both Run and Notes hand over what
 * was noted and empty it, so each expectation covers only what happened since the last one. The
 * object "Gate" is shared by both sides: a member here, a global in the scripts.
 */
#include "engine/scene/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Panel.h"
#include "script/ClientTest.h"
#include "script/LuaBridge.h"
#include "script/LuaComponent.h"
#include "script/LuaListView.h"
#include "script/LuaUIEventListener.h"
#include "script/LuaViewAdapter.h"
#include "ui/UIUtility.h"

using engine::SceneObject;

/// Scripts beside the object "Gate", which has a box.
class Adapters : public ClientTest
{
protected:
    // The members below are initialised before this body runs, so "Gate" and its box exist when
    // Main looks for them.
    Adapters()
    {
        LuaBridge::SetUIClickExecutor(UIUtility::SetSceneObjectClickEvent);
        Start({{"Main.lua", R"(
            Door = {name = "Door"}
            Door.__index = Door
            function Door.New(class) return setmetatable({}, class) end
            for _, step in ipairs({"Awake", "Start", "OnEnable", "OnDisable", "OnTriggerEnter", "OnTriggerExit",
                                   "OnDestroy"}) do
                Door[step] = function(self, component) Note(step, tostring(self == door)) end
            end
            function Main() gate = engine.SceneObject.Find("Gate") end)"}});
    }

    SceneObject* const gate = SceneObject::Create("Gate");
    engine::BoxCollider* const box = gate->Add<engine::BoxCollider>();
};

TEST_F(Adapters, ATableLivesOnAnObject)
{
    // Awake and OnEnable run inside Add, before its result is assigned to door, so both note
    // false. Start waits for the next frame and finds the assignment made.
    EXPECT_EQ(Run("door = Quillmere.LuaComponent.Add(gate, Door)"), "Awake false OnEnable false");
    Step();
    EXPECT_EQ(Notes(), "Start true");

    // The visitor appears where the gate stands and then moves 9 away. Each place needs a frame of
    // its own, or there would be no entering to note before the leaving.
    SceneObject* const visitor = SceneObject::Create("Visitor");
    visitor->Add<engine::BoxCollider>();
    Step();
    visitor->SetLocalPosition({9, 0, 0});
    Step();
    EXPECT_EQ(Notes(), "OnTriggerEnter true OnTriggerExit true");
    gate->SetActive(false);
    gate->SetActive(true);
    EXPECT_EQ(Notes(), "OnDisable true OnEnable true");

    // Get goes by the class table and Destroy by the instance; the other way round they give nil
    // and false. After Destroy, Get gives nil at once. Add gives nil for a table without New and
    // for a New that returns two values.
    EXPECT_EQ(Run(R"(
        local c = Quillmere.LuaComponent
        Note(tostring(c.Get(gate, Door) == door), tostring(c.Get(gate, door)), tostring(c.Destroy(gate, Door)))
        Note(tostring(c.Destroy(gate, door)), tostring(c.Get(gate, Door)))
        Note(tostring(c.Add(gate, {})), tostring(c.Add(gate, {New = function() return {}, 2 end}))))"),
              "true nil false true nil nil nil");
    // The destroyed table hears of its end only in this frame: the notes of the script above hold
    // neither OnDisable nor OnDestroy.
    Step();
    EXPECT_EQ(Notes(), "OnDisable true OnDestroy true");
    EXPECT_EQ(gate->GetAll<LuaComponent>().size(), 0u);
}

TEST_F(Adapters, TouchesReachScriptsWhileTheBoxIsEnabled)
{
    Run(R"(
        local listener = Quillmere.LuaUIEventListener.Get(gate)
        listener.onClick = function(object) Note("click", object:Name()) end
        listener.onPress = function(_, pressed) Note("press", tostring(pressed)) end
        listener.onDrag = function(_, movement) Note("drag", movement.x) end
        listener.onDrop = function(_, dropped) Note("drop", dropped:Name()) end)");
    auto* const listener = gate->Get<LuaUIEventListener>();
    const auto touch = [&]
    {
        listener->OnClick();
        listener->OnPress(true);
        listener->OnDrag({3, 0});
        listener->OnDrop(*gate);
        // No script function is set for hovering, so this must pass without a note.
        listener->OnHover(true);
        return Notes();
    };
    EXPECT_EQ(touch(), "click Gate press true drag 3 drop Gate");
    box->SetEnabled(false);
    // Without an enabled box, click, press and drop are held back, while a drag still gets
    // through.
    EXPECT_EQ(touch(), "drag 3");
    gate->Add<engine::BoxCollider2D>();
    EXPECT_EQ(touch(), "drag 3") << "the box comes first";
    // Removed at once and not at the end of a frame, so that the next touch already goes by the 2D
    // box.
    box->RemoveAtOnce();
    EXPECT_EQ(touch(), "click Gate press true drag 3 drop Gate");
}

TEST_F(Adapters, ClicksOfAViewAreKeptByName)
{
    gate->Add<LuaViewAdapter>();
    // Same name, other parent: this shows whether a click is kept by name or by object.
    SceneObject* const twin = SceneObject::Create("Gate", SceneObject::Create("Parent"));
    const auto click = [&]
    {
        for (SceneObject* const object : {gate, twin})
        {
            if (const auto handler = engine::EventListener::Get(*object).onClick)
            {
                handler(*object);
            }
        }
        return Notes();
    };
    Run(R"(
        view, twin = gate:Get(Quillmere.LuaViewAdapter), engine.SceneObject.Find("Parent/Gate")
        view:AddClick(gate, function(object) Note("first", tostring(object == gate)) end)
        view:AddClick(nil, print))");
    EXPECT_EQ(log.Count("[LuaViewAdapter] can not add click event"), 1);
    EXPECT_EQ(click(), "first true");
    Run("view:AddClick(twin, function() Note('second') end)");
    // The click for the twin has displaced the one for the gate, as both are called "Gate";
    // otherwise "first" would be noted too.
    EXPECT_EQ(click(), "second");
    Run("view:RemoveClick(twin)");
    EXPECT_EQ(click(), "");
    Run("view:AddClick(gate, function() Note('third') end) view:ClearClick()");
    EXPECT_EQ(click(), "");
}

TEST_F(Adapters, AButtonsClickByCodeIsATap)
{
    gate->Add<engine::Button>();
    // One Click runs the button's own list, then the listener, then the script's listener. The
    // second Click adds nothing, because the button is disabled by then.
    EXPECT_EQ(Run(R"(
        local button = gate:Get(engine.Button)
        button:AddClick(function() Note("list") end)
        engine.EventListener.Get(gate).onClick = function() Note("listener") end
        Quillmere.LuaUIEventListener.Get(gate).onClick = function() Note("script") end
        button:Click()
        button:SetEnabled(false)
        button:Click())"),
              "list listener script");
}

TEST_F(Adapters, ATableAnswersWhatAListShows)
{
    SceneObject* const object = SceneObject::Create("Mails");
    auto* const panel = object->Add<engine::Panel>();
    panel->SetClipRegion({0, 0, 100, 100});
    panel->SetClipping(engine::Clipping::SoftEdge);
    auto* const list = object->Add<ListView>();
    // Init gives nil for the gate, which has no list, and for a table without New. CacheListview
    // hands the list to the table, which is how mails.list can be refreshed. CellForRow makes a
    // cell only when none can be reused, and names it each time, since a reused one still bears
    // the name of an earlier row.
    EXPECT_EQ(Run(R"(
        Mails = {name = "Mails", count = 3}
        Mails.__index = Mails
        function Mails.New(class) return setmetatable({}, class) end
        function Mails:CacheListview(list) self.list = list end
        function Mails:ListViewScrollStyle() return Quillmere.ListViewScrollStyle.Left end
        function Mails:CountOfRows() return self.count end
        function Mails:SpacingForRow(list, row) return 40 end
        function Mails:CellForRow(list, row)
            local cell = list:CellForReuseIndentify("mail")
            if not cell then
                cell = Quillmere.Cell(list)
                cell.identify, cell.content = "mail", engine.SceneObject.Create("Mail")
            end
            cell.content:SetName("Mail" .. row)
            return cell
        end
        local object = engine.SceneObject.Find("Mails")
        Note(tostring(Quillmere.LuaListView.Init(gate, Mails)), tostring(Quillmere.LuaListView.Init(object, {})))
        mails = Quillmere.LuaListView.Init(object, Mails)
        mails.list:Refresh())"),
              "nil nil");
    const auto rows = [&]
    {
        std::string names;
        for (const auto& cell : list->ShownCells())
        {
            names += cell->Content()->Name() + " ";
        }
        return names;
    };
    // Rows count from 0. Three rows of 40 make 120 against a region of 100, so the last one is
    // shown though it does not fit entirely.
    EXPECT_EQ(rows(), "Mail0 Mail1 Mail2 ");
    // Replaced in the class; the instance finds the new function through __index.
    Run("function Mails:CountOfRows() return 1, 2 end mails.list:Refresh()");
    EXPECT_EQ(rows(), "") << "two results are no count";
    Run("Mails.CountOfRows = function() return 5 end mails.list:Refresh()");
    // With the adapter gone nobody answers for the list, so a refresh leaves it empty, whatever
    // the table would say.
    object->Get<LuaListView>()->RemoveAtOnce();
    list->Refresh();
    EXPECT_EQ(rows(), "");
}
