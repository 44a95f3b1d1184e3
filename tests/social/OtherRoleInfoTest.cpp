/*
 * Checks the window that shows another player's role, his heroes, their skills and what they wear.
 * One test asks the server for a resident, so the data takes the whole way from request to screen;
 * the other builds the answer by hand and passes it to the view, to control the order of skills
 * and pieces. The first head stands for the role himself and the later ones for his heroes, and a
 * tap on a head fills the same details anew.
 */
#include "engine/ui/Label.h"
#include "localserver/People.h"
#include "protocol/OtherRoleAttr/OtherRoleAttr.pb.h"
#include "social/friends/NetMsg_OtherRoleInfo.h"
#include "social/friends/UIOtherRoleInfoView.h"
#include "support/ServerTest.h"

using engine::SceneObject;
using namespace OtherRoleAttr;

namespace
{

constexpr const char* Details = "UI_OtherRoleInfo/offset/Details/Content/";

class OtherRoleInfo : public ServerTest
{
protected:
    static void Tap(const std::string& head)
    {
        UiDriver::Click("UI_OtherRoleInfo/offset/Heads/" + head);
        StepFor(0.2f);
    }
    // The constant is a plain character pointer: it can be added to a string, as here, but needs
    // wrapping in std::string where a literal follows.
    static std::string Text(const std::string& path) { return UiDriver::Text(Details + path); }
    /// The places that show equipment.
    static std::string Places()
    {
        std::string places;
        for (const char place : std::string("123456"))
        {
            places +=
                UiDriver::IsShown(std::string(Details) + "Equipment/EquipItem" + place) ? std::string(1, place) : "";
        }
        return places;
    }
    static void AddSkill(OtherHero& hero, const std::string& id, int32_t level)
    {
        SkillInfo& skill = *hero.add_skillinfo();
        skill.set_id(id);
        skill.set_level(level);
    }
    static void AddPieces(OtherHero& hero, const std::vector<int32_t>& slots)
    {
        // Replaces the earlier pieces, so a test can dress the same hero twice.
        hero.clear_equipinfo();
        for (const int32_t slot : slots)
        {
            EquipService::EquipData& piece = *hero.add_equipinfo();
            piece.set_id(slot == 6 ? 602001 : 700001);
            piece.set_count(1);
            piece.set_solt(slot);
        }
    }
};

} // namespace

TEST_F(OtherRoleInfo, AResidentShowsHisHeroesAndWhatTheyWear)
{
    // The residents must exist on the server before one of them is asked for.
    server.WithPlayer("me", [](LocalServer::Player& player) { localserver::PeopleAround(player); });
    NetMsg_OtherRoleInfo::SendOtherUserInfoRequest("resident1_1");
    StepUntil([] { return UiDriver::IsShown("UI_OtherRoleInfo"); });
    StepFor(1);
    Picture("OtherRoleInfo");
    EXPECT_EQ(Text("Base/Name"), "云中子");
    EXPECT_EQ(Places(), "123456");
    // The role himself has a magic piece and no stars; for the hero tapped below it is the other
    // way round.
    EXPECT_TRUE(UiDriver::IsShown(std::string(Details) + "Magic"));
    EXPECT_FALSE(UiDriver::IsShown(std::string(Details) + "Stars"));
    Tap("Hero1");
    StepFor(1);
    Picture("OtherRoleInfoHero");
    EXPECT_TRUE(UiDriver::IsShown(std::string(Details) + "Stars"));
    EXPECT_NE(Text("Base/Name"), "云中子");
    EXPECT_FALSE(UiDriver::IsShown(std::string(Details) + "Magic"));
}

TEST_F(OtherRoleInfo, SkillsAndEquipmentFindTheirPlaces)
{
    OtherRoleAttr::OtherRoleAttr info;
    info.set_username("[u]Ann");
    for (int32_t i = 0; i < 3; ++i)
    {
        OtherHero& hero = *info.add_herolist();
        hero.set_name("hero");
        hero.set_heroid("201001_1");
        // The first entry alone has a different mode id. It is shown under the user name "[u]Ann"
        // and not as "hero".
        hero.set_modeid(i == 0 ? "100001" : "201001");
        hero.set_starlevel(1);
    }
    // Refers into info, so the later change of pieces is part of what the second Show receives.
    OtherHero& ann = *info.mutable_herolist(0);
    AddSkill(ann, "20100101_1", 3);
    AddSkill(ann, "20100103_1", 5);
    AddSkill(ann, "20100102_1", 5);
    AddSkill(ann, "20100104_1", 0);
    AddPieces(ann, {0, 1, 2, 3, 4, 5, 7, 6});
    UIOtherRoleInfoView::Show(info);
    StepFor(0.5f);
    EXPECT_TRUE(UiDriver::IsShown("UI_OtherRoleInfo/offset/Heads/Hero2"));
    EXPECT_FALSE(UiDriver::IsShown("UI_OtherRoleInfo/offset/Heads/Hero3"));
    EXPECT_EQ(Text("Base/Name"), "[u]Ann");
    std::string levels;
    for (const char* label : {"1/LV", "2/LV", "3/LV", "4/LV"})
    {
        levels += Text(std::string("Skills/Label") + label) + " ";
    }
    // The labels don't follow the order of adding, 3, 5, 5, 0: the skill added first stands third.
    // Level 0 reads "not learnt".
    EXPECT_EQ(levels, "Lv.5 Lv.5 Lv.3 未学习 ");
    EXPECT_EQ(Places(), "123456");
    EXPECT_TRUE(UiDriver::IsShown(std::string(Details) + "Magic"));
    Tap("Hero1");
    // This hero has neither pieces nor skills, so anything visible would be left over from the
    // first one.
    EXPECT_EQ(Places(), "");
    EXPECT_EQ(SceneObject::Find(std::string(Details) + "Skills/Label1")->Get<engine::Label>()->Text(), "")
        << "nothing stays of the one before";

    // Slot 6 now leads the list and slot 5 ends it. Places 1 to 5 are filled, and the sixth stays
    // empty.
    AddPieces(ann, {6, 0, 1, 2, 3, 4, 5});
    UIOtherRoleInfoView::Show(info);
    StepFor(0.5f);
    EXPECT_EQ(Places(), "12345");

    // An answer without heroes brings a message that the operation failed.
    UIOtherRoleInfoView::Show({});
    StepFor(0.2f);
    EXPECT_EQ(UiDriver::Text("LblContent"), "操作失败，请稍后重试");
}
