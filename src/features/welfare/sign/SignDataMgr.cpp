/*
 * Holds the sign-in month as the server reports it: a map from day key to state, and the counters
 * for the cumulative reward. A reply is taken over in a fixed order. Year and month come first,
 * then the map is rebuilt from the reward table with its days still to come, and then each entry
 * of the reply sets the state of its day. The window and the tap handling read the result through
 * the getters.
 */
#include "welfare/sign/SignDataMgr.h"

#include "core/GameDebug.h"
#include "protocol/SignService/SignService.pb.h"
#include "tables/CellParsers.h"
#include "tables/sign/SignTables.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"
#include "welfare/sign/SignCfgHelper.h"

#include <algorithm>

SignDataMgr::SignDataMgr()
{
    const LocalTime now = TimeUtil::GetServerDate();
    m_year = now.year;
    m_month = now.month;
}

bool SignDataMgr::DealWithSignData(const SignService::MsgSignResponse& response)
{
    // A field that the reply leaves out keeps its old value. Year and month must be settled before
    // InitRecord, which builds the day keys from them.
    m_year = response.has_year() ? response.year() : m_year;
    m_month = response.has_month() ? response.month() : m_month;
    m_reSignCount = response.has_resigncount() ? response.resigncount() : m_reSignCount;
    m_currentSignRewardId = response.has_currentsignrewardid() ? response.currentsignrewardid() : m_currentSignRewardId;
    m_signNum = response.has_signnum() ? response.signnum() : m_signNum;
    m_requireSignNum = response.has_requiresignnum() ? response.requiresignnum() : m_requireSignNum;

    // With a year or month of 0 there are no keys to build: the old records stay and the result is
    // true.
    const bool hasRewards = m_year == 0 || m_month == 0 || InitRecord();
    for (const std::string& entry : response.tagsigndata())
    {
        ChangeRecord(entry);
    }
    GameDebug::Log("签到数据已经加载完毕");
    return hasRewards;
}

void SignDataMgr::SetNextReward(const SignService::MsgSignResponse& response)
{
    // Unlike in DealWithSignData, an absent field isn't skipped here: its protobuf default
    // replaces the old value.
    m_currentSignRewardId = response.currentsignrewardid();
    m_signNum = response.signnum();
    m_requireSignNum = response.requiresignnum();
}

std::vector<std::string> SignDataMgr::DayKeys() const
{
    std::vector<std::string> days;
    for (int32_t day = 1; day <= SignCfgHelper::DaysOfMonth(m_year, m_month); ++day)
    {
        days.push_back(SignCfgHelper::DayKey(m_year, m_month, day));
    }
    return days;
}

/// All days are still to come until the server's entries say otherwise.
bool SignDataMgr::InitRecord()
{
    m_signRecords.clear();
    for (const std::string& day : DayKeys())
    {
        if (CONFIG_sign::sign::GetByKey(day))
        {
            m_signRecords[day] = SignState::ToCome;
        }
    }
    return !m_signRecords.empty();
}

void SignDataMgr::ChangeRecord(std::string_view entry)
{
    const auto fields = SplitCell(entry, ',');
    if (!SignUtil::checkLegal(fields))
    {
        return;
    }
    const int32_t signsLeft = ParseInt(fields[1]);
    const bool canSignLate = ParseInt(fields[2]) == 1;
    if (signsLeft != 0 && signsLeft != 1)
    {
        return engine::Log::Warning("传送数据有误或者被修改");
    }
    const bool isOpen = signsLeft == 1;
    // Signs left and late flag together give the state: "1,1" is Today, "1,0" SecondGain, "0,1"
    // Missed, "0,0" Complete. So "2028_2_4,1,0" makes that day SecondGain.
    m_signRecords[std::string(fields[0])] = isOpen && canSignLate ? SignState::Today
                                            : isOpen              ? SignState::SecondGain
                                            : canSignLate         ? SignState::Missed
                                                                  : SignState::Complete;
    // Entries can only raise this. Lowering it is up to setSignable.
    m_isSignable = m_isSignable || (isOpen && canSignLate);
}

bool SignDataMgr::IsState(std::string_view day, SignState state) const
{
    const auto found = m_signRecords.find(day);
    return found != m_signRecords.end() && found->second == state;
}

int32_t SignDataMgr::getSignCount() const
{
    // SecondGain counts too, because the day itself is signed and just its second share is open.
    return static_cast<int32_t>(std::ranges::count_if(
        m_signRecords, [](const auto& record)
        { return record.second == SignState::SecondGain || record.second == SignState::Complete; }));
}

bool SignUtil::checkLegal(const std::vector<std::string_view>& fields)
{
    // Gives false after logging, so that a check can return it directly.
    const auto refuse = [](const auto&... text)
    {
        GameDebug::LogWarning(text...);
        return false;
    };
    if (fields.size() != 3)
    {
        return refuse("签到数据返回的格式不对");
    }
    const std::string day(fields[0]);
    if (!CONFIG_sign::sign::GetByKey(day))
    {
        return refuse("签到数据返回的ID，无效" + day);
    }
    // Just whether it is a number; ChangeRecord checks the range.
    if (!TryParseInt(fields[1]))
    {
        return refuse("签到数据返回的剩余签到次数，无效" + day);
    }
    const auto flag = TryParseInt(fields[2]);
    return (flag && (*flag == 0 || *flag == 1)) || refuse("签到数据返回的补签标签，无效" + day);
}
