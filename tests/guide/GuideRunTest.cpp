#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "guide/AllPlayData.h"
#include "guide/GuidanceMgr.h"
#include "guide/GuidanceView.h"
#include "guide/GuideTest.h"
#include "guide/Guides.h"
#include "localserver/services/Progress.h"
#include "maincity/FeatureHooks.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/request/request.pb.h"
#include "support/Hex.h"
#include "ui/SceneObjectExtension.h"

using engine::SceneObject;
using engine::Vec2;

namespace
{

const std::string StepColumns = "key,target,guideActType,viewID,openConditionalID,handDirection";
const std::string Buttons = StepColumns + "\n101,BtnRole,Hand,UI_MainViewNew,-1,Left"
                                          "\n102,BtnFormation,Hand,UI_MainViewNew,-1,Left";
const std::string TwoButtons = "20010,r,\"101,102\",5,Force,ForceComplete,false\n";

class GuideRunTest : public GuideTest
{
protected:
    GuideRunTest()
    {
        features.showMainLineup = [this] { opened += "lineup "; };
        features.showStore = [this](eStoreType, bool) { opened += "store "; };
    }
    ~GuideRunTest() override { features = before; }

    /// What the next request tells of the guides, and what the one after it does.
    std::string Reported()
    {
        std::string told;
        server.Run(
            [&told](LocalServer::World& world)
            {
                world.onRequest = [&told](const auto&, const request::Request& request)
                {
                    request::RequestHeader header;
                    if (request.header().has_clientgenerated())
                    {
                        *header.mutable_clientgenerated() = request.header().clientgenerated();
                    }
                    told += std::to_string(request.header().command()) + ": " + Hex(header.SerializePartialAsString()) +
                            "; ";
                };
            });
        return told;
    }

    static void Touch(const std::string& button) { UiDriver::ClickAt(UiDriver::PointOf(button)); }

    FeatureHooks& features = FeatureHooks::Instance();
    const FeatureHooks before = features;
    std::string opened;
};

TEST_F(GuideRunTest, ThePlayerCanOnlyTouchWhatTheGuideWants)
{
    Begin({.guides = TwoButtons, .steps = Buttons});
    ASSERT_TRUE(PointsAt("BtnRole"));
    EXPECT_TRUE(GuidanceView::isGuiding());
    Picture("GuideHand");

    Touch("BtnFormation");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::MsgTips));
    Views().CloseViewOnly(ViewID::MsgTips);
    Touch("BtnStore");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::MsgTips)) << "he is told once a second";
    EXPECT_EQ(opened, "");

    Touch("BtnRole");
    StepFor(0.2f);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::Role));
    EXPECT_FALSE(IsHandShown()) << "the next button is out of reach";
    Views().ReturnView();
    StepFor(0.3f);
    ASSERT_TRUE(PointsAt("BtnFormation"));
    Touch("BtnFormation");
    EXPECT_EQ(opened, "lineup ");
    StepFor(0.3f);
    EXPECT_FALSE(IsHandShown());
    Touch("BtnStore");
    EXPECT_EQ(opened, "lineup store ");
}

} // namespace
