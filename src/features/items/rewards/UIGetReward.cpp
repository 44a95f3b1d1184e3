/*
 * Shows a pop-up with the icons of a reward text and a button that runs the caller's function.
 * Show opens the view first, so that its elements are bound, then fills it and stores the function
 * for WhenClicked. The icons go back to a common pool before each filling and on hiding.
 */
#include "items/rewards/UIGetReward.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "items/widgets/PartItemIcon.h"
#include "tables/CellParsers.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"

COMPONENT_TYPE(UIGetReward) {}

UIGetReward* UIGetReward::Show(const std::string& rewards, eRewardType type, std::function<void()> getReward,
                               bool bClose)
{
    auto* view = UIManager::Instance().ShowView<UIGetReward>();
    if (view)
    {
        view->Fill(rewards);
        view->Find("Biaoti/Task")->SetActive(type == eRewardType::Task);
        view->Find("Biaoti/GetSuccess")->SetActive(type == eRewardType::GetSuccess);
        view->m_getReward = std::move(getReward);
        view->m_closes = bClose;
    }
    return view;
}

void UIGetReward::HideView()
{
    UIManager::Instance().CloseView<UIGetReward>();
}

void UIGetReward::SetButtonLabel(const std::string& text)
{
    auto* view = UIManager::Instance().GetView<UIGetReward>();
    if (view && !text.empty())
    {
        view->Find<Label>("BtnReward/Label")->SetText(text);
    }
}

void UIGetReward::OnBindViewElements()
{
    grid = Find<Grid>("Grid");
    OnClick("BtnReward", [this] { WhenClicked(); });
}

void UIGetReward::Fill(const std::string& rewards)
{
    GameUtil::DeleteAllChildrenToCommonPool(grid->Owner());
    for (const std::string_view entry : SplitCell(rewards, ','))
    {
        const std::vector<std::string_view> parts = SplitCell(entry, '_');
        // "801001_2,1_500" splits into id 801001 with count 2 and id 1 with count 500. An entry
        // without "_" gets id 0 and is skipped, as is player experience.
        const int32_t id = parts.size() < 2 ? 0 : ParseInt(parts[0]);
        const bool isShown = id != 0 && id != static_cast<int32_t>(eSpecialItemId::PlayerExp);
        if (PartItemIcon* icon = isShown ? PartItemIcon::GetItemIcon(grid->Owner()) : nullptr)
        {
            icon->SetData(id, ParseInt(parts[1]));
            icon->NameActive(true);
        }
    }
    grid->LayOutNow();
}

void UIGetReward::WhenClicked()
{
    // The function may destroy this view, so self is tested before m_closes is read. It is copied
    // because it may call Show, which replaces m_getReward while it runs.
    const Ref<UIGetReward> self(this);
    if (const auto getReward = m_getReward)
    {
        getReward();
    }
    if (self && m_closes)
    {
        Close();
    }
}

void UIGetReward::OnHideView()
{
    GameUtil::DeleteAllChildrenToCommonPool(grid->Owner());
}
