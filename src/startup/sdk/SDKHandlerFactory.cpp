/*
 * Keeps one factory, made at first use, whose handler is fixed at construction. SDKMgr::Init takes
 * a share of that handler, so it outlives a Clear for as long as SDKMgr holds it.
 */
#include "startup/sdk/SDKHandlerFactory.h"

#include "startup/sdk/RavlokSDKHandler.h"

namespace
{
std::unique_ptr<SDKHandlerFactory> g_factory;
}

SDKHandlerFactory& SDKHandlerFactory::Instance()
{
    if (!g_factory)
    {
        g_factory.reset(new SDKHandlerFactory);
    }
    return *g_factory;
}

void SDKHandlerFactory::Clear()
{
    g_factory.reset();
}

SDKHandlerFactory::SDKHandlerFactory() : ActiveHandler(std::make_shared<RavlokSDKHandler>()) {}
