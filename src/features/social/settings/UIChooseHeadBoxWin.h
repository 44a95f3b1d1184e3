#pragma once

#include "tables/setting/HeadCfgHelper.h"
#include "ui/UIBaseView.h"

#include <functional>
#include <string>
#include <vector>

/// All frames for the portrait. A tap chooses one that the player owns; of the others it tells how he gets them.
class UIChooseHeadBoxWin : public UIBaseView
{
    COMPONENT(UIChooseHeadBoxWin, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIChooseHeadBoxWin;

    static UIChooseHeadBoxWin* Show();

private:
    using Choice = std::function<void(const CONFIG_setting::headBoxCfg&)>;

    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;

    static void Fill(Grid* grid, const std::vector<std::string>& ids, bool isLocked, const Choice& onClick);

    Ref<Table> m_UIMainTable;
    Ref<Grid> m_UIUnlockTable;
    Ref<Grid> m_UILockTable;
    Ref<ScrollView> m_scroll;
};
