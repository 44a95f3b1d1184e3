/*
 * Takes in the server's records of the boss and of his end, and passes changes on as UI events or
 * to the one registered action. It also adds up the player's inspirations.
 */
#include "worldboss/WBDataHolder.h"

#include "core/UIEventMgr.h"
#include "worldboss/WBTables.h"

// Rows hold hundredths of a per cent: 500 and 750 make 12.5. An id without a row adds nothing.
float WBUserData::GetBuffValue() const
{
    int32_t sum = 0;
    for (const std::string& id : buffCfgIdList)
    {
        const auto row = WBBuyBuffCfgHelper::Instance().GetCfg(id);
        sum += row ? row->buffValue : 0;
    }
    return static_cast<float>(sum) / 100;
}

bool WBDataHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    if (!m_holder.Syn(record))
    {
        return false;
    }
    // Raised before m_curState moves on, so a listener that asks isFightState() here still gets
    // the earlier state.
    UIEventMgr::Raise(eWorldBossDataholder::Data_Update);
    const auto boss = Get();
    if (boss && boss->state != m_curState)
    {
        m_curState = boss->state;
        if (m_curState >= WBState::FightStart)
        {
            UIEventMgr::Raise(WBEvtEnum::HideWall);
        }
        UIEventMgr::Raise(WBEvtEnum::ShowIcon);
    }
    return true;
}

bool WBBroatCastDataHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    const bool isApplied = m_holder.Syn(record);
    const auto news = m_holder.get();
    if (const auto action = m_bcAction; action && news) // it may register another one
    {
        action(*news);
    }
    return isApplied;
}
