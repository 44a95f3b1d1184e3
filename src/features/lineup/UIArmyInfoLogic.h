#pragma once

#include "core/PSingleton.h"
#include "core/ScriptValue.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

class UIArmyInfoView_Common;
class ViewDataMonitor;
struct ArmyInfoSimple;

/// Who asks for the window that shows an army. So far only the common kind has one.
enum class UIArmyViewType : int32_t
{
    Common,
    Arena,
    GroupSecret,
    MagicSecret,
};

/// What the army window shows.
class UIArmyInfoViewData
{
public:
    std::shared_ptr<const ::ArmyInfoSimple> ArmyInfoSimple;
    UIArmyViewType ViewType = UIArmyViewType::Common;
    std::string TopTitle;
    ScriptValue CustomData; // the caller's own

    static std::shared_ptr<UIArmyInfoViewData> newInstance(std::shared_ptr<const ::ArmyInfoSimple> army,
                                                           const std::string& title);
    /// For a team that is to be changed.
    static std::shared_ptr<UIArmyInfoViewData> ViewDataFromChangeTeam(std::shared_ptr<const ::ArmyInfoSimple> army,
                                                                      const std::string& title);

    /// Hears of changes, instead of whoever did before.
    void Register(std::function<void(const UIArmyInfoViewData&)> update);
    void Fire() const;

private:
    std::shared_ptr<ViewDataMonitor> _monitor;
};

/// Shows one side's army. Whoever opens the window gives it a function, which it asks anew whenever it draws.
class UIArmyInfoLogic : public PSingleton<UIArmyInfoLogic>
{
public:
    using GetViewData = std::function<std::shared_ptr<UIArmyInfoViewData>()>;

    static void Show(GetViewData getViewData);
    /// Draws it anew, if it is shown.
    static void FireData();
    /// None for a kind without a window.
    static UIArmyInfoView_Common* GetViewByViewType(UIArmyViewType type);
    /// Shows an army that nobody has, to see how the window looks.
    static void TestGroupFightView();

private:
    static void InitView(UIArmyInfoView_Common& view);

    GetViewData getViewData;
};
