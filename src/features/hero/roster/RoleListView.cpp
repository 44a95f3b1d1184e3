/*
 * Lists the heroes in rows and lets the player narrow them by place in the lineup. The rows come
 * from RoleListLogic: RefreshUI fetches them into m_rows, and the list then asks for their number,
 * spacing and cells by index. The toggles only pass the chosen type to the logic, which keeps it.
 * While the screen is shown, synced player data asks the logic for a refresh, and red points
 * redraw the cells from the rows at hand.
 */
#include "hero/roster/RoleListView.h"

#include "engine/ui/Toggle.h"
#include "hero/roster/PartRoleListItemContainer.h"
#include "hero/roster/RoleListLogic.h"
#include "maincity/MainViewDataMgr.h"
#include "navigation/RedPointManager.h"
#include "net/DataSynHelper.h"
#include "playerdata/EquipDataHolder.h"
#include "playerdata/HeroHolders.h"
#include "playerdata/ItemBagDataHolder.h"
#include "ui/UIPoolManager.h"

COMPONENT_TYPE(RoleListView) {}

void RoleListView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().mutexViewList = UIMainView::MainViewDataMgr::MainSlideMutexViewIds();
}

RoleListView::Toggle* RoleListView::ToggleOf(RoleArrangeType type) const
{
    // The toggles in the layout bear the names of the enum's values, so renaming one without the
    // other breaks the lookup.
    return Find<Toggle>("offset/" + std::string(EnumName(type)));
}

void RoleListView::OnBindViewElements()
{
    m_list = Find<ListView>("offset/List");
    m_list->Init(*this);
    for (const RoleArrangeType type :
         {RoleArrangeType::All, RoleArrangeType::Front, RoleArrangeType::Middle, RoleArrangeType::Behind})
    {
        Toggle* toggle = ToggleOf(type);
        toggle->onChanged.Add(
            [toggle, type]
            {
                // A toggle that goes off changes too; without this check it would choose its type
                // as well.
                if (toggle->Value())
                {
                    RoleListLogic::Instance().ToggleOnChange(type);
                }
            });
    }
    OnClick("BackButton", [this] { Close(); });
}

void RoleListView::OnShowView()
{
    untilHidden +=
        DataSynHelper::WhenSynced<RoleBaseDataHolder, RoleAttrDataHolder, EquipDataHolder, ItemBagDataHolder>(
            RoleListLogic::RefreshList);
    // The choice lives in the logic's singleton, so it outlasts this screen and has to be put back
    // on the toggle.
    ToggleOf(RoleListLogic::Instance().ToggleType())->SetValue(true);
    RoleListLogic::RefreshList();
    // Red points come after the records, and a hero's exclusive equipment has its own.
    for (const RedPointType type : {RedPointType::HOME_WINDOW_HERO, RedPointType::HOME_WINDOW_FIX_EQUIP})
    {
        RedPointManager::Instance().AddRedPointEvent(type, this, [this](const RedPointNode&) { m_list->Refresh(); });
        untilHidden += RemovalAction([this, type] { RedPointManager::Instance().RemoveRedPointEvent(type, this); });
    }
}

void RoleListView::RefreshUI()
{
    // The rows must be replaced first, since the refresh reads them through the callbacks below.
    m_rows = RoleListLogic::Instance().GenContainerData();
    m_list->Refresh();
}

void RoleListView::ScrollResetPosition()
{
    m_list->ScrollToRow(0);
}

uint32_t RoleListView::CountOfRows(ListView&)
{
    return static_cast<uint32_t>(m_rows.size());
}

float RoleListView::SpacingForRow(ListView&, int32_t row)
{
    // A row that is just a dividing line needs less room: two rows of heroes with a line between
    // them take 140 + 50 + 140 = 330.
    return m_rows[row].justShowDivideLine ? 50 : 140;
}

std::shared_ptr<Cell> RoleListView::CellForRow(ListView& list, int32_t row)
{
    auto cell = list.GetCell("Part_RoleListItemContainer", []
                             { return UIPoolManager::Instance().GetUITemplate(PartRoleListItemContainer::PATH, Id); });
    cell->Content()->GetOrAdd<PartRoleListItemContainer>()->ShowAsHeroView(m_rows[row]);
    return cell;
}
