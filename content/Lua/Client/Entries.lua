-- What the client calls by name. A script that wants to know of such a thing adds its line in the function's body.

UIManager = {}

--- Opens a view whose line in the view table names a script. The script gets the data in InitData.
function UIManager.Show(view, data)
    return Quillmere.UIManager.Instance:ShowLuaView(view, data, nil)
end

--- The client has gone back to a view.
function UIManager.DoShow(view)
end

--- A click beside the view has closed it.
function UIManager.DoClose(view)
end

--- The view ends; the client destroys its object afterwards.
function UIManager.DoDestroy(view)
end

function UIManager.OnShowView(view)
end

--- The view has had its first frame.
function UIManager.CShapeShowView(view)
end

Network = {}

--- Codes: 101 connected, 102 time-out, 103 and 104 failures, 105 disconnected, 106 message.
function Network.OnSocket(code)
end

LoginEvent = {}

function LoginEvent.OnLoginSuccess()
end
