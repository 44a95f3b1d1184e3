#include "startup/LoginServerAddressInfo.h"

#include <dlfcn.h>
#include <gtest/gtest.h>
#include <netdb.h>
#include <string_view>

/// Stands before the system's own, for the client's libraries too: it knows two names more.
extern "C" int getaddrinfo(const char* name, const char* service, const addrinfo* hints, addrinfo** found)
{
    static const auto system = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    const std::string_view asked(name ? name : "");
    if (asked != "one.test" && asked != "two.test")
    {
        return system(name, service, hints, found);
    }
    const int fault = system("127.0.0.2", service, hints, found);
    return fault || asked == "one.test" ? fault : system("127.0.0.1", service, hints, &(*found)->ai_next);
}

TEST(LoginServerAddress, KeepsANameWithSeveralAddresses)
{
    EXPECT_EQ(LoginServerAddressInfo::HostNameToIP("127.0.0.1"), "127.0.0.1");
    EXPECT_EQ(LoginServerAddressInfo::HostNameToIP("one.test"), "127.0.0.2");
    EXPECT_EQ(LoginServerAddressInfo::HostNameToIP("two.test"), "two.test") << "the first may be silent";
}
