#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace SignService
{
class MsgSignResponse;
}

/// What the player can do with a day of the month.
enum class SignState : int32_t
{
    Today = 1,      // sign in
    SecondGain = 2, // signed in; its reward is still there once more for his VIP level
    Missed = 3,     // make it good
    ToCome = 4,
    Complete = 5,
};

/// The month of the sign-in as the server last told it. Days are named as in their table: "2028_2_4".
class SignDataMgr : public PSingleton<SignDataMgr>
{
public:
    /// Begins with the device's month.
    SignDataMgr();

    /// Takes over a reply, which tells of all days of the month. False for a month without rewards.
    bool DealWithSignData(const SignService::MsgSignResponse& response);
    /// The reward for a number of days that is next.
    void SetNextReward(const SignService::MsgSignResponse& response);

    /// The month's days up to its last one.
    std::vector<std::string> DayKeys() const;
    /// By day. A day without a reward isn't there.
    const std::map<std::string, SignState, std::less<>>& signRecords() const { return m_signRecords; }
    bool IsState(std::string_view day, SignState state) const;
    /// How many days he has signed in this month.
    int32_t getSignCount() const;

    /// Today is still open.
    bool getSignable() const { return m_isSignable; }
    void setSignable(bool isSignable) { m_isSignable = isSignable; }
    /// How many missed days he has made good this month.
    int32_t reSignCount() const { return m_reSignCount; }

    /// The row of the next reward for a number of days, how many count for it already, and how many it takes.
    const std::string& currentSignRewardId() const { return m_currentSignRewardId; }
    int32_t signNum() const { return m_signNum; }
    int32_t requireSignNum() const { return m_requireSignNum; }

private:
    bool InitRecord();
    void ChangeRecord(std::string_view entry);

    int32_t m_year;
    int32_t m_month;
    int32_t m_reSignCount = 0;
    bool m_isSignable = false;
    std::string m_currentSignRewardId;
    int32_t m_signNum = 0;
    int32_t m_requireSignNum = 0;
    std::map<std::string, SignState, std::less<>> m_signRecords;
};

namespace SignUtil
{
/// Whether the parts of "2028_2_4,1,0" are a day with a reward, a count and a flag; else the log tells why not.
bool checkLegal(const std::vector<std::string_view>& fields);
} // namespace SignUtil
