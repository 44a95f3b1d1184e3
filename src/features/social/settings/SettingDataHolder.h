#pragma once

#include "core/PSingleton.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace DataSyn
{
class MsgDataSyn;
}

/// Kinds of portraits, by their place in the settings record.
enum class HeadType : int32_t
{
    HEAD_BASE = 0,
    HEAD_CAREER = 1,
    HEAD_MISSION = 2,
    HEAD_NULL = 99,
};

/// Kinds of frames, likewise.
struct HeadBoxType
{
    static constexpr int32_t HEADBOX_DEFAULT = 0;
    static constexpr int32_t HEADBOX_BASE = 1;
    static constexpr int32_t HEADBOX_MISSION = 2;
    static constexpr int32_t HEADBOX_FASHION = 3;
    static constexpr int32_t NULL_ = 99;

    static constexpr int32_t getMin() { return HEADBOX_DEFAULT; }
    static constexpr int32_t getMax() { return HEADBOX_FASHION; }
    static constexpr int32_t getValidCount() { return getMax() - getMin() + 1; }
};

/// Those of one kind that the player owns, by their image ids.
struct HeadTypeList
{
    int32_t type = 0;
    std::vector<std::string> dataList;
};
RECORD_FIELDS(HeadTypeList, type, dataList)

struct TableSettingData
{
    std::string userID;
    int64_t lastRenameTimeInMill = 0;
    std::vector<std::shared_ptr<HeadTypeList>> ownHeadPic; // a list for each HeadType
    std::vector<std::shared_ptr<HeadTypeList>> ownHeadBox; // a list for each HeadBoxType
};
RECORD_FIELDS(TableSettingData, userID, lastRenameTimeInMill, ownHeadPic, ownHeadBox)

/// The player's settings as the server last sent them; empty before.
class SettingDataHolder : public PSingleton<SettingDataHolder>
{
public:
    const TableSettingData& SettingData() const { return *m_data; }

    bool SynSettingData(const DataSyn::MsgDataSyn& record);

private:
    std::shared_ptr<const TableSettingData> m_data = std::make_shared<TableSettingData>();
};

/// What the player can choose from, as it was when he opened the settings window.
class SettingDataMgr : public PSingleton<SettingDataMgr>
{
public:
    static SettingDataMgr& GetMyself() { return Instance(); }

    int32_t getTimeLeft() const { return m_timeLeft; }
    /// A negative time is the server's fault: the old one stays.
    void setTimeLeft(int32_t timeLeft);

    const std::vector<std::string>& getHeadList() const { return m_headList; }
    const std::vector<std::string>& getHeadBoxList() const { return m_headBoxList; }
    void setHeadList() { m_headList = getHeadNameList(); }
    void setHeadBoxList() { m_headBoxList = getHeadBoxNameList(); }

    // From the record as it is now. The first portrait is that of the career, the first frame the usual one; of these
    // kinds there is only one to choose.
    static std::vector<std::string> getHeadNameList();
    static std::vector<std::string> getHeadBoxNameList();

private:
    int32_t m_timeLeft = 0;
    std::vector<std::string> m_headList;
    std::vector<std::string> m_headBoxList;
};
