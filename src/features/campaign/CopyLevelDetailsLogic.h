#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "engine/base/Object.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <functional>
#include <memory>

namespace CopyService
{
class MsgCopyResponse;
}
class CopyLevelDetailsView;
struct CopyCfg;
struct TagCopyLevelRecord;

/// Events of the levels' battles.
enum class CopeLevelEvents : int32_t
{
    StageRemainCountUpdate, // battles were bought or swept away
    ReSweep,                // the player wants the same sweep again
};
ENUM_NAMES(CopeLevelEvents, StageRemainCountUpdate, ReSweep)

/// The details of a level, as other modes know them.
class ICopyLevelDetailsView
{
public:
    virtual ~ICopyLevelDetailsView() = default;
    /// What the button for the battle does, in place of the usual.
    virtual void SetEnterEmbattleDelegate(std::function<void()> onClick) = 0;
};

/// A level before its battle: what it costs and brings, and the ways in. Its view is CopyLevelDetailsView.
class CopyLevelDetailsLogic : public PSingleton<CopyLevelDetailsLogic>
{
public:
    using Level = std::shared_ptr<const CopyCfg>;

    CopyLevelDetailsLogic();

    // --- opening

    /// Over the map.
    static void NormalShowView(const Level& level);
    /// From elsewhere; needback keeps the screen behind it.
    static void DirectShowView(const Level& level, bool needback);
    /// Calls back with the window: none before the first level was opened.
    static void DirectShowView(int32_t levelId, bool needback,
                               const std::function<void(ICopyLevelDetailsView*)>& InitCallback = {});
    /// The same level again.
    static void ShowHistoryView();
    /// An elite level opens with the normal one that it belongs to; the player is told.
    static bool IsEliteLevelPass(const CopyCfg& level);

    // --- for its view

    /// None before the first level was opened.
    const Level& CurrentLevel() const { return m_CurrentCopyCfg; }
    void BackButtonCallback();
    void EnterEmbattleCallback();
    void BuyBattleCountCallback();
    void SweepOnceCallback();
    void SweepMoreThanOnceCallback();
    /// How many sweeps the second button does.
    int32_t GetCanSweepCount() const;
    void UpdateView();

    // --- checks before a battle; the player is told why not

    bool CheckCanBattle(int32_t count);
    /// Against the level's least fighting power. Asks the player and goes on with sureAction when he wants to.
    static bool CheckBattlePower(const CopyCfg& level, const std::function<void()>& sureAction);

    /// The next sweep opens its result anew.
    void Reset() { isResweep = false; }

private:
    void InitView(const Level& level, bool needBack);
    void InitView(CopyLevelDetailsView& view);
    void SetSweepXXCountLabel();
    void SetPowerConsumeLabelCount();

    void requestCopyBattle() const;
    static bool CheckOpen();
    bool CheckCanSweep(int32_t count);
    void RequestSweep(int32_t requestType, int32_t levelId, int32_t count);
    void WhenSwept(const CopyService::MsgCopyResponse& reply, int32_t levelId);
    void RequestBuyLevel(int32_t requestType, int32_t levelId, int32_t count);
    std::shared_ptr<TagCopyLevelRecord> Record() const;

    engine::Ref<CopyLevelDetailsView> m_CopyLevelDetailsView;
    Level m_CurrentCopyCfg;
    bool isSweepOnce = false; // or many, the last time
    bool isResweep = false;   // the next result takes the place of the one on the screen
    RemovalActions m_listeners;
};
