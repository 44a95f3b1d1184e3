-- Messages to and from the server as plain tables, with the names of the server's own definitions.

local pb = require("pb")

Server = {}

--- Sends a request. whenDone gets the reply, or nil, an error code and a text.
---
---     Server.Request("MSG_RANDOM_NAME", "RandomNameService.RandomNameRequest", {reqType = 1, accountId = "me"},
---                    "RandomNameService.RandomNameResponse", function(reply) print(reply.name) end)
function Server.Request(command, request, fields, reply, whenDone)
    local body = Quillmere.ByteBuffer()
    body:WriteBuffer(pb.encode(request, fields))
    return Quillmere.LuaSender.SendMessage(pb.enum("MsgDef.Command", command), body,
        function(_, _, buffer) whenDone(pb.decode(reply, buffer:ToBytes())) end,
        function(code, text) whenDone(nil, code, text) end)
end

--- Calls the function with every message of that command that the server sends unasked, until the next logout.
function Server.OnPush(command, message, whenReceived)
    Quillmere.LuaMessageMonitor.AddLuaMessageEvent(pb.enum("MsgDef.Command", command), function(_, buffer)
        whenReceived(pb.decode(message, buffer:ToBytes()))
    end)
end
