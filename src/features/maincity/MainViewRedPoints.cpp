/*
 * Turns red point events into marks on the main screen's buttons. The constructor registers one
 * callback for each row of the table, and an event then runs through three stages: the switch
 * button's mark, the shared marks of BtnTask and BtnRole, and the mark of the button named in the
 * type's row. Shared marks need memory, since an event tells of one type only; the three maps hold
 * the last state of their types. The callbacks hold this object, so it has to live as long as the
 * buttons that own the registrations.
 */
#include "maincity/MainViewRedPoints.h"

#include "maincity/HotPoint.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "ui/UIBaseModel.h"

#include <algorithm>

using enum RedPointType;

namespace
{

struct Mark
{
    RedPointType type;
    const char* button; // that shows it; none: the button of several, see below
    const char* owner;  // ends the registration
};
// Looked up by type with the first match winning, so a type may stand here only once. A type
// without a row isn't registered here at all.
constexpr Mark Marks[] = {
    {FORTUNE_CAT, "BtnFortuneCat", "BtnFortuneCat"},
    {HOME_TOP_WINDOW_GROUP, "BtnGroup", "BtnGroup"},
    {EVIL_BAO_ARRIVE, "BtnShenGongBao", "BtnShenGongBao"},
    {HOME_TOP_WINDOW_AREA, "BtnArena", "BtnArena"},
    {HOME_WINDOW_FISHING_STAGE, "BtnGamble", "BtnGamble"},
    {HOME_WINDOW_TASK, nullptr, "BtnTask"},
    {HOME_WINDOW_DAILY, nullptr, "BtnTask"},
    {HOME_WINDOW_SIGN_IN, "BtnSign", "BtnSign"},
    {HOME_WINWOW_MAIL, "BtnEmail", "BtnEmail"},
    {HOME_WINDOW_SEVER_GIFT, "BtnSevenDays", "BtnSevenDays"},
    {HOME_WINDOW_OPEN_GIGT, "BtnActivity", "BtnActivity"},
    {HOME_WINDOW_FRIEND, "BtnFriend", "BtnFriend"},
    {HOME_WINDOW_STORE, "BtnStore", "BtnStore"},
    {HOME_WINDOW_ARENA, "BtnArena", "BtnArena"},
    {HOME_WINDOW_PVE, "BtnExercise", "BtnExercise"},
    {HOME_WINDOW_ACTIVITY, "BtnLoginReward", "BtnLoginReward"},
    {HOME_WINDOW_ITEM_BAG, "BtnBackPack", "BtnLoginReward"},
    {ROLE_WINDOW_ADVANCED, nullptr, "BtnHead"},
    {HOME_WINDOW_FIX_EQUIP, nullptr, "BtnHead"},
    {ROLE_WINDOW_UPGRADE_STAR, nullptr, "BtnHead"},
    {HERO_LIST_WINDOW_ROLE_SUMMON, nullptr, "BtnHead"},
    {HOME_TOP_FIGHTING_GROWTH, "PART_Strong", "Btn_Strong"},
    {HOME_WINDOW_RANKING, "BtnRanking", "BtnRanking"},
};

/// The feature behind it may be closed still.
bool IsReachable(RedPointType type)
{
    // Mail counts only once EMAIL is open; other types pass untested.
    return type != HOME_WINWOW_MAIL || OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::EMAIL, false);
}

/// The activity centre has a mark only for activities of its own.
bool IsShown(const RedPointNode& node)
{
    // A shown HOME_WINDOW_ACTIVITY node whose id list is just Default gives no mark; with one more
    // id in the list it does.
    return node.IsShow() && (node.GetNodeType() != HOME_WINDOW_ACTIVITY ||
                             node.GetNodeIdList() != std::vector<std::string>{RedPointNode::Default});
}

} // namespace

// The keys set here decide which types a map counts, since Note adds none. They are in place
// before the first registration, so a callback that comes at once finds them.
MainViewRedPoints::MainViewRedPoints(const UIBaseModeFramework& view)
    : m_view(view), m_dicBtnSwitchHotpoint{{HOME_WINDOW_RANKING, false},   {HOME_WINWOW_MAIL, false},
                                           {HOME_TOP_WINDOW_GROUP, false}, {HOME_WINDOW_GROUP, false},
                                           {HOME_WINDOW_FRIEND, false},    {HOME_WINDOW_ITEM_BAG, false}},
      m_missionHotPoint{{HOME_WINDOW_DAILY, false}, {HOME_WINDOW_TASK, false}},
      m_heroHotPoint{{HERO_LIST_WINDOW_ROLE_SUMMON, false},
                     {ROLE_WINDOW_UPGRADE_STAR, false},
                     {ROLE_WINDOW_ADVANCED, false},
                     {HOME_WINDOW_FIX_EQUIP, false}}
{
    for (const Mark& mark : Marks)
    {
        AddRedPoint(mark.type, mark.owner);
    }
}

void MainViewRedPoints::AddRedPoint(RedPointType type, const char* owner)
{
    RedPointManager::Instance().AddRedPointEvent(type, m_view.FindNamed(owner),
                                                 [this](const RedPointNode& node) { RecvRedPointEvent(node); });
}

void MainViewRedPoints::RecvRedPointEvent(const RedPointNode& node)
{
    const RedPointType type = node.GetNodeType();
    CheckBtnSwitchHotPoint(type, node.IsShow());
    // If HOME_WINDOW_DAILY goes out while HOME_WINDOW_TASK is still lit, the map holds one true
    // and BtnTask keeps its mark.
    if (Note(m_missionHotPoint, type, node.IsShow()))
    {
        HotPoint::Show(m_view.FindNamed("BtnTask"), IsAnyLit(m_missionHotPoint));
    }
    if (Note(m_heroHotPoint, type, node.IsShow()))
    {
        HotPoint::Show(m_view.FindNamed("BtnRole"), IsAnyLit(m_heroHotPoint));
    }
    const auto mark = std::ranges::find(Marks, type, &Mark::type);
    // Rows without a button were dealt with above through the maps.
    if (mark != std::end(Marks) && mark->button)
    {
        HotPoint::Show(m_view.FindNamed(mark->button), IsShown(node));
    }
}

void MainViewRedPoints::CheckBtnSwitchHotPoint(RedPointType type, bool isShown)
{
    if (Note(m_dicBtnSwitchHotpoint, type, isShown && IsReachable(type)))
    {
        m_view.FindNamed("BtnSwitchHotPoint")->SetActive(IsAnyLit(m_dicBtnSwitchHotpoint));
    }
}

bool MainViewRedPoints::Note(Lit& lit, RedPointType type, bool isShown)
{
    const auto found = lit.find(type);
    if (found == lit.end())
    {
        return false;
    }
    found->second = isShown;
    return true;
}

bool MainViewRedPoints::IsAnyLit(const Lit& lit)
{
    return std::ranges::any_of(lit, [](const auto& each) { return each.second; });
}
