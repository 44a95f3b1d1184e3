/*
 * Declares two small views around the tower's gifts, one opened with a floor number and one with a
 * reward string. In both, InitData reads the view data as the class's own Data type and hands it
 * to the public method that fills the view, so whatever opens them has to supply exactly that
 * type.
 */
#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <string>
#include <vector>

struct BaseItemCfg;

/// What the gift of a floor will hold, for whoever can't take it yet.
class UITowerUnknowGift : public UIBaseView
{
    COMPONENT(UITowerUnknowGift, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UITowerUnknowGift;
    using Data = int32_t; // the floor, from 0

    static UITowerUnknowGift* Show(int32_t floor);

    // Takes the floor itself, not a flag, and returns nothing. InitData calls it with the number
    // the view was opened with.
    void isFirst(int32_t floor);
    void setGold(int32_t gold);

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override { isFirst(Read<Data>(data)); }

    Ref<SceneObject> firstObj;
    Ref<Label> goldLabel;
    Ref<Sprite> bg;
};

/// What a gift holds: "1_100,801001_2", items with their counts.
class UITowerGiftPanel : public UIBaseView
{
    COMPONENT(UITowerGiftPanel, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UITowerGiftPanel;
    using Data = std::string;

    static UITowerGiftPanel* Show(const std::string& rewards);

    void reFreshView(const std::string& rewards);
    void setGoldNum(int32_t count);
    void setTowerCoinNum(int32_t count);

private:
    void InitViewProperty() override { SetTipsProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override { reFreshView(Read<Data>(data)); }

    // Static like setItem: both can touch only the cell they are given, not the view's own fields.
    static void setHeroItem(SceneObject& cell, const std::string& model);
    static void setItem(SceneObject& cell, const BaseItemCfg& item, int32_t count);

    Ref<Grid> grid;
    Ref<SceneObject> item; // from which the cells are made
    std::vector<Ref<SceneObject>> cells;
    Ref<SceneObject> coinContent;
    Ref<Label> glodLabel;
    Ref<Label> towerCoinLabel;
};
