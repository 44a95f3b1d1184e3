#include "worldboss/WBFightHelper.h"

#include "core/GameDebug.h"
#include "tables/CodeChinese/CodeChineseHelper.h"
#include "util/TimeUtil.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBTables.h"

std::string WBFightHelper::GetPveTips()
{
    const auto boss = WBDataHolder::Instance().Get();
    if (!boss || !WBCfgHelper::Instance().GetCfg(boss->wbcfgId))
    {
        if (boss)
        {
            GameDebug::LogError("世界boss无法获取目标配置，配置id:" + boss->wbcfgId);
        }
        return CodeChineseHelper::Text("1059");
    }
    const auto tip = [](const char* key, int64_t time)
    { return CodeChineseHelper::Text(key) + TimeUtil::GetTimeStrInDay(time); };
    switch (boss->state)
    {
    case WBState::NewBoss:
    case WBState::PreStart:
        return tip("1060", boss->preStartTime);
    case WBState::FightStart:
        return tip("1061", boss->endTime);
    case WBState::SendAward:
    case WBState::Finish:
        return tip("1062", boss->finishTime);
    default:
        return {};
    }
}
