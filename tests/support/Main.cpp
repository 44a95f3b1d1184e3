#include "engine/base/CrashLog.h"

#include <gmock/gmock.h>
#ifdef __SANITIZE_ADDRESS__
#include <cstdio>
#include <sanitizer/common_interface_defs.h>
#endif

namespace
{

/// Has a crash tell in which test it happened.
class CrashPlaces : public testing::EmptyTestEventListener
{
    void OnTestStart(const testing::TestInfo& test) override { engine::SetCrashPlace(NameOf(test)); }
    void OnTestEnd(const testing::TestInfo& test) override { engine::SetCrashPlace("what follows " + NameOf(test)); }

private:
    static std::string NameOf(const testing::TestInfo& test)
    {
        return std::string(test.test_suite_name()) + "." + test.name();
    }
};

#ifdef __SANITIZE_ADDRESS__
/// The sanitizers write the stack themselves, and better.
void WriteCrashes()
{
    __sanitizer_set_death_callback([] { std::fprintf(stderr, "In %s\n", engine::CrashPlace()); });
}
#else
void WriteCrashes()
{
    engine::WriteCrashesTo({});
}
#endif

} // namespace

int main(int count, char** arguments)
{
    testing::InitGoogleMock(&count, arguments);
    testing::UnitTest::GetInstance()->listeners().Append(new CrashPlaces); // which then owns it
    WriteCrashes();
    return RUN_ALL_TESTS();
}
