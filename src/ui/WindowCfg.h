#pragma once

#include "tables/ICfgHelper.h"

/// What a window of the older kind (UIMgr) is and shows.
struct WindowCfg
{
    std::string windowName;
    int32_t topBar = 0;
    int32_t slideMenu = 0;
    int32_t isWindow = 0;

    bool isShowTopBar() const { return topBar == 1; }
    bool isShowSlideMenu() const { return slideMenu == 1; }
    /// It fills the screen.
    bool bIsWindow() const { return isWindow == 1; }
};
RECORD_FIELDS(WindowCfg, windowName, topBar, slideMenu, isWindow)

class WindowCfgHelper : public ICfgHelper<WindowCfgHelper, WindowCfg>
{
public:
    void ReLoad() override;
};
