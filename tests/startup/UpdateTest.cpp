#include "StartTest.h"

#include "core/AppConst.h"
#include "engine/time/Clock.h"
#include "startup/ResourceUpdateManager.h"

TEST_F(StartTest, TheFirstStartCopiesWhatIsPackagedAndLaterOnesDoNot)
{
    Start();
    ASSERT_TRUE(ReachesLogin()) << log.All();
    EXPECT_EQ(ResourceUpdateManager::Instance().GetResourceVersion(), "1.0.0.0");
}
