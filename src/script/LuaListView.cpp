/*
 * Connects a list widget to a Lua table: a component on the list's own object stores the table and
 * passes the list's questions about rows on to its functions. Init and Add differ in where the
 * table comes from and meet in Join, which fills the component before handing it to the list as
 * its source. OnDestroyed gives the list an empty source instead, so that it isn't left with a
 * reference to a component that is gone.
 */
#include "script/LuaListView.h"

#include "engine/scene/SceneObject.h"
#include "script/LuaComponent.h"

COMPONENT_TYPE(LuaListView) {}

namespace
{
struct NoRows final : ListViewInterface
{
    uint32_t CountOfRows(ListView&) override { return 0; }
    float SpacingForRow(ListView&, int32_t) override { return 0; }
    std::shared_ptr<Cell> CellForRow(ListView&, int32_t) override { return nullptr; }
};
} // namespace

LuaListView::Table LuaListView::Init(engine::SceneObject* object, const Table& luaClass)
{
    const Table instance = LuaComponent::NewInstance(luaClass);
    ListView* const list = instance && object ? object->Get<ListView>() : nullptr;
    if (!list)
    {
        return nullptr;
    }
    Join(*list, instance, *luaClass);
    return instance;
}

void LuaListView::Add(engine::SceneObject* object, const Table& instance)
{
    ListView* const list = object ? object->Get<ListView>() : nullptr;
    if (list && instance && !instance->Get("CacheListview").IsNothing())
    {
        Join(*list, instance, *instance);
    }
}

void LuaListView::Join(ListView& list, const Table& instance, const LuaTable& named)
{
    // Joining the same list again reuses its component, so the newer table and name replace the
    // earlier ones.
    auto* const source = list.Owner()->GetOrAdd<LuaListView>();
    source->table = instance;
    source->luaTableName = named.Get("name").As<std::string>();
    source->m_listView = &list;
    // The table must be stored by now, because Ask calls through it, and the style must be known
    // before the list is initialised with it. Without an answer the component keeps the style it
    // has.
    const ScriptValue style = source->Ask("ListViewScrollStyle", {instance});
    if (!style.IsNothing())
    {
        source->listViewScrollStyle = style.As<ListViewScrollStyle>();
    }
    list.Init(*source, source->listViewScrollStyle);
    instance->Call("CacheListview", {instance, &list});
}

ScriptValue LuaListView::Ask(std::string_view function, const ScriptValue::List& arguments) const
{
    // After OnDestroyed there is no table, and a late question gets an empty value instead of a
    // call through null.
    const auto results = table ? table->Call(function, arguments) : std::nullopt;
    return results && results->size() == 1 ? results->front() : ScriptValue();
}

uint32_t LuaListView::CountOfRows(ListView& list)
{
    return Ask("CountOfRows", {table, &list}).As<uint32_t>();
}

float LuaListView::SpacingForRow(ListView& list, int32_t row)
{
    return Ask("SpacingForRow", {table, &list, row}).As<float>();
}

std::shared_ptr<Cell> LuaListView::CellForRow(ListView& list, int32_t row)
{
    return Ask("CellForRow", {table, &list, row}).As<std::shared_ptr<Cell>>();
}

void LuaListView::OnDestroyed()
{
    if (m_listView)
    {
        // Static, because the list holds on to its source after this call has returned; without
        // state, one object can serve several lists.
        static NoRows noRows; // the list may go on without this
        m_listView->Init(noRows, listViewScrollStyle);
    }
    table = nullptr;
    m_listView = nullptr;
}
