/*
 * Carries what the parts of the weapon screen share: the chosen weapon, the models by panel, and
 * the sequence that celebrates a success. ShowSelectMagicView must come first, as it finds m_Root,
 * on which the drawing helpers and HideView depend. A request wraps its answer in IfOpen, which
 * may lead to PlaySuccess; the routine then runs at UIManager and reaches the part through a weak
 * pointer. EndSuccess cuts it short, and its finish is then not called.
 */
#include "magic/MagicBaseView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"
#include "magic/MagicMainLogic.h"
#include "magic/MagicUtil.h"
#include "playerdata/tagItemData.h"
#include "tables/items/ItemCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "ui/UIUtility.h"

#include <algorithm>
#include <utility>

using engine::Picture;
using engine::SceneObject;
using engine::TweenPosition;

void MagicBaseView::ShowSelectMagicView(SceneObject& root, const std::string& magicId, SuccessAction action)
{
    // Another weapon ends the running success while m_CurMagicID is still the old one; a redraw of
    // the same weapon lets it play on.
    if (magicId != m_CurMagicID)
    {
        EndSuccess();
    }
    m_CurMagicID = magicId;
    m_SuccessAction = std::move(action);
    if (!m_Root)
    {
        m_Root = UIUtility::Find(root, m_Child);
        BindElements();
    }
    const bool isThere = MagicUtil::RowOf(Current()) != nullptr; // the player may have nothing yet
    m_Root->SetActive(isThere);
    if (isThere)
    {
        ShowView();
    }
}

void MagicBaseView::HideView()
{
    // Must be asked before EndSuccess, which stops the routine that it asks about.
    if (IsPlayingSuccess())
    {
        // The list on the left has waited for the end: the redraw that is under way takes it in, where it stands.
        MagicMainLogic::Instance().SetOnlyUpdateRightView(false);
        MagicMainLogic::Instance().SetResetLeftScroll(false);
    }
    EndSuccess();
    m_Root->SetActive(false);
    DestroyView();
}

void MagicBaseView::DestroyView()
{
    // The map is emptied along with the models, so the next ShowMagic finds id 0 for its panel and
    // makes the model anew.
    for (const auto& [panel, model] : std::exchange(m_Models, {}))
    {
        if (model.object)
        {
            model.object->Destroy();
        }
    }
}

// --- drawing

template <class T>
T* MagicBaseView::Part(std::string_view path) const
{
    return UIUtility::Find<T>(*m_Root, path);
}
// The template's body is in this source file, so derived parts elsewhere can link only with the
// types instantiated here. A further type needs its own line.
template SceneObject* MagicBaseView::Part(std::string_view) const;
template engine::Grid* MagicBaseView::Part(std::string_view) const;
template engine::Label* MagicBaseView::Part(std::string_view) const;
template engine::Sprite* MagicBaseView::Part(std::string_view) const;
template engine::Widget* MagicBaseView::Part(std::string_view) const;
template Picture* MagicBaseView::Part(std::string_view) const;

void MagicBaseView::SetText(std::string_view path, const std::string& text) const
{
    Part<engine::Label>(path)->SetText(text);
}

void MagicBaseView::SetActive(std::initializer_list<const char*> parts, bool isActive) const
{
    for (const char* part : parts)
    {
        Part(part)->SetActive(isActive);
    }
}

void MagicBaseView::OnClick(std::string_view path, std::function<void()> onClick) const
{
    UIUtility::SetClick(*m_Root, path, std::move(onClick));
}

std::shared_ptr<tagItemData> MagicBaseView::Current() const
{
    return MagicUtil::GetMagicByID(m_CurMagicID);
}

void MagicBaseView::ShowMagic(const std::string& panel, const std::string& background, const MagicCfg& row)
{
    constexpr int32_t Depth = 1000;
    SetText(panel + "/Name", row.name);
    Part<engine::Sprite>(panel + "/Grade")->SetSpriteName(row.qualityName);
    Model& model = m_Models[panel];
    // A redraw with the same model id keeps the object and renews only name and grade. A new panel
    // starts with id 0.
    if (model.id != row.modleId)
    {
        model.id = row.modleId;
        model.object = MagicUtil::AddMagicModel(Part<engine::Widget>(background), row.modleId,
                                                *Part(panel + "/Pic/Model"), false, Depth);
    }
}

void MagicBaseView::ShowPrice(const std::string& panel, const TagItemInfo& cost) const
{
    // Having exactly the price is enough: 500 held for 500 gives the first colour, 499 the red
    // one.
    const bool isEnough = MagicUtil::GetCostCountOwner(cost.itemID) >= cost.itemNum;
    SetText(panel + "/number", (isEnough ? "[FFBB00]" : "[FF0000]") + std::to_string(cost.itemNum));
    GameUtil::LoadItemIcon(Part<Picture>(panel + "/icon"), std::to_string(cost.itemID));
}

// --- successes

std::function<void()> MagicBaseView::IfOpen(std::function<void()> action)
{
    // The weak pointer lets the part die before the reply, and the lock keeps it alive while the
    // action runs, as actions hold a bare this. If the part is gone or hidden, or shows another
    // weapon, the whole screen is redrawn instead.
    return [part = weak_from_this(), weapon = m_CurMagicID, action = std::move(action)]
    {
        const auto self = part.lock();
        if (self && self->m_CurMagicID == weapon && self->m_Root && self->m_Root->IsActiveInHierarchy())
        {
            action();
        }
        else
        {
            MagicMainLogic::Instance().UpdateView();
        }
    };
}

MagicBaseView::Step MagicBaseView::Flight(const std::vector<SceneObject*>& objects)
{
    Step step;
    std::vector<engine::Ref<TweenPosition>> tweens;
    for (SceneObject* const object : objects)
    {
        tweens.emplace_back(UIUtility::Find<TweenPosition>(*object, ""));
        // The step lasts as long as its slowest tween: 0.5 and 0.8 seconds give 0.8.
        step.seconds = std::max(step.seconds, tweens.back()->duration);
    }
    step.show = [tweens = std::move(tweens)]
    {
        for (const auto& tween : tweens)
        {
            if (tween)
            {
                tween->Owner()->SetActive(true);
                tween->ResetToStart();
                tween->PlayForward();
            }
        }
    };
    return step;
}

void MagicBaseView::PlaySuccess(std::vector<Step> steps, std::function<void()> finish)
{
    MagicMainLogic::Instance().ShowViewMask();
    m_Success = UIManager::Instance().StartRoutine(Play(weak_from_this(), std::move(steps), std::move(finish)));
}

void MagicBaseView::EndSuccess()
{
    if (m_Success.IsRunning())
    {
        m_Success.Stop();
        HideEffects();
    }
}

// The parameters are taken by value because the coroutine outlives the call; references could
// dangle after the first wait. The part is locked anew for each step and never across a wait, so
// the routine doesn't keep it alive.
engine::Routine MagicBaseView::Play(std::weak_ptr<MagicBaseView> part, std::vector<Step> steps,
                                    std::function<void()> finish)
{
    for (const Step& step : steps)
    {
        if (const auto self = part.lock())
        {
            step.show();
        }
        co_await engine::Seconds(step.seconds);
    }
    if (const auto self = part.lock())
    {
        // Cleared before finish, which asks for a redraw: by then the part must no longer count as
        // playing, or EndSuccess could stop the routine from within itself.
        self->m_Success = {};
        self->HideEffects();
        finish();
    }
}
