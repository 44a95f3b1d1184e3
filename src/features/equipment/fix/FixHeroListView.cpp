/*
 * Builds the rows of the hero list on demand. A changed selection isn't patched into a single
 * head: the list is refreshed, and the rows compare their hero with the stored id again.
 */
#include "equipment/fix/FixHeroListView.h"

#include "hero/widgets/PartRoleHeadIcon.h"
#include "navigation/RedPointManager.h"
#include "playerdata/tagRoleData.h"
#include "ui/UIPoolManager.h"

void FixHeroListView::InitListView(ListView& list)
{
    m_ListView = &list;
    list.Init(*this);
}

void FixHeroListView::SetSelect(const std::string& roleId)
{
    m_SelectUUID = roleId;
    m_ListView->Refresh();
}

std::shared_ptr<Cell> FixHeroListView::CellForRow(ListView& list, int32_t row)
{
    auto cell = list.GetCell(
        "HeroIcon", [] { return UIPoolManager::Instance().GetUITemplate(PartRoleHeadIcon::PATH, ViewID::UIFixEquip); });
    auto* const head = cell ? cell->Content()->GetOrAdd<PartRoleHeadIcon>() : nullptr;
    // Without a cell there is no head to fill, and the null cell is handed back to the list.
    if (head)
    {
        const tagRoleData& hero = *m_HeroDataList[row];
        const auto* const node = RedPointManager::Instance().GetRedPointNodeWithType(RedPointType::FIX_EQUIP_HERO_LIST);
        head->SetData(hero);
        head->m_IconOnClick = OnClickEvent;
        // Set for unselected heroes too, so that a reused head loses its old mark.
        head->Selected(hero.UUID() == m_SelectUUID);
        head->SetRedPointState(node && node->IsShowWithId(hero.TemplateId()));
    }
    return cell;
}
