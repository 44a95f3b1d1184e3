-- How a purchase is paid. The payment platform asks for that itself, so there is nothing to choose here.

local ScriptView = require("UI.ScriptView")

PayType = ScriptView.New()

local window, view

function PayType.InitViewProperty(object, component)
    window, view = object, component
    view.ViewType = Quillmere.UIViewType.PopUp
    view.ShowMode = Quillmere.UIViewShowMode.NeedBackgroundView
    view.ColliderMode = Quillmere.UIViewColliderMode.WithBg
end

function PayType.OnBindViewElements()
    view:AddClick(window:FindChild("offset/MiddleButton"), function() view:Close() end)
end
