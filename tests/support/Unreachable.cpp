/*
 * Replaces the system's name lookup in the test programs: one name waits for a lock and then
 * fails, one yields two addresses, and others are passed on.
 */
#include "support/Unreachable.h"

#include <dlfcn.h>
#include <netdb.h>
#include <string_view>

const std::string SlowName = "slow.test";
std::mutex SlowLookup;
const std::string NameOfTwo = "two.test";
const std::string FirstOfTwo = "127.0.0.2";

/// Stands before the system's own, for the client's libraries too.
extern "C" int getaddrinfo(const char* name, const char* service, const addrinfo* hints, addrinfo** found)
{
    // RTLD_NEXT finds the definition after this one; a plain call would come back here endlessly.
    static const auto system = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    const std::string_view asked(name ? name : "");
    if (asked == SlowName)
    {
        const std::lock_guard wait(SlowLookup);
        return EAI_NONAME;
    }
    if (asked != NameOfTwo)
    {
        return system(name, service, hints, found);
    }
    const int fault = system(FirstOfTwo.c_str(), service, hints, found);
    // Hangs the second address behind the first, so the list begins with 127.0.0.2.
    return fault ? fault : system("127.0.0.1", service, hints, &(*found)->ai_next);
}
