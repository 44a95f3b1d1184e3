/*
 * Checks that a host with a single address becomes that address, while a name with two is handed
 * back unchanged.
 */
#include "startup/LoginServerAddressInfo.h"
#include "support/Unreachable.h"

#include <gtest/gtest.h>

TEST(LoginServerAddress, KeepsANameWithSeveralAddresses)
{
    EXPECT_EQ(LoginServerAddressInfo::HostNameToIP("127.0.0.1"), "127.0.0.1");
    EXPECT_EQ(LoginServerAddressInfo::HostNameToIP("127.1"), "127.0.0.1") << "only one is known for it";
    EXPECT_EQ(LoginServerAddressInfo::HostNameToIP(NameOfTwo), NameOfTwo) << "the first may be silent";
}
