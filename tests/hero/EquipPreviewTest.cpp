/*
 * Builds by hand the small object tree that UIEquipShowPre works on, hands the preview rows of
 * role quality and reads back the titles and sprite names it wrote. The tree has to stand before
 * the component is added. Expected names and icons come from the tables rather than from literals,
 * so the cases follow the table contents.
 */
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "hero/widgets/UIEquipShowPre.h"
#include "support/PlayerTest.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleQualityCfg.h"

using engine::SceneObject;

class EquipPreview : public PlayerTest
{
protected:
    EquipPreview() : m_panel(SceneObject::Create("EquipShowPre", Views().Roots().Of(UIViewType::Normal)))
    {
        SceneObject* area = SceneObject::Create("ScrollView", m_panel);
        for (const char* name : {"CurrentEquip", "NextEquip"})
        {
            SceneObject* side = SceneObject::Create(name, area);
            SceneObject::Create("EquipIntro", side)->Add<engine::Label>();
            // Names count from 1, so EquipIcon6, which LastIcon reads, is the last of them.
            for (int32_t i = 1; i <= 6; ++i)
            {
                SceneObject* frame = SceneObject::Create("EquipIcon" + std::to_string(i), side);
                frame->Add<engine::Sprite>();
                SceneObject::Create("Sprite", frame)->Add<engine::Sprite>();
            }
        }
        m_preview = m_panel->Add<UIEquipShowPre>();
    }
    // The panel hangs below a view root that outlives the case, so it has to be removed here.
    ~EquipPreview() override { m_panel->DestroyAtOnce(); }

    std::string Title(const std::string& side) const
    {
        return m_panel->Get<engine::Label>("ScrollView/" + side + "/EquipIntro")->Text();
    }
    std::string LastIcon(const std::string& side) const
    {
        return m_panel->Get<engine::Sprite>("ScrollView/" + side + "/EquipIcon6/Sprite")->SpriteName();
    }

    SceneObject* m_panel;
    UIEquipShowPre* m_preview = nullptr;
};

TEST_F(EquipPreview, ShowsTheNextQualityAsLongAsThereIsOne)
{
    const RoleQualityCfgHelper& qualities = RoleQualityCfgHelper::Instance();
    const auto first = qualities.GetCfg("2_1");
    const auto second = qualities.GetCfg(first->nextId);
    m_preview->SetHeroQualityCfg(first);
    EXPECT_TRUE(Title("CurrentEquip").ends_with(first->qualityName));
    EXPECT_TRUE(Title("NextEquip").ends_with(second->qualityName));
    EXPECT_EQ(LastIcon("NextEquip"), ItemCfgHelper::GetConfig(second->equip6)->icon);

    // A copy is changed because the table's own row is shared. It keeps the second row's pieces,
    // so the current side must now show what the next side showed before.
    auto last = std::make_shared<RoleQualityCfg>(*second);
    // A next id without a row leaves the next side as the first call filled it.
    last->nextId = "no such quality";
    m_preview->SetHeroQualityCfg(last);
    EXPECT_EQ(LastIcon("CurrentEquip"), ItemCfgHelper::GetConfig(second->equip6)->icon);
    EXPECT_TRUE(Title("NextEquip").ends_with(second->qualityName)) << "stays";
    // An empty next id, unlike an unknown one, means the top is reached: the title says so and the
    // icon is cleared.
    last->nextId.clear();
    m_preview->SetHeroQualityCfg(last);
    EXPECT_EQ(Title("NextEquip"), "已达最高品质");
    EXPECT_EQ(LastIcon("NextEquip"), "");
}
