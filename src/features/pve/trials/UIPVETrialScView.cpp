/*
 * Shows two trial cards and a wheel of difficulty cards. ShowInfo only stores the records;
 * ChangeCard then fills the window from one of them and sets the wheel at once, while
 * setSelectItem turns it by one step. Difficulties count from 1 and cardItemList from 0, so card 0
 * is difficulty 1. During a turn selectItem still names the old front card; it changes when the
 * turn ends, and depth and alpha follow it.
 */
#include "pve/trials/UIPVETrialScView.h"

#include "engine/scene/Collider.h"
#include "engine/ui/Label.h"
#include "engine/ui/Tween.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "pve/trials/PVETrialScLogic.h"
#include "pve/trials/PveCardItem.h"
#include "ui/GameUtil.h"

#include <algorithm>

using engine::BoxCollider;
using engine::Vec3;

COMPONENT_TYPE(UIPVETrialScView) {}

void UIPVETrialScView::OnBindViewElements()
{
    BindList(PVETrialScLogic::OnitemClick, PVETrialScLogic::OnBtnClick);
    for (const char* path : {"offset/KunLunXu", "offset/PengLaiDao"})
    {
        m_Cards.emplace_back(Find(path));
        UIUtility::SetSceneObjectClickEvent(Find(path), PVETrialScLogic::OnBtnClick);
    }
    // The places as laid out, read before a turn moves any card. InitPosition deals them out again
    // from here.
    for (const auto& card : cardItemList)
    {
        normalPositionList.push_back(card->Owner()->LocalPosition());
    }
}

void UIPVETrialScView::OnShowView()
{
    // A turn cut short before its end hasn't changed selectItem, so the wheel comes back with the
    // former card in front.
    InitPosition(selectItem);
}

// --- both trials

std::optional<size_t> UIPVETrialScView::CardOfTrial(const SceneObject& object) const
{
    const auto card = std::ranges::find(m_Cards, &object, &Ref<SceneObject>::Get);
    return card == m_Cards.end() ? std::nullopt : std::optional<size_t>(card - m_Cards.begin());
}

TrialRecord UIPVETrialScView::RecordOn(size_t card) const
{
    return card < m_ListTrialData.size() ? m_ListTrialData[card] : nullptr;
}

void UIPVETrialScView::ShowInfo(const TrialRecords& records)
{
    if (!records.empty())
    {
        m_ListTrialData = records;
    }
}

void UIPVETrialScView::ChangeCard(size_t card, int32_t difficulty)
{
    const TrialRecord record = RecordOn(card);
    if (!record || !ShowTrial(record))
    {
        return;
    }
    InitPosition(difficulty);
    Find<Label>("offset/LabelTime")->SetText(Shown().timeDes);
    for (size_t i = 0; i < m_Cards.size(); ++i)
    {
        SceneObject& object = *m_Cards[i];
        const TrialRecord own = RecordOn(i);
        // A negative passstar greys the trial's card. A card without a record is drawn ungreyed.
        const bool isClosed = own && own->passstar() < 0;
        UIUtility::Find(object, "XuanZhong")->SetActive(i == card);
        GameUtil::GrayTexOrSprite(UIUtility::Find(object, "Background"), isClosed);
        GameUtil::GrayTexOrSprite(UIUtility::Find(object, "Back"), isClosed);
    }
}

// --- the wheel

void UIPVETrialScView::InitPosition(int32_t difficulty)
{
    selectItem = difficulty;
    const size_t count = cardItemList.size();
    for (size_t place = 0; place < count; ++place)
    {
        // Place 0 is the front. With five cards and difficulty 3, places 0 to 4 get cards 2, 3, 4,
        // 0 and 1.
        SceneObject& card = *cardItemList[(difficulty - 1 + place) % count]->Owner();
        if (auto* const turn = card.Get<TweenPosition>())
        {
            turn->SetEnabled(false); // it was still turning
        }
        // MoveTo leaves this to the tween's end, so a card stopped midway needs it here to be
        // clickable again.
        card.Get<BoxCollider>()->SetEnabled(true);
        card.SetLocalPosition(normalPositionList[place]);
    }
    setDepth();
}

void UIPVETrialScView::setSelectItem(int32_t difficulty)
{
    const auto count = static_cast<int32_t>(cardItemList.size());
    // Steps round the wheel; adding count keeps the result from going negative. Of five, 5 to 1
    // gives (1 - 5 + 5) % 5 = 1 and 1 to 5 gives 4, both neighbours, but 1 to 3 gives 2 and is
    // refused.
    const int32_t way = (difficulty - selectItem + count) % count;
    if (way != 1 && way != count - 1)
    {
        return;
    }
    std::vector<Vec3> places;
    for (const auto& card : cardItemList)
    {
        places.push_back(card->Owner()->LocalPosition());
    }
    for (size_t i = 0; i < places.size(); ++i)
    {
        // With way 1 each card goes where the one before it stood; with way 4 of five, where the
        // one after it stood. Either way the chosen card lands in front.
        MoveTo(i, places[(i + places.size() - way) % places.size()], difficulty);
    }
}

void UIPVETrialScView::MoveTo(size_t item, Vec3 place, int32_t difficulty)
{
    constexpr float Duration = 0.3f; // seconds

    SceneObject& card = *cardItemList[item]->Owner();
    auto* const collider = card.Get<BoxCollider>();
    collider->SetEnabled(false);
    TweenPosition::Begin(card, Duration, place)
        ->onFinished.Set(
            [this, collider, difficulty]
            {
                collider->SetEnabled(true);
                selectItem = difficulty;
                setDepth();
            });
}

void UIPVETrialScView::setDepth()
{
    constexpr int32_t Front = 5000;
    constexpr int32_t Neighbour = 4000;
    constexpr int32_t Back = 3000;

    const size_t count = cardItemList.size();
    for (size_t i = 0; i < count; ++i)
    {
        // Distance from the front card. With selectItem 2 of five, card 1 gives 0, cards 2 and 0
        // give 1 and 4, and cards 3 and 4 fall to the back.
        const size_t way = (i + 1 + count - selectItem) % count;
        // The cast is unchecked, so this view's list may hold nothing but PveCardItem.
        auto& card = static_cast<PveCardItem&>(*cardItemList[i]);
        card.SetAlpha(way == 0 ? 1 : 0.5f);
        card.SetDepth(way == 0 ? Front : way == 1 || way == count - 1 ? Neighbour : Back);
    }
}
