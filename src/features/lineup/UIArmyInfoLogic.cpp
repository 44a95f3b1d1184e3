/*
 * Opens the army window and keeps it up to date. The caller's function is stored in the singleton
 * and asked again at each stage: in Show to learn the kind, in InitView to fill the new window,
 * and in FireData to redraw it. There are two ways to redraw: FireData asks the function for its
 * data, while Fire on a data object that InitView registered passes that very object to the view.
 */
#include "lineup/UIArmyInfoLogic.h"

#include "core/ScriptOverride.h"
#include "lineup/ArmyInfo.h"
#include "lineup/UIArmyInfoView.h"
#include "ui/UIManager.h"
#include "ui/ViewDataMonitor.h"

namespace
{

std::shared_ptr<ArmyHeroSimple> TestHeroSimple()
{
    auto hero = std::make_shared<ArmyHeroSimple>();
    hero->id = "test";
    hero->modeId = 201001;
    hero->level = 2;
    hero->starLevel = 3;
    hero->qualityId = "1_1";
    hero->fighting = 200;
    hero->curAttrData = std::make_shared<CurAttrData>(CurAttrData{.id = hero->id, .curLife = 10, .curEnergy = 20});
    return hero;
}

std::shared_ptr<ArmyInfoSimple> GetATestInfo()
{
    auto army = std::make_shared<ArmyInfoSimple>();
    army->playerName = "测试玩家";
    army->groupName = "测试公会";
    army->serverName = "测试服";
    army->teamFighting = 3000;
    army->player = TestHeroSimple();
    // The four entries are copies of one pointer, so they share a single hero, and a change to one
    // shows in all four.
    army->heroList.assign(4, TestHeroSimple());
    army->armyMagic = std::make_shared<ArmyMagic>(602001, 12);
    return army;
}

std::shared_ptr<UIArmyInfoViewData> GetViewDataForCommon()
{
    return UIArmyInfoViewData::newInstance(GetATestInfo(), "测试阵容");
}

} // namespace

std::shared_ptr<UIArmyInfoViewData> UIArmyInfoViewData::newInstance(std::shared_ptr<const ::ArmyInfoSimple> army,
                                                                    const std::string& title)
{
    auto data = std::make_shared<UIArmyInfoViewData>();
    data->ArmyInfoSimple = std::move(army);
    data->TopTitle = title;
    return data;
}

std::shared_ptr<UIArmyInfoViewData>
UIArmyInfoViewData::ViewDataFromChangeTeam(std::shared_ptr<const ::ArmyInfoSimple> army, const std::string& title)
{
    auto data = newInstance(std::move(army), title);
    // Show opens nothing for this kind, since it has a window for Common alone.
    data->ViewType = UIArmyViewType::GroupSecret;
    return data;
}

void UIArmyInfoViewData::Register(std::function<void(const UIArmyInfoViewData&)> update)
{
    // A new monitor replaces the old one, and its listener goes with it. The captured this is a
    // plain pointer, so the monitor must not be fired once the data object is gone.
    _monitor = std::make_shared<ViewDataMonitor>();
    _monitor->regAction([this, update = std::move(update)] { update(*this); });
}

void UIArmyInfoViewData::Fire() const
{
    // The local copy keeps the monitor alive while it fires, even if the listener calls Register
    // and so replaces the member. Without a listener nothing happens.
    if (const auto monitor = _monitor)
    {
        monitor->fireUpdate();
    }
}

void UIArmyInfoLogic::Show(GetViewData getViewData)
{
    SCRIPT_OVERRIDE("UIArmyInfoLogic", "Show", getViewData);
    // Stored before the window opens, because InitView takes the data from here. The function must
    // not be empty: calling an empty std::function throws.
    Instance().getViewData = std::move(getViewData);
    const auto data = Instance().getViewData();
    // Null data or a kind other than Common opens nothing, yet the new function stays stored and
    // has replaced the former one.
    if (data && data->ViewType == UIArmyViewType::Common)
    {
        UIManager::Instance().OpenView<UIArmyInfoView_Common>(InitView);
    }
}

void UIArmyInfoLogic::InitView(UIArmyInfoView_Common& view)
{
    // Asked a second time, so the function may return another object than Show saw; the one
    // returned here gets the listener.
    if (const auto data = Instance().getViewData())
    {
        // The data object may outlive the window, so the listener holds a Ref and checks it before
        // it draws.
        data->Register(
            [shown = engine::Ref<UIArmyInfoView_Common>(&view)](const UIArmyInfoViewData& changed)
            {
                if (shown)
                {
                    shown->UpdateView(changed);
                }
            });
        // Draws at once, without waiting for a Fire.
        view.UpdateView(*data);
    }
}

void UIArmyInfoLogic::FireData()
{
    SCRIPT_OVERRIDE("UIArmyInfoLogic", "FireData");
    // FireData may come before the first Show, when no function is stored yet.
    const auto data = Instance().getViewData ? Instance().getViewData() : nullptr;
    if (auto* view = data ? GetViewByViewType(data->ViewType) : nullptr)
    {
        view->UpdateView(*data);
    }
}

UIArmyInfoView_Common* UIArmyInfoLogic::GetViewByViewType(UIArmyViewType type)
{
    return type == UIArmyViewType::Common ? UIManager::Instance().GetView<UIArmyInfoView_Common>() : nullptr;
}

void UIArmyInfoLogic::TestGroupFightView()
{
    SCRIPT_OVERRIDE("UIArmyInfoLogic", "TestGroupFightView");
    Show(GetViewDataForCommon);
}
