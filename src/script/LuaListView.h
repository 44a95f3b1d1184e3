#pragma once

#include "script/LuaTable.h"
#include "ui/ListView.h"

#include <memory>
#include <string>

/// Lets a table of the scripts answer what a list shows, with functions that are called like those of
/// ListViewInterface and get the table first. A function "ListViewScrollStyle" can choose the list's style, and
/// "CacheListview" is given the list.
class LuaListView : public engine::Component, public ListViewInterface
{
    COMPONENT(LuaListView, engine::Component)

public:
    using Table = std::shared_ptr<LuaTable>;

    /// For the object's list, with a new instance of the class (see LuaComponent). None when either is missing.
    static Table Init(engine::SceneObject* object, const Table& luaClass);
    /// The same with a table that is there already and has the function "CacheListview".
    static void Add(engine::SceneObject* object, const Table& instance);

    ListViewScrollStyle listViewScrollStyle = ListViewScrollStyle::Top;
    const std::string& LuaTableName() const { return luaTableName; }

    uint32_t CountOfRows(ListView& list) override;
    float SpacingForRow(ListView& list, int32_t row) override;
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override;

    void OnDestroyed() override;

private:
    static void Join(ListView& list, const Table& instance, const LuaTable& named);
    /// The one result of a function; nothing when it gives another number of them.
    ScriptValue Ask(std::string_view function, const ScriptValue::List& arguments) const;

    Table table;
    std::string luaTableName;
    engine::Ref<ListView> m_listView;
};
