-- A box that tells something and has one button:
--
--     UIManager.Show(Quillmere.ViewID.LuaMsgBox, {text = "...", whenClosed = function() end})

local ScriptView = require("UI.ScriptView")

LuaMsgBox = ScriptView.New()

local box, view, data

function LuaMsgBox.InitViewProperty(object, component)
    box, view = object, component
    view.ViewType = Quillmere.UIViewType.PopUp
    view.ShowMode = Quillmere.UIViewShowMode.NeedBackgroundView
    view.ColliderMode = Quillmere.UIViewColliderMode.WithBg
end

function LuaMsgBox.OnBindViewElements()
    view:AddClick(box:FindChild("offset/MiddleButton"), function() view:Close() end)
end

function LuaMsgBox.InitData(viewData)
    data = viewData.data
    box:Get(engine.Label, "offset/content"):SetText(data.text)
end

function LuaMsgBox.OnHideView()
    if data.whenClosed then
        data.whenClosed()
    end
end
