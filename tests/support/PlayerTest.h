#pragma once

#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "support/ViewTest.h"
#include "ui/UIBaseView.h"

#include <string>
#include <vector>

/// Stands in for pop-ups of other features that the player's records open.
class News : public UIBaseView
{
    COMPONENT(News, UIBaseView)

public:
    using Data = int32_t;
    int32_t value = 0;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void InitData(const ViewData& data) override { value = Read<Data>(data); }
};

/// The client with its real content, logged in, and the server's sync records in the test's hand.
class PlayerTest : public ViewTest
{
protected:
    PlayerTest();
    ~PlayerTest() override;

    struct Record
    {
        int32_t type;
        std::string json;
        int32_t version = 1;
        int32_t operation = DataSyn::UPDATE_SINGLE;
    };
    static void Sync(const std::vector<Record>& records);
    /// The base record of a role.
    static Record Base(const std::string& id, int32_t model, int32_t level, int32_t star = 1);
    /// His fighting power.
    static Record Power(const std::string& id, int32_t fighting);
    /// Equipment that he wears, named by role and place.
    static Record Worn(const std::string& id, int32_t slot, int32_t model, int32_t level = 1, int32_t exp = 0);
    /// A stack in the bag, named by its item.
    static Record Stack(int32_t model, int32_t count);

    /// With the privileges of VIP 10, or of another level.
    static void Login();
    static void SetPrivileges(int32_t vip);
    /// He has seen which features opened: no news of them lie over his main screen.
    static void KnowFeatures();
    static void Logout();

    /// How many of an item he has.
    static int32_t Owned(int32_t item) { return GameData::Instance().GetItemCountByModelId(item); }
    static tagPlayerData& Player() { return *GameData::MainRole(); }
    /// What the player is told next: "73:5" for the level-up from 5, and empty when there is nothing.
    static std::string NextNews();
};
