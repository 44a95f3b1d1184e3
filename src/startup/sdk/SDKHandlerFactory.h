#pragma once

#include <memory>

class ISDKHandler;

/// Knows which SDK this client was built for.
class SDKHandlerFactory
{
public:
    static SDKHandlerFactory& Instance();
    /// The next to ask gets a new factory with a new handler.
    static void Clear();

    const std::shared_ptr<ISDKHandler> ActiveHandler;

private:
    SDKHandlerFactory();
};
