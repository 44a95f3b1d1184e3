-- Ground for the table of a view: every step of its life that the view leaves out does nothing.
--
--     LuaMsgBox = ScriptView.New()
--     function LuaMsgBox.OnShowView() ... end

local ScriptView = {}
ScriptView.__index = ScriptView

function ScriptView.New()
    return setmetatable({}, ScriptView)
end

--- First of all, with the view's scene object and its component: the place to set ViewType, ShowMode, ColliderMode
--- and whatever else says how the view is placed, stacked and closed.
function ScriptView.InitViewProperty(object, view) end
--- Once: the place to find widgets and to bind clicks.
function ScriptView.OnBindViewElements() end
function ScriptView.Init3DBackGround() end
function ScriptView.InitUIView() end
--- At every opening, before the view is shown; data.data is what it was opened with.
function ScriptView.InitData(data) end
function ScriptView.ResetView() end
function ScriptView.OnShowView() end
function ScriptView.OnActive() end
function ScriptView.OnViewFirstStartFinish() end
function ScriptView.OnDeactive() end
function ScriptView.OnHideView(whenDone) end
function ScriptView.ViewWillDestroy() end
--- A facade message that the view has registered for.
function ScriptView.OnMessage(message) end

return ScriptView
