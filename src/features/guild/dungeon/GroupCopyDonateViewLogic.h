#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <functional>

/// Gold of members makes the fighters in a level stronger, up to a limit.
class GroupCopyDonateViewLogic : public PSingleton<GroupCopyDonateViewLogic>
{
public:
    /// With the percentage that the level has already. The last call comes after each donation.
    static void ShowView(int32_t currentValue, int32_t levelId, std::function<void()> whenDonated);
    void InitData(int32_t currentValue, int32_t levelId, std::function<void()> whenDonated);

    /// Once or ten times. The player is told why not.
    void DonateAction(int32_t count);
    int32_t CurDonateValue() const { return curDonateValue; }

private:
    int32_t curDonateValue = 0; // counts on by itself while the window is open
    int32_t levelID = 0;
    std::function<void()> callBack;
};
