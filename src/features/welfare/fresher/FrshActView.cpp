#include "welfare/fresher/FrshActView.h"

#include "core/AssetManager.h"
#include "engine/anim/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "hero/models/ModelCreater.h"
#include "items/rewards/RewardCells.h"
#include "navigation/RedPointManager.h"
#include "net/DataSynHelper.h"
#include "tables/fashion/FashionTables.h"
#include "ui/GameUtil.h"
#include "ui/UIEffectToWidget.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "util/CodeText.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"
#include "welfare/fresher/FrshActLoigc.h"
#include "welfare/fresher/PartFrshActItem.h"

#include <algorithm>
#include <fmt/format.h>

using engine::ButtonState;
using engine::SceneObject;

COMPONENT_TYPE(FrshActView) {}

namespace
{

constexpr int32_t TabCount = static_cast<int32_t>(EFrshActTabType::none);
constexpr int32_t KindCount = 3; // at most in a tab
constexpr const char* CountDown = "countdown";
constexpr const char* ActionEnd = "end of the action";

std::string TabButton(int32_t tab)
{
    return "offset/BigType/Button" + std::to_string(tab + 1);
}

std::string KindButton(int32_t place)
{
    return "offset/SmallType/Button" + std::to_string(place + 1);
}

void ShowChosen(SceneObject& button, const std::string& label, const std::string& sprite, bool isChosen)
{
    constexpr engine::Color LightColor{0.615f, 0.3f, 0};
    UIUtility::Find<engine::Button>(button, "")
        ->SetSprite(ButtonState::Normal, sprite + (isChosen ? "Light" : "Normal"));
    UIUtility::Find<engine::Label>(button, label)->SetColor(isChosen ? LightColor : engine::Color::White());
}

} // namespace

void FrshActView::OnBindViewElements()
{
    OnClick("offset/CloseBtn", [this] { Close(); });
    for (int32_t tab = 0; tab < TabCount; ++tab)
    {
        OnClick(TabButton(tab),
                [tab] { FrshActLoigc::Instance().largeToggleOnChange(static_cast<EFrshActTabType>(tab)); });
    }
    OnClick("offset/Button2", [] { FrshActLoigc::Instance().BtnFinalRewardClick(); });
    OnClick("offset/FinalReward/BtnIntroduce", FrshActLoigc::BtnIntroduceClick);
    OnClick("offset/FinalReward/BtnReceive", FrshActLoigc::BtnAchieveClick);
    Find<ListView>("offset/ListView")->Init(*this);

    engine::EventListener& touches = engine::EventListener::Get(*Find("offset/FinalReward/ModelTexture"));
    touches.onClick = [this](SceneObject&) { PlayAction(); };
    touches.onDrag = [this](SceneObject&, engine::Vec2 movement)
    {
        constexpr float Degrees = 10;
        if (m_model)
        {
            m_model->SetLocalAngles(m_model->LocalAngles() + engine::Vec3(0, movement.x < 0 ? Degrees : -Degrees, 0));
        }
    };
    RedPointManager::Instance().AddRedPointEvent(RedPointType::HOME_WINDOW_OPEN_GIGT, this,
                                                 [this](const RedPointNode& node) { SetRedPointState(node); });
}

void FrshActView::OnShowView()
{
    FrshActLoigc::Instance().largeToggleOnChange(EFrshActTabType::Level); // also when he comes from another screen
    Refresh();
    SetTickTxt();
    CallRepeatedly(CountDown, 1, 1, [this] { SetTickTxt(); });
    untilHidden += DataSynHelper::WhenSynced<FrshActDataHolder>([this] { Refresh(); });
}

void FrshActView::OnHideView()
{
    CancelCalls(CountDown);
    m_modelId = 0;
}

void FrshActView::SetTickTxt()
{
    const int64_t left = FrshActDataHolder::Instance().FrshActEndTime() - TimeUtil::GetServerTime();
    auto* const label = Find<Label>("offset/Time/Label1");
    if (left < 0)
    {
        CancelCalls(CountDown);
        label->SetText(Text(TextKey::EventIsOver));
        label->SetColor({1, 0, 0});
        return;
    }
    const auto part = [left](int64_t unit, int64_t most) { return left / unit % most; };
    label->SetText(fmt::format("{}{}{:02}{}{:02}{}{:02}{}", left / TimeUtil::ONE_DAY_MILLIS, Text(TextKey::Days),
                               part(TimeUtil::ONE_HOUR_MILLIS, 24), Text(TextKey::Hours),
                               part(TimeUtil::ONE_MINUTE_MILLIS, 60), Text(TextKey::Minutes),
                               part(TimeUtil::ONE_SECOND_MILLIS, 60), Text(TextKey::Seconds)));
}

void FrshActView::SetRedPointState(const RedPointNode& node)
{
    m_redPoints.clear();
    for (const std::string& id : node.GetNodeIdList())
    {
        const auto goal = node.IsShowWithId(id) ? FrshActCfgHelper::Instance().GetCfg(id) : nullptr;
        if (goal)
        {
            m_redPoints.emplace(goal->tabType, goal->activityType);
        }
    }
    RefreshTabs();
    RefreshKinds();
}

// --- tabs, and the kinds of goals in one

void FrshActView::Refresh()
{
    const bool isFinal = FrshActLoigc::Instance().blnShowFinalReward();
    Find("offset/ListView")->SetActive(!isFinal);
    Find("offset/FinalReward")->SetActive(isFinal);
    RefreshTabs();
    RefreshKinds();
    if (isFinal)
    {
        return RefreshFinalReward();
    }
    m_modelId = 0; // each visit sees the suit shown off
    RefreshList();
}

void FrshActView::RefreshTabs() const
{
    const auto tabs = FrshActDataMgr::GetActsIsOpen();
    const auto hasRedPoint = [this](EFrshActTabType tab)
    { return std::ranges::any_of(m_redPoints, [tab](const auto& kind) { return kind.first == tab; }); };
    for (int32_t i = 0; i < TabCount; ++i)
    {
        const auto tab = static_cast<EFrshActTabType>(i);
        const auto info = tabs.find(tab);
        SceneObject* const button = Find(TabButton(i));
        button->SetActive(info != tabs.end());
        UIUtility::Find(*button, "Suo")->SetActive(info != tabs.end() && !info->second.isOpen);
        UIUtility::Find(*button, "HotPoint")->SetActive(hasRedPoint(tab));
        ShowChosen(*button, "Back", "FrshActLeft", tab == FrshActLoigc::Instance().tabType());
    }
    Find("offset/Button2/HotPoint")->SetActive(hasRedPoint(EFrshActTabType::none));
}

void FrshActView::RefreshKinds() const
{
    const FrshActLoigc& logic = FrshActLoigc::Instance();
    const EFrshActTabType tab = logic.tabType();
    const auto kinds =
        logic.blnShowFinalReward() ? std::map<eActivityType, std::string>() : FrshActDataMgr::GetActivityTypeByTab(tab);
    auto kind = kinds.begin();
    for (int32_t i = 0; i < KindCount; ++i)
    {
        SceneObject* const button = Find(KindButton(i));
        button->SetActive(kind != kinds.end());
        if (kind != kinds.end())
        {
            UIUtility::SetText(*button, "Label", kind->second);
            UIUtility::Find(*button, "HotPoint")->SetActive(m_redPoints.contains({tab, kind->first}));
            UIUtility::SetClick(*button, "",
                                [type = kind->first] { FrshActLoigc::Instance().littleToggleOnChange(type); });
            ShowChosen(*button, "Label", "FrshActTop", kind->first == logic.actType());
            ++kind;
        }
    }
}

// --- the goals

void FrshActView::RefreshList()
{
    const FrshActLoigc& logic = FrshActLoigc::Instance();
    const std::pair kind(logic.tabType(), logic.actType());
    m_goals = logic.list();
    Find<ListView>("offset/ListView")->Refresh(std::exchange(m_shownKind, kind) != kind);
}

std::shared_ptr<Cell> FrshActView::CellForRow(ListView& list, int32_t row)
{
    auto cell = list.GetCell("Part_FrshActItem",
                             [] { return UIPoolManager::Instance().GetUITemplate(PartFrshActItem::Path, Id); });
    if (cell)
    {
        cell->Content()->SetName("Goal_" + std::to_string(m_goals[row]->cfgId));
        cell->Content()->GetOrAdd<PartFrshActItem>()->SetData(*m_goals[row]);
    }
    return cell;
}

// --- the final reward

void FrshActView::RefreshFinalReward()
{
    const FrshActFinalReward reward = FrshActDataMgr::frshActFinalReward();
    Find<ProgressBar>("offset/FinalReward/Progress")->SetValue(reward.progressValue);
    constexpr int32_t Lights = 10;
    for (int32_t i = 0; i < Lights; ++i)
    {
        Find("offset/FinalReward/Progress/Light/Light" + std::to_string(i))
            ->SetActive((i + 1) * 100 / Lights < reward.percent);
    }
    ShowNextStage(reward);
    BindModel(FrshActDataHolder::Instance().FrshActModelId());
}

void FrshActView::ShowNextStage(const FrshActFinalReward& reward) const
{
    RewardCells::Show(*Find("offset/FinalReward/Table"), reward.curCanRewardList, Id, 0.8f);
    const std::string progress =
        reward.achieveProgress.empty() ? Text(TextKey::AllRewardsAreTaken) : reward.achieveProgress;
    Find<Label>("offset/FinalReward/ProgressReward/ProgressNum")
        ->SetText(reward.canReceive ? "[00ff00]" + progress + "[-]" : progress);
    GameUtil::GrayBtn(Find<Button>("offset/FinalReward/BtnReceive"), !reward.canReceive);
    Find("offset/FinalReward/BtnReceive/fx_ui_anniu_huang")->SetActive(reward.canReceive);
}

void FrshActView::BindModel(int32_t modelId)
{
    if (m_model && m_modelId == modelId)
    {
        return;
    }
    if (m_model)
    {
        m_model->Destroy();
    }
    m_modelId = modelId;
    m_model = AssetManager::LoadRes<SceneObject>(ModelCreater::PathOf(modelId));
    if (!m_model)
    {
        return;
    }
    m_model->SetParent(Find("offset/FinalReward/ModelTexture"), engine::Attach::KeepLocal);
    m_model->SetLocalPosition({-10, -230, 1000});
    m_model->SetLocalAngles({0, 180, 0});
    m_model->SetLocalScale(engine::Vec3(200));
    m_model->SetLayerOfSubtree(engine::Layer::UI);
    m_model->GetOrAdd<UIEffectToWidget>()->parentWidget = Find<Picture>("offset/FinalReward/Bg");
    PlayAction();
}

/// What the suit's wearers do when they show it.
void FrshActView::PlayAction()
{
    const auto look = CONFIG_fashion::FashionResCfg::getSuitCfgByModelId(m_modelId);
    const auto suit = look ? CONFIG_fashion::FashionCommonCfg::GetByKey(look->fashionID) : nullptr;
    auto* const animator = m_model ? m_model->Get<engine::Animator>() : nullptr;
    if (!suit || !animator)
    {
        return;
    }
    animator->Play(suit->actionName);
    const auto clips = animator->Clips();
    const auto clip = std::ranges::find(clips, suit->actionName, &engine::AnimationClip::name);
    CancelCalls(ActionEnd);
    CallLater(
        clip == clips.end() ? 0 : clip->length,
        [model = m_model]
        {
            if (model)
            {
                model->Get<engine::Animator>()->Play("idle");
            }
        },
        ActionEnd);
}
