#pragma once

#include "tables/mainmsg/MainMsgTables.h"
#include "ui/UIBaseView.h"

#include <vector>

class DailyGiftItem;

/// The gifts of the first seven days: those to come first, then those that the player has.
class UIDailyGif : public UIBaseView
{
    COMPONENT(UIDailyGif, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIDailyGif;

    void showInfo();

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    std::vector<Ref<DailyGiftItem>> items;
};

/// One day's row.
class DailyGiftItem : public engine::Component
{
    COMPONENT(DailyGiftItem, engine::Component)

public:
    void UpdateItem(const CONFIG_mainmsg::DailyGifCfg& gift);

    // The icons go back to the pool with it.
    void OnDisabled() override;

private:
    void parseReward(const std::string& goods);
};
