/*
 * Runs the strip of passing server messages. addItem puts a message in a waiting list sorted by
 * priority, and playerMsg takes the first one and slides it across. When the slide ends, WhenGone
 * resets the strip and calls playerMsg again, so the list empties itself one message after
 * another.
 */
#include "maincity/UIMainPmd.h"

#include "chat/MainChatLogic.h"
#include "core/AssetManager.h"
#include "engine/ui/Label.h"
#include "engine/ui/Tween.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/MainMsg/MainMsg.pb.h"
#include "social/MainMsgHelper.h"
#include "ui/UIUtility.h"

#include <algorithm>

using engine::SceneObject;

namespace
{

constexpr float YDelta = 195;
constexpr float EdgeX = 500; // of the strip, from its middle
constexpr float PassingSeconds = 15;
constexpr size_t MostWaiting = 10;

/// Higher ones pass first; those of unknown messages are the lowest.
int32_t PriorityOf(const UIMainPmd::Message& message)
{
    const auto row = MainMsgHelper::getPmdCfg(message->id());
    return row ? row->index : 0;
}

} // namespace

UIMainPmd::UIMainPmd(SceneObject* parent, ViewID view)
{
    m_ui = parent ? AssetManager::LoadRes<SceneObject>("Assets/Prefab/UI/MainCity/Main/PART_Pmd.prefab") : nullptr;
    if (!m_ui)
    {
        return;
    }
    UIUtility::AddChildToTarget(parent, m_ui.Get(), view);
    m_infoTxt = UIUtility::Find<engine::Label>(*m_ui, "Scroll View/Label");
    m_infoTxt->Owner()->SetLocalPosition({EdgeX, 0, 0});
    UIUtility::SetClick(*m_ui, "BoxCollider", [this] { OnClickEvent(); });
    setUiActive(false);
}

void UIMainPmd::setUiActive(bool isActive)
{
    m_ui->SetActive(isActive);
    m_ui->SetLocalPosition({0, YDelta, 0});
}

void UIMainPmd::addItem(Message message)
{
    if (!message || !m_infoTxt)
    {
        return;
    }
    // The list is sorted, so the last entry is the least important, and among equals the newest.
    if (m_msgList.size() >= MostWaiting)
    {
        m_msgList.pop_back();
    }
    m_msgList.push_back(std::move(message));
    // Stable, so equals pass in order of arrival: a new 5 added to 5, 3 goes between them.
    std::ranges::stable_sort(m_msgList, std::greater(), PriorityOf);
    playerMsg();
}

void UIMainPmd::playerMsg()
{
    // Called for every new message as well as after each slide; a running one is left to finish.
    if (m_isPlay || m_msgList.empty())
    {
        return;
    }
    m_isPlay = true;
    m_cMsg = m_msgList.front();
    m_msgList.erase(m_msgList.begin());
    setUiActive(true);
    m_infoTxt->SetText(MainMsgHelper::getPmdInfo(*m_cMsg));
    // The text must be set first, as its width decides where the slide ends. A label 300 wide
    // travels from 500 to -800; the time is fixed, so longer texts move faster.
    engine::TweenPosition::Begin(*m_infoTxt->Owner(), PassingSeconds, {-EdgeX - m_infoTxt->Width(), 0, 0})
        ->onFinished.Add([this] { WhenGone(); }, true);
}

void UIMainPmd::WhenGone()
{
    m_infoTxt->Owner()->SetLocalPosition({EdgeX, 0, 0});
    setUiActive(false);
    // Cleared before playerMsg, which would otherwise return at once and leave the rest waiting.
    m_isPlay = false;
    playerMsg();
}

void UIMainPmd::OnClickEvent()
{
    constexpr int32_t WithClick[] = {2, 24}; // a hero was drawn, somebody looks for friends
    if (m_cMsg && MainMsgHelper::getPmdCfg(m_cMsg->id()) &&
        std::ranges::find(WithClick, m_cMsg->id()) != std::end(WithClick))
    {
        MainChatLogic::ShowMainChatView(ChatService::CHANNEL_SYSTEM);
    }
}
