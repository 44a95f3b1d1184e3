#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct FortuneCatItem;

/// What another player has won.
struct FortuneCatMsgData
{
    std::string name;
    int32_t num = 0;
};

/// What the cat's window shows beside the server's records.
struct FortuneCatViewData
{
    int32_t aRandomNum = 0;   // the latest win
    bool isLottering = false; // it is being rolled
    std::vector<FortuneCatMsgData> msgs;

    /// The present activity, or none.
    static std::shared_ptr<const FortuneCatItem> SynItem();
    /// A digit of the latest win; place 0 has the units.
    int32_t GetNumAtSpecifyDigitPlace(int32_t place) const;
};

/// The fortune cat: the player stakes gold, and the server decides how much comes back.
class FortuneCatLogic
{
public:
    /// Tells the player when it isn't the time for it.
    static void ShowView();
    static bool IsOpening();

    // --- for the window

    static FortuneCatViewData& GetViewData();
    /// Draws the window anew.
    static void FireData();
    /// Stakes gold, if the player may and can.
    static void OnLotteryBtnClick();
    /// The reels stand: hands over the win.
    static void OnLotteryEnd();
    /// Asks what others have won.
    static void ReqLotteryMsg();
};
