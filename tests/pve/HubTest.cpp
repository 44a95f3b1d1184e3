#include "protocol/MsgDef/MsgDef.pb.h"
#include "pve/hub/PVEEntryLogic.h"
#include "pve/hub/UIPVEEntryView.h"
#include "support/ServerTest.h"

using HubAtServerTest = ServerTest;

TEST_F(HubAtServerTest, Look)
{
    ShowMainScreen();
    UiDriver::Click("BtnExercise");
    StepUntil([] { return !PVEEntryLogic::Known().empty(); });
    StepFor(0.5f);
    Picture("Hub");
}
