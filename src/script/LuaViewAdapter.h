#pragma once

#include "script/LuaTable.h"
#include "ui/UIBaseView.h"

#include <map>
#include <memory>
#include <string>

/// The class of every view that a script drives. Each step of the view's life calls the function of that name in the
/// global table that is called like the view's object; the view's script file makes it.
class LuaViewAdapter : public UIBaseView
{
    COMPONENT(LuaViewAdapter, UIBaseView)

public:
    using Data = ScriptValue;

    /// Calls the function, with the object, when the object is clicked. Objects of one name share one place: the later
    /// function goes, and the earlier one is forgotten.
    void AddClick(engine::SceneObject* object, ScriptValue::Function function);
    void RemoveClick(engine::SceneObject* object);
    void ClearClick();

    void OnMessage(const GameFramework::Message& message) override;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitUIView() override;
    engine::SceneObject* Init3DBackGround() override;
    void InitData(const ViewData& data) override;
    void ResetView() override;
    void OnShowView() override;
    void OnActive() override;
    void OnViewFirstStartFinish() override;
    void OnHideView() override;
    void OnDeactive() override;
    void ViewWillDestroy() override;

    void CallScript(std::string_view function, const ScriptValue::List& arguments = {}) const;

    /// By the objects' names. Whoever else holds them lets go of them when they go from here.
    std::map<std::string, std::shared_ptr<const ScriptValue::Function>> buttons;
};
