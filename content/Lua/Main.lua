-- The client runs this file once, at the first login, and then calls Main. Everything that scripts offer to the client
-- or to each other under a global name is made here or in the modules below.

require("Client.Entries")
require("Client.Server")
require("Magic.MagicBag")

function Main()
    print("The scripts are ready")
end
