#pragma once

#include "engine/scene/Component.h"
#include "script/LuaTable.h"

#include <memory>
#include <string>

/// Lets a table of the scripts live on a scene object. A class of theirs is a table with the function "New", which
/// makes an instance whose metatable is the class. The instance hears of the object's life through its functions Awake,
/// Start, OnEnable, OnDisable, OnTriggerEnter, OnTriggerExit and OnDestroy, as far as it has them.
class LuaComponent : public engine::Component
{
    COMPONENT(LuaComponent, engine::Component)

public:
    using Table = std::shared_ptr<LuaTable>;

    /// Makes an instance and puts it on the object; none when the class can't make one.
    static Table Add(engine::SceneObject* object, const Table& luaClass);
    /// The object's first instance of the class.
    static Table Get(engine::SceneObject* object, const Table& luaClass);
    static bool Destroy(engine::SceneObject* object, const Table& instance);

    /// What the function "New" gives for the class, if that is one table.
    static Table NewInstance(const Table& luaClass);

    const std::string& LuaTableName() const { return luaTableName; }

    void OnFirstFrame() override { CallScript("Start"); }
    void OnEnabled() override { CallScript("OnEnable"); }
    void OnDisabled() override { CallScript("OnDisable"); }
    void OnTriggerEntered(engine::Collider&) override { CallScript("OnTriggerEnter"); }
    void OnTriggerLeft(engine::Collider&) override { CallScript("OnTriggerExit"); }
    void OnDestroyed() override;

private:
    void CallScript(std::string_view function) const;

    Table table;
    std::string luaTableName;
};
