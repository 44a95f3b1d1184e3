#pragma once

/// The gifts for time on line: their window, and the claim of the current one.
class ActivityOnlineGiftLogic
{
public:
    static void Show();
    static void CloseView();
    /// Shows the records as they are now, if the window is open.
    static void UpdateView();

    /// Claims the current gift and shows what is in it. Only when it can be taken.
    static void SetGainRewardReq();
    /// The window's button: claims the gift, or closes the window while there is nothing to claim.
    static void OnBtnGainClick();
};
