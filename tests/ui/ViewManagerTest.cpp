#include "ui/UIManager.h"

#include "core/AppFacade.h"
#include "engine/ui/Panel.h"
#include "support/HostTest.h"
#include "support/LogLines.h"
#include "support/PackedAssets.h"
#include "support/TableFiles.h"
#include "support/UiDriver.h"
#include "ui/TemplateMap.h"
#include "ui/UIBaseView.h"
#include "ui/UIUtility.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace
{

constexpr ViewID A = ViewID::UIStoreView;
constexpr ViewID B = ViewID::Email;
constexpr ViewID C = ViewID::Friend;
constexpr ViewID Dialog = ViewID::UIItemInfo;
constexpr ViewID OtherDialog = ViewID::UISellItem;
constexpr ViewID Toast = ViewID::MsgTips;
constexpr ViewID Bar = ViewID::FixLayerView;

std::map<ViewID, UIViewProperty> g_properties;
std::vector<std::string> g_calls;

class Screen : public UIBaseView
{
    COMPONENT(Screen, UIBaseView)

public:
    std::string text;

private:
    void InitViewProperty() override { Property() = g_properties[ID()]; }
    void OnBindViewElements() override { Note("bind"); }
    void InitData(const ViewData& data) override { text = data.data.As<std::string>(); }
    void ResetView() override { Note("reset"); }
    void OnShowView() override { Note("show"); }
    void OnActive() override { Note("active"); }
    void OnDeactive() override { Note("deactive"); }
    void OnHideView() override { Note("hide"); }
    void ViewWillDestroy() override { Note("destroy"); }
    void Note(const char* call) const { g_calls.push_back(EnumName(ID()) + " " + call); }
};
COMPONENT_TYPE(Screen) {}

std::string Panels(int count)
{
    std::string xml = "<Object name=\"Screen\"><Panel/>";
    for (int i = 1; i < count; ++i)
    {
        xml += "<Object><Panel depth=\"" + std::to_string(i) + "\"/></Object>";
    }
    return xml + "</Object>";
}

} // namespace

class ViewManagerTest : public HostTest
{
protected:
    ViewManagerTest()
    {
        PackedAssets::Pack(
            {{"Assets/1.prefab", Panels(1)}, {"Assets/2.prefab", Panels(2)}, {"Assets/3.prefab", Panels(3)}});
        std::string& table = tables[TemplateMapHelper::Path];
        table = "key,remarks,viewID,path,isEnable\n";
        for (const auto& [id, panels] : std::map<ViewID, int>{{A, 3},
                                                              {B, 2},
                                                              {C, 1},
                                                              {Dialog, 3},
                                                              {OtherDialog, 1},
                                                              {Toast, 1},
                                                              {Bar, 1},
                                                              {ViewID::UI_MainViewNew, 1}})
        {
            const std::string number = std::to_string(static_cast<int>(id));
            table += number + ",," + number + ",Assets/" + std::to_string(panels) + ".prefab,0\n";
        }
        TemplateMapHelper::Instance().ReLoad();
        GameFramework::AppFacade::Instance().AddManager<UIManager>(GameFramework::ManagerName::View);

        g_calls.clear();
        g_properties.clear();
        g_properties[C].showMode = UIViewShowMode::NeedBackgroundView;
        g_properties[Dialog] = {.viewType = UIViewType::PopUp, .showMode = UIViewShowMode::NeedBackgroundView};
        g_properties[OtherDialog] = g_properties[Dialog];
        g_properties[Toast] = {.viewType = UIViewType::PopUp, .showMode = UIViewShowMode::ExtenalStandalone};
        g_properties[Bar] = {.viewType = UIViewType::Fixed, .showMode = UIViewShowMode::DoNothing};
    }

    static UIManager& Views() { return UIManager::Instance(); }
    static Screen* Show(ViewID id, const std::string& text = "")
    {
        return Views().ShowView<Screen>(id, {.data = text});
    }
    static std::vector<int32_t> Depths(ViewID id)
    {
        std::vector<int32_t> depths;
        for (const Panel* panel : UIUtility::GetPanelSorted(*Views().GetView(id)->Owner()))
        {
            depths.push_back(panel->Depth());
        }
        return depths;
    }
    static std::string Shown()
    {
        std::string shown;
        for (const auto& [id, property] : g_properties)
        {
            shown += Views().IsOnShowing(id) ? EnumName(id) + " " : "";
        }
        return shown + "| " + EnumName(Views().GetCurrentShownViewId());
    }
    static std::vector<std::string> TakeCalls() { return std::exchange(g_calls, {}); }

    TableFiles tables;
};

TEST_F(ViewManagerTest, EveryKindOfViewHasItsBandOfDepths)
{
    Show(A);
    EXPECT_THAT(Depths(A), ElementsAre(2, 3, 4));
    Show(B);
    EXPECT_THAT(Depths(B), ElementsAre(6, 7));
    EXPECT_TRUE(Views().CloseView(B));
    EXPECT_THAT(Depths(A), ElementsAre(6, 7, 8)) << "it climbs above itself";

    Show(Dialog);
    EXPECT_THAT(Depths(Dialog), ElementsAre(6000, 6001, 6002));
    std::vector<int32_t> orders;
    for (const Panel* panel : UIUtility::GetPanelSorted(*Views().GetView(Dialog)->Owner()))
    {
        orders.push_back(panel->SortingOrder());
    }
    EXPECT_THAT(orders, ElementsAre(9001, 9002, 9003));
    Show(Bar);
    EXPECT_THAT(Depths(Bar), ElementsAre(2000));
}

TEST_F(ViewManagerTest, HooksRunInOrderAndOnlyWhenSomethingChanges)
{
    Show(A, "first");
    EXPECT_THAT(TakeCalls(),
                ElementsAre("UIStoreView bind", "UIStoreView reset", "UIStoreView show", "UIStoreView active"));
    EXPECT_EQ(Views().GetView(A)->Owner()->Parent()->Name(), "UINormalViewRoot");
    Show(Dialog);
    EXPECT_THAT(TakeCalls(), ElementsAre("UIItemInfo bind", "UIItemInfo reset", "UIStoreView deactive",
                                         "UIItemInfo show", "UIItemInfo active"));
    Show(Dialog);
    Show(Toast);
    EXPECT_THAT(TakeCalls(), ElementsAre("MsgTips bind", "MsgTips reset", "MsgTips show", "MsgTips active"));
    Views().CloseView(Dialog);
    EXPECT_THAT(TakeCalls(), ElementsAre("UIItemInfo deactive", "UIItemInfo hide", "UIStoreView active"));
    EXPECT_FALSE(Views().CloseView(Dialog));
    EXPECT_EQ(Show(A, "second")->text, "second");
    EXPECT_THAT(TakeCalls(), ElementsAre("UIStoreView deactive", "UIStoreView hide", "MsgTips deactive", "MsgTips hide",
                                         "UIStoreView show", "UIStoreView active"));
}
