#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace CONFIG_mainmsg
{
struct NoticeCfg;
}

/// Promotions: pictures that lead to activities and features. Those that are live for the player come one after another
/// when he reaches the main screen, once in each game. Two of them stand behind buttons of the main screen instead.
class UINoticeLogic
{
public:
    /// When promotions are shown.
    enum class NoticeType : int32_t
    {
        Login,
        Activity,
    };
    /// As the table names it; 0 for any other.
    static int32_t NoticeTypeToInt(NoticeType type);

    /// Once: listens to logins.
    static void Init();

    /// After the last promotion come the announcements; at once when there is none.
    static void ShowActiWhenFirstTimeIntoMainCity();
    static void ShowActi(const std::vector<std::shared_ptr<const CONFIG_mainmsg::NoticeCfg>>& notices);
    /// Whether the player has seen them in this game.
    static void SetIsFirstShow(bool isShown);

    // The main screen's buttons: whether they are there, and where they lead.
    static bool ActiveEveryCharge();
    static bool ActiveChargeReward();
    static void ShowEveryChargeActi();
    static void ShowChargeRewardActi();
};
