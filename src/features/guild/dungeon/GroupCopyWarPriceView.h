#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <string>
#include <vector>

/// The loot of a chapter, for which the members apply. Each can have one application in a chapter.
class GroupCopyWarPriceViewLogic
{
public:
    static void ShowView(const std::string& chaterID);

    /// An item that the chapter can bring to the guild.
    struct Loot
    {
        int32_t itemID = 0;
        int32_t dropped = 0; // and not handed out yet
        int32_t applicants = 0;
        int32_t place = 0; // the player's among them, from 1 on; 0: he doesn't apply for it
    };
    static std::vector<Loot> LootOf(const std::string& chaterID);

    /// Asks first when the player gives up another application for it.
    static void Apply(const std::string& chaterID, int32_t itemID);
    /// Asks first.
    static void Withdraw(const std::string& chaterID, int32_t itemID);
};

class GroupCopyWarPriceView : public UIBaseView
{
    COMPONENT(GroupCopyWarPriceView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GroupCopyApplyItem;
    using Data = std::string; // the chapter

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override { m_chapter = Read<Data>(data); }
    void OnShowView() override;
    void Refresh() const;

    std::string m_chapter;
};
