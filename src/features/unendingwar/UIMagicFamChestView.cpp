/*
 * Shows both kinds of chests and turns an opened lid into a request to the server. A
 * MagicFamChestItem keeps the count and price of its kind and reports clicks to the logic, which
 * answers with ShowOpenEffent once the money is there. That notes the number in the chest's
 * opening field and starts the lid; OnUpdate waits for the lid's end, and after a short delay
 * ActiveBoxAction sends the number and clears it. Until then a nonzero opening keeps that kind
 * busy, while the other can start on its own.
 */
#include "unendingwar/UIMagicFamChestView.h"

#include "engine/anim/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "unendingwar/NetMsg_UnendingWar.h"
#include "unendingwar/UIMagicFamChestLogic.h"
#include "util/CodeText.h"

#include <algorithm>
#include <utility>

COMPONENT_TYPE(MagicFamChestItem) {}
COMPONENT_TYPE(UIMagicFamChestView) {}

static constexpr const char* LidOpens = "di"; // the animator's state

// --- one kind

void MagicFamChestItem::Bind(int32_t boxId)
{
    m_boxId = boxId;
    // The handlers read count and price when clicked, so Bind is needed once and updateShow can
    // change the numbers later.
    UIUtility::SetClick(*Owner(), "State_one/Btn_Open", [this] { OpenOne(); });
    UIUtility::SetClick(*Owner(), "State_two/Btn_Open", [this] { OpenOne(); });
    UIUtility::SetClick(*Owner(), "State_two/Btn_OpenMany", [this] { OpenMore(); });
}

void MagicFamChestItem::updateShow(int32_t num, int32_t price, bool isSweep)
{
    // Kept for the buttons, which pass on the numbers that were last shown.
    m_boxNum = num;
    m_price = price;
    engine::SceneObject& chest = *Owner();
    const auto print = [&chest](const char* path, const std::string& text) { UIUtility::SetText(chest, path, text); };
    UIUtility::Find(chest, "State_one")->SetActive(!isSweep);
    UIUtility::Find(chest, "State_two")->SetActive(isSweep);
    print("State_one/Spend/number", std::to_string(price));
    print("State_one/Btn_Open/Label", Text(num != 0 ? TextKey::OpenChest : TextKey::ChestsAreOpened));
    print("State_two/Spend/number", std::to_string(price));
    // Three chests at 200 show 600. With none left the price of one is shown instead of 0, and the
    // 64-bit product can't overflow.
    print("State_two/SpendMany/number", std::to_string(int64_t{price} * std::max(num, 1)));
    print("State_two/Spare", Text(TextKey::ChestsLeft) + std::to_string(num));
    print("State_two/Btn_OpenMany/Label", Text(TextKey::OpenAllChests));
    UIUtility::Find(chest, "di/fx_baoxiang_loop")->SetActive(num != 0);
    for (const char* const button : {"State_one/Btn_Open", "State_two/Btn_Open", "State_two/Btn_OpenMany"})
    {
        // Buttons of the hidden state are set too, so both states always agree with the count.
        GameUtil::DisableButton(UIUtility::Find<engine::Button>(chest, button), num == 0);
    }
}

void MagicFamChestItem::OpenOne() const
{
    m_boxId == UIMagicFamChestLogic::SeniorBoxId ? UIMagicFamChestLogic::SeniorBoxOpenOne(m_boxId, m_price)
                                                 : UIMagicFamChestLogic::OridinaryBoxOpenOne(m_boxId, m_price);
}

void MagicFamChestItem::OpenMore() const
{
    m_boxId == UIMagicFamChestLogic::SeniorBoxId
        ? UIMagicFamChestLogic::SeniorBoxOpenMore(m_boxId, m_boxNum, m_price)
        : UIMagicFamChestLogic::OridinaryBoxOpenMore(m_boxId, m_boxNum, m_price);
}

// --- both

void UIMagicFamChestView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().colliderMode = UIViewColliderMode::WithBg;
    Property().showMode = UIViewShowMode::DoNothing;
    // The collider's event does nothing here, so leaving goes through the close button, where Hide
    // can ask first.
    Property().colliderEvent = [] {};
}

void UIMagicFamChestView::OnBindViewElements()
{
    OnClick("offset/CloseBtn", UIMagicFamChestLogic::Hide);
    const auto find = [this](const std::string& path, int32_t boxId)
    {
        // The parts are found once and kept, so that OnUpdate needn't search by path in each
        // frame.
        Chest chest{.boxId = boxId,
                    .item = Find(path)->GetOrAdd<MagicFamChestItem>(),
                    .lid = Find<engine::Animator>(path + "/di"),
                    .endEffect = Find(path + "/di/fx_baoxiang_end")};
        chest.item->Bind(boxId);
        return chest;
    };
    // The order matters: UpdateView takes index 0 for the ordinary kind and index 1 for the senior
    // one.
    m_chests = {find("offset/Ordinary", UIMagicFamChestLogic::OrdinaryBoxId),
                find("offset/Senior", UIMagicFamChestLogic::SeniorBoxId)};
}

void UIMagicFamChestView::OnShowView()
{
    UpdateView();
}

void UIMagicFamChestView::UpdateView() const
{
    const UIMagicFamChestViewData data = UIMagicFamChestLogic::GetCurrentViewData();
    Find<Label>("offset/Label")
        ->SetText(Text(data.OpenTypeSweep ? TextKey::ChestsFromSweep : TextKey::ChestsFromFights));
    m_chests[0].item->updateShow(data.OrdinaryNum, data.OrdinaryCost, data.OpenTypeSweep);
    m_chests[1].item->updateShow(data.SeniorNum, data.SeniorCost, data.OpenTypeSweep);
}

void UIMagicFamChestView::ShowOpenEffent(int32_t boxId, int32_t num)
{
    const auto chest = std::ranges::find(m_chests, boxId, &Chest::boxId);
    if (chest != m_chests.end() && chest->opening == 0) // an open lid stands for what was asked for first
    {
        // The number has to be noted for OnUpdate to watch this lid, since it passes over chests
        // whose opening is 0.
        UIMagicFamChestLogic::SetViewOpenData(boxId, num);
        // The animator was switched off at the end of the last opening, or when the view was
        // hidden, and has to run again before it can play.
        chest->lid->SetEnabled(true);
        chest->lid->Play(LidOpens);
    }
}

void UIMagicFamChestView::SetBoxOpenData(int32_t boxId, int32_t num)
{
    const auto chest = std::ranges::find(m_chests, boxId, &Chest::boxId);
    if (chest != m_chests.end())
    {
        chest->opening = num;
    }
}

void UIMagicFamChestView::OnUpdate()
{
    constexpr float UntilRequest = 0.3f; // seconds

    for (Chest& chest : m_chests)
    {
        // A disabled lid with a nonzero opening is already waiting out the delay. Without the
        // second condition each frame of that wait would schedule another call.
        const bool isMoving = chest.opening > 0 && chest.lid->IsEnabled(); // it rests until the request leaves
        const engine::AnimatorState state = isMoving ? chest.lid->Current() : engine::AnimatorState();
        // The normalized time passes 1 when the state has played through once. The name check
        // keeps the time of a different state from counting as the lid's end.
        if (state.Is(LidOpens) && state.normalizedTime > 1)
        {
            chest.lid->SetEnabled(false);
            chest.endEffect->SetActive(true);
            // The captured reference stays valid because the chests live in a fixed array of the
            // view, and OnHideView cancels calls that are still waiting.
            CallLater(UntilRequest, [&chest] { ActiveBoxAction(chest); });
        }
    }
}

void UIMagicFamChestView::ActiveBoxAction(Chest& chest)
{
    chest.endEffect->SetActive(false);
    // Reading and clearing in one step sends the number once and frees this kind for the next
    // opening.
    NetMsg_UnendingWar::OpenBoxRequest(chest.boxId, std::exchange(chest.opening, 0));
}

/// What hasn't been asked for by now stays closed.
void UIMagicFamChestView::OnHideView()
{
    // Cancelled before the counts are cleared; a call left waiting would later ask the server for
    // 0 chests.
    CancelAllCalls();
    for (Chest& chest : m_chests)
    {
        chest.opening = 0;
        chest.lid->SetEnabled(false);
        chest.endEffect->SetActive(false);
    }
}
