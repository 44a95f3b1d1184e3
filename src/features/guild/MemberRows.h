#pragma once

#include "guild/GroupMemberDataHolder.h"
#include "ui/ListView.h"
#include "util/ViewID.h"

#include <functional>
#include <string>

/// Members in a long list, or those who want to be some: a row for each of them.
class MemberRows : private ListViewInterface
{
public:
    using Member = std::shared_ptr<GroupMemberData>;
    using Fill = std::function<void(engine::SceneObject& row, const Member& member)>;

    /// The template's path, its height, and what writes a member into its copies.
    void Init(ListView& list, ViewID view, std::string rowTemplate, float rowHeight, Fill fill);
    /// Where the list was scrolled to stays.
    void Show(GroupMemberDataHolder::List members);

private:
    uint32_t CountOfRows(ListView&) override { return static_cast<uint32_t>(m_members.size()); }
    float SpacingForRow(ListView&, int32_t) override { return m_rowHeight; }
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override;

    engine::Ref<ListView> m_list;
    ViewID m_view{}; // in which it is
    std::string m_rowTemplate;
    float m_rowHeight = 0;
    Fill m_fill;
    GroupMemberDataHolder::List m_members;
};
