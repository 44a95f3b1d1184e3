#pragma once

#include "functional/EventStream.h"
#include "tables/Privilege/PrivilegeHelpers.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>

namespace Privilege
{
class PrivilegeProperty;
} // namespace Privilege

/// What the player is allowed: limits and switches, as the server last sent them. Each belongs to one of nine
/// categories and is asked for by its name:
///
///     int32_t limit = 0;
///     if (PrivilegeDataMgr::CheckCnt(Privilege::buyPowerCount, bought, limit)) ...
///
/// What the server hasn't told of is closed. While VIP is hidden for a review, all checks pass.
class PrivilegeDataMgr
{
public:
    using Name = CONFIG_Privilege::PrivilegeName;
    using Property = std::shared_ptr<const Privilege::PrivilegeProperty>;

    /// Once per game, before anybody subscribes.
    static void Init();
    static void InitCfgDic();
    /// At logout. Subscribers get an empty record and stay.
    static void Clear();

    // Each fires its category's record when it comes.
    static FRP::IEventStream<Property> arenaData();
    static FRP::IEventStream<Property> peakArenaData();
    static FRP::IEventStream<Property> pveData();
    static FRP::IEventStream<Property> groupData();
    static FRP::IEventStream<Property> storeData();
    static FRP::IEventStream<Property> copyData();
    static FRP::IEventStream<Property> heroData();
    static FRP::IEventStream<Property> loginData();
    static FRP::IEventStream<Property> generalData();

    /// Takes the table of a category's tips, in place of the one before. Nothing changes nothing.
    template <NamedEnum T>
    static void AddCFG(const CONFIG_Privilege::IPriProHelper* property)
    {
        AddCFG(typeid(T), property);
    }
    /// What the tables say of a privilege; nothing without a row.
    static std::shared_ptr<const CONFIG_Privilege::IPrivilegeProperty> GetPrivilegeProperty(const Name& enumVal);

    /// A privilege's number; the default when its category lacks it, and 0 before the category has come. It is enabled
    /// when it is above 0; else the player is told if asked for. This ignores reviews.
    static int32_t GetIntVal(const Name& enumVal, bool& isPrivilegeEnable, int32_t defaultVal = 0,
                             bool isShowMsgBox = false);
    /// The same with the kind of charge that would raise it.
    static int32_t GetIntVal(const Name& enumVal, bool& isPrivilegeEnable, std::string& chargeTypeStr,
                             int32_t defaultVal = 0, bool isShowMsgBox = false);

    // May the player go on? They give the limit and, unless told otherwise, tell him why not.

    /// One more, after so many.
    static bool CheckCnt(const Name& enumVal, int32_t curNum, int32_t& maxNum, bool isShowMsgBox = true);
    /// One more, when so many are left.
    static bool CheckCntByLeftCnt(const Name& enumVal, int32_t leftCnt, int32_t& maxNum, bool isShowMsgBox = true);
    /// Several more at once, after so many.
    static bool CheckCanUseTime(const Name& enumVal, int32_t curNum, int32_t planToUseNum, int32_t& maxNum,
                                bool isShowMsgBox = true);
    /// Whether a switch is on.
    static bool CheckIsEnable(const Name& enumVal, bool isShowMsg = true);
    /// What the others do once they know the limit. The texts are for a limit of 0, for one that can be raised, and for
    /// one that can't.
    static bool CheckTimes(int32_t curNum, int32_t maxNum, const std::string& chargeType, const std::string& enableTip,
                           const std::string& improveTip, const std::string& nomoreTip, bool isShowMsgBox = true);

    /// The records of the categories that have come since the login.
    class PrivilegeData
    {
    public:
        template <NamedEnum T>
        void AddPrivilegeValue(Property property)
        {
            if (property)
            {
                m_priDic[typeid(T)] = std::move(property);
            }
        }
        Property GetProperty(std::type_index category) const;
        void Clear() { m_priDic.clear(); }

    private:
        std::map<std::type_index, Property> m_priDic;
    };

    /// Takes what the server pushes.
    struct NetMsg_Privilege
    {
        /// At each login.
        static void Init();
        static void SynPrivilegeData(int32_t nMsgId, std::string_view MsgData);
    };

private:
    static void AddCFG(std::type_index category, const CONFIG_Privilege::IPriProHelper* property);
};
