/*
 * Feeds a ListView with one row per member: Init ties the two together and has to come before
 * Show, which swaps the members and refreshes.
 */
#include "guild/MemberRows.h"

#include "engine/scene/SceneObject.h"
#include "ui/UIPoolManager.h"

#include <utility>

void MemberRows::Init(ListView& list, ViewID view, std::string rowTemplate, float rowHeight, Fill fill)
{
    m_list = &list;
    m_view = view;
    m_rowTemplate = std::move(rowTemplate);
    m_rowHeight = rowHeight;
    m_fill = std::move(fill);
    // Last, so that the template, height and fill are in place should the list ask for rows at
    // once.
    list.Init(*this);
}

void MemberRows::Show(GroupMemberDataHolder::List members)
{
    m_members = std::move(members);
    m_list->Refresh();
}

std::shared_ptr<Cell> MemberRows::CellForRow(ListView& list, int32_t row)
{
    auto cell =
        list.GetCell("member", [this] { return UIPoolManager::Instance().GetUITemplate(m_rowTemplate, m_view); });
    if (cell)
    {
        cell->Content()->SetName("Member_" + std::to_string(row));
        m_fill(*cell->Content(), m_members[row]);
    }
    return cell;
}
