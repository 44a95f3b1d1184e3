#pragma once

#include "battle/hud/BattleScreen.h"

#include <cstdint>
#include <memory>
#include <string>

/// A player above the fight.
class IRoleHeadInfo
{
public:
    virtual ~IRoleHeadInfo() = default;

    virtual std::string ShowName() const = 0;
    virtual std::string UserHeadIconPath() const = 0;   // the id of his portrait
    virtual std::string UserQualityFrameId() const = 0; // and of its frame
    virtual int32_t WinNum() const = 0;                 // battles of this match
};

/// What the peak arena tells its battle screen.
class IPeakBattleTopBarInfo
{
public:
    virtual ~IPeakBattleTopBarInfo() = default;

    // None when there is no such player.

    virtual std::shared_ptr<IRoleHeadInfo> PlayerSelf() const = 0;
    virtual std::shared_ptr<IRoleHeadInfo> PlayerEnemy() const = 0;
    /// Of the match, from 1.
    virtual int32_t ShowBattleNum() const = 0;
};

/// The screen of the peak arena's battles, of which the best of three wins the match.
class PeakArenaBattleView : public BattleScreen
{
    COMPONENT(PeakArenaBattleView, BattleScreen)

public:
    static constexpr ViewID Id = ViewID::UI_Battle_PeakArena;

    /// None when there is no such view.
    static PeakArenaBattleView* ShowView();
    void UpdateView(const IPeakBattleTopBarInfo& info);
    void SetBattleTime(float seconds) override;

private:
    void SetRoleInfo(const std::string& side, const std::shared_ptr<IRoleHeadInfo>& player) const;
};

/// Shows that screen with what the mode has handed over.
namespace PeakArenaBattleLogic
{
PeakArenaBattleView* ShowView();
void SetBatteViewData(const std::shared_ptr<IPeakBattleTopBarInfo>& info);
} // namespace PeakArenaBattleLogic
