/*
 * Opens the army window and keeps it in step with its data. Show stores a getter, and InitView and
 * FireData call it again, so they draw what it returns at that moment and not the data that Show
 * saw. InitView also registers a redraw with the data, which Fire sets off. Only data of the type
 * Common has a window here; for GroupSecret, Show opens nothing and FireData finds no view.
 */
#include "lineup/UIArmyInfoLogic.h"

#include "core/ScriptOverride.h"
#include "lineup/UIArmyInfoView.h"
#include "ui/UIManager.h"
#include "ui/ViewDataMonitor.h"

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
    data->ViewType = UIArmyViewType::GroupSecret;
    return data;
}

void UIArmyInfoViewData::Register(std::function<void(const UIArmyInfoViewData&)> update)
{
    _monitor = std::make_shared<ViewDataMonitor>();
    // The action keeps a plain pointer to this object, which holds the monitor; registering again
    // replaces the earlier action.
    _monitor->regAction([this, update = std::move(update)] { update(*this); });
}

void UIArmyInfoViewData::Fire() const
{
    // The copy keeps the monitor alive during the call, even if the update registers anew.
    if (const auto monitor = _monitor)
    {
        monitor->fireUpdate();
    }
}

void UIArmyInfoLogic::Show(GetViewData getViewData)
{
    SCRIPT_OVERRIDE("UIArmyInfoLogic", "Show", getViewData);
    Instance().getViewData = std::move(getViewData);
    const auto data = Instance().getViewData();
    if (data && data->ViewType == UIArmyViewType::Common)
    {
        UIManager::Instance().OpenView<UIArmyInfoView_Common>(InitView);
    }
}

void UIArmyInfoLogic::InitView(UIArmyInfoView_Common& view)
{
    if (const auto data = Instance().getViewData())
    {
        // The data can outlive the window, so the redraw checks its reference first.
        data->Register(
            [shown = engine::Ref<UIArmyInfoView_Common>(&view)](const UIArmyInfoViewData& changed)
            {
                if (shown)
                {
                    shown->UpdateView(changed);
                }
            });
        view.UpdateView(*data);
    }
}

void UIArmyInfoLogic::FireData()
{
    SCRIPT_OVERRIDE("UIArmyInfoLogic", "FireData");
    // Show may not have run yet, and calling an empty function would throw.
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
