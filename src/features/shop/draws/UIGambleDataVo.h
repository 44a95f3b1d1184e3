#pragma once

#include <cstdint>
#include <memory>
#include <string>

struct GambleCfg;
namespace GambleService
{
enum EGambleType : int;
enum ELotteryType : int;
class GambleData;
} // namespace GambleService

/// An offer: so many draws of one kind, with what they cost now.
class UIGambleDataVo
{
public:
    using EGambleType = GambleService::EGambleType;
    using ELotteryType = GambleService::ELotteryType;

    UIGambleDataVo(std::shared_ptr<GambleService::GambleData> state, EGambleType kind, ELotteryType count);

    EGambleType gambleType() const { return m_kind; }
    ELotteryType lotteryType() const { return m_count; }
    const GambleService::GambleData& gambleData() const { return *m_state; }
    /// An empty row for a kind that the table lacks.
    const GambleCfg& gambleCfg() const { return *m_row; }

    /// Only single draws are ever free.
    bool isCanFree() const;
    /// There are free ones, but not yet.
    bool isShowTime() const;
    /// Free ones that are left today.
    int32_t freeCount() const;
    int32_t moneyValue() const;
    bool isEnoughMoney() const;

    std::string moneyIcon() const;
    std::string moneyValueLabel() const;
    std::string freeLabel() const;

    /// Seconds until the next free one.
    int32_t cdTime() const;
    /// All offers of this state go by it. At the end of the countdown the server is asked how things stand.
    void setCdTime(int32_t seconds) const;

private:
    std::shared_ptr<GambleService::GambleData> m_state;
    EGambleType m_kind;
    ELotteryType m_count;
    std::shared_ptr<const GambleCfg> m_row;
};
