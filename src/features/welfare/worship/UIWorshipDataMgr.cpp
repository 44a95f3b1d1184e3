/*
 * Keeps the latest worship lists and state from the server and passes changes on, by an event for
 * the list and by UIWorshipLogic for the state.
 */
#include "welfare/worship/UIWorshipDataMgr.h"

#include "core/UIEventMgr.h"
#include "engine/base/Log.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "welfare/worship/UIWorshipLogic.h"

UIWorshipDataMgr::Players UIWorshipDataMgr::GetWroshipperdList(eCareerType career) const
{
    const auto found = m_wroshipperdList.find(career);
    return found != m_wroshipperdList.end() ? found->second : Players();
}

bool UIWorshipDataMgr::CanWorship() const
{
    // The level check comes first, so its tip appears even when there is nobody to worship.
    return OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::WORSHIP, true) && GetWorshipInfo() && m_canWorship;
}

void UIWorshipDataMgr::UpdateWorshipList(Players players)
{
    m_worshipList = std::move(players);
    // Raised after the list is stored, so listeners read the new one.
    UIEventMgr::Raise(WorshipEvents::StatueUpdate);
}

void UIWorshipDataMgr::UpdateWroshipperdList(eCareerType career, Players players)
{
    // Logged before the move, which leaves players without its content.
    engine::Log::Info("update worship list, list size:{}", players.size());
    m_wroshipperdList[career] = std::move(players);
}

void UIWorshipDataMgr::UpdateWorshipState(bool canWorship)
{
    m_canWorship = canWorship;
    UIWorshipLogic::UpdateWorshipState(canWorship);
}
