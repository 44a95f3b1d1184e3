#include "hero/SkillPointInfo.h"
#include "hero/UpgradeSkillBufferData.h"
#include "hero/models/RoleModel.h"
#include "hero/panel/RoleLogic.h"
#include "hero/panel/RoleView.h"
#include "protocol/EquipService/EquipService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/SkillService/SkillService.pb.h"
#include "support/ServerTest.h"
#include "tables/CodeChinese/CodeChineseHelper.h"

using MsgDef::MSG_EQUIP;
using MsgDef::MSG_SKILL;

class HeroPanel : public ServerTest
{
protected:
    HeroPanel() { SetPoints(5, 60); }

    void SetPoints(int32_t points, int32_t seconds)
    {
        SkillService::SkillResponse reply;
        reply.set_remainskillpoints(points);
        reply.set_remainseconds(seconds);
        reply.set_recoverskillpoints(1);
        server.SetReply(MSG_SKILL, reply);
    }
    void Open(const std::string& templateId = {})
    {
        RoleLogic::Show(templateId);
        StepUntil([] { return RoleLogic::SkillHeadInfo() != nullptr; });
        Step();
    }
    static std::string Text(const std::string& path) { return UiDriver::Text("UI_Role/offset/" + path); }
    static bool Click(const std::string& path) { return UiDriver::Click("UI_Role/offset/" + path); }
    static std::string Model()
    {
        const auto* model = Views().GetView<RoleView>()->model()->GetModelGO();
        return model->Name().substr(0, 6) + (model->FindChild("magic") ? " armed" : "");
    }
};

TEST_F(HeroPanel, ArrowsLeadFromRoleToRole)
{
    Open();
    EXPECT_EQ(Model(), "100001 armed");
    Picture("HeroPanelMainRole");
    std::string models;
    for (int32_t i = 0; i < 6; ++i)
    {
        Click("NextBtn");
        models += Model() + ";";
    }
    EXPECT_EQ(models, "201001;204001;100001 armed;201001;204001;100001 armed;");
    Click("PreBtn");
    EXPECT_EQ(Model(), "204001");
    StepFor(0.5f);
    Picture("HeroPanel");
}
