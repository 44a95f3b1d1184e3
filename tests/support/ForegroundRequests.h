#pragma once

#include "net/NetworkHooks.h"

#include <functional>
#include <string>
#include <utility>

/// Hears of each request that keeps the player waiting, for tests without a server, which see by it that a feature is
/// opened that asks first.
class ForegroundRequests
{
public:
    explicit ForegroundRequests(std::function<void()> onRequest)
        : m_before(std::exchange(NetworkHooks::Instance().showWaiting,
                                 [onRequest = std::move(onRequest)](const std::string&) { onRequest(); }))
    {
    }
    ~ForegroundRequests() { NetworkHooks::Instance().showWaiting = std::move(m_before); }
    ForegroundRequests(const ForegroundRequests&) = delete;
    ForegroundRequests& operator=(const ForegroundRequests&) = delete;

private:
    std::function<void(const std::string&)> m_before;
};
