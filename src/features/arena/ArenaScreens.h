#pragma once

#include "engine/base/Object.h"
#include "protocol/ArenaService/ArenaService.pb.h"
#include "tables/RedPoint/RedPointMap.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace Arena
{

/// What the main window's operation button does.
enum class ResetBtnType : int32_t
{
    Invalid = 0,
    ChangeEnemy = 1,
    BuyTimes = 2,
    ResetCDTime = 3,
};

enum class ArenaEvents : int32_t
{
    ShowBattleResult = 0, // with the id of a record in the battle log
    TimeCountingStop = 1,
};
ENUM_NAMES(ArenaEvents, ShowBattleResult, TimeCountingStop)

using EnemyList = std::vector<ArenaService::ArenaInfo>;
using RecordList = std::vector<ArenaService::ArenaRecord>;

} // namespace Arena

/// The arena's main window as its manager sees it.
class IArenaView
{
public:
    virtual ~IArenaView() = default;

    /// Shows all of it anew.
    virtual void UpdateData(const ArenaService::ArenaData& data, const Arena::EnemyList& enemies) = 0;
    virtual void refreshEnemy(const Arena::EnemyList& enemies) = 0;
    virtual void RefreshUICDTime(int64_t seconds) = 0;
    virtual void RefreshOprationBtnAndConsumeLabel(Arena::ResetBtnType type, int32_t cost) = 0;
    virtual void RefreshChallengeTimesLabel(int32_t remaining, int32_t total) = 0;
    virtual void refreshHeros(const std::vector<ArenaService::HeroData>& heroes) = 0;
    virtual void SetRedPointState(CONFIG_RedPoint::RedPointMap::RedPointType type, bool isShown) = 0;
    /// Who its red points belong to.
    virtual engine::Object* Owner() = 0;
};

/// What the arena's manager opens. Each screen fills in its own at start, in ArenaWiring.cpp. Main thread only.
struct ArenaScreens
{
    static ArenaScreens& Instance()
    {
        static ArenaScreens screens;
        return screens;
    }

    using Heroes = std::vector<std::string>; // their ids

    std::function<IArenaView*()> view = []() -> IArenaView* { return nullptr; }; // none unless it is open
    /// Opens it; fill is called now and whenever the window comes back.
    std::function<void(std::function<void(IArenaView&)> fill)> showView = [](auto&&) {};
    std::function<void(const Heroes&)> showAtkEmbattle = [](auto&&) {};
    std::function<void(const Heroes&)> showDefEmbattle = [](auto&&) {};
    std::function<void(const Arena::RecordList&)> showRecords = [](auto&&) {};
    std::function<void(const ArenaService::ArenaData&)> showEnemyInfo = [](auto&&) {};
    std::function<void(const ArenaService::HistoryRankingRise&, bool isBest)> showRankTip = [](auto&&...) {};
};
