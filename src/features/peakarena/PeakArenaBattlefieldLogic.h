#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace PeakArenaService
{
class ArenaRecord;
class PeakArenaDetailRecord;
} // namespace PeakArenaService

/// The log of the series in which the player took part. Its window draws this list.
class PeakArenaBattlefieldLogic : public PSingleton<PeakArenaBattlefieldLogic>
{
public:
    using List = std::vector<std::shared_ptr<const PeakArenaService::ArenaRecord>>;

    /// Opens the window once the server has sent the list.
    static void Show();
    /// In any order.
    void SetViewData(List records);
    /// The latest first.
    const List& BattlefieldList() const { return m_BattlefieldList; }

private:
    List m_BattlefieldList;
};

/// The battles of one series, for a window of their own.
class PeakArenaBattlefieldDetailLogic : public PSingleton<PeakArenaBattlefieldDetailLogic>
{
public:
    using List = std::vector<std::shared_ptr<const PeakArenaService::PeakArenaDetailRecord>>;

    static void Show(uint32_t recordId, bool isWon);
    void SetViewData(uint32_t recordId, List battles, bool isWon);
    /// In the order in which they were fought.
    const List& BattlefieldDetail() const { return m_BattlefieldDetail; }
    uint32_t RecordID() const { return m_RecordID; }
    /// Whether the player won the series.
    bool Success() const { return m_Success; }

private:
    List m_BattlefieldDetail;
    uint32_t m_RecordID = 0;
    bool m_Success = false;
};
