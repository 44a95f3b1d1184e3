/*
 * Edits the timeline that PlotAnimationManager holds. The slider's value, from 0 to 1, is the
 * present moment; SliderValueChange turns it into the play head's place, the seconds and a tick of
 * the timeline, and OnFrame moves the slider on while the timeline plays. Every button in
 * m_listBtnEvent shares its anchor with the timeline, so dragging or deleting a button changes the
 * timeline itself. Before an anchor is deleted or another timeline is loaded, UndoAll has to run
 * while the old events are still there.
 */
#include "editors/timeline/UIViewPlotAnimation.h"

#include "core/UIEventMgr.h"
#include "editors/timeline/BtnEvent.h"
#include "editors/timeline/EventsEditorUI.h"
#include "editors/timeline/PlotAnimationEditorUIConfig.h"
#include "engine/scene/Camera.h"
#include "engine/time/Clock.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextInput.h"
#include "story/timeline/PlotAnimationManager.h"
#include "ui/DoubleClickItem.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

#include <algorithm>
#include <cmath>

using engine::Label;
using engine::SceneObject;
using engine::Vec3;

namespace
{

PlotAnimationTimeLine& TimeLine()
{
    return PlotAnimationManager::Instance().timeLine;
}

void UndoAll()
{
    // Places run from 0 to 1, so -1 comes before even an anchor at 0, which a tick at 0 would
    // already reach.
    constexpr float BeforeTheFirst = -1;
    TimeLine().Tick(BeforeTheFirst, false);
}

// OnFrame divides by the total time, so 0 is refused. NaN fails the first comparison, and infinity
// the second test.
bool IsTotalTime(float seconds)
{
    return seconds > 0 && std::isfinite(seconds);
}

} // namespace

COMPONENT_TYPE(UIViewPlotAnimation) {}

// --- the window

void UIViewPlotAnimation::AwakeBase()
{
    PlotAnimationCameraManager::Instance().Init();
    m_bar = Find("TimeLineBar");
    m_marks = Find("Marks");
    m_buttons = Find("TimeLineEventBtns");
    m_playHead = Find("ProgressBar");
    m_center = Find("Center");
    // Anchors and play head are placed at progress times this width. Stretching changes only the
    // bar's scale, so these local places stay right.
    m_totalWidth = Find<engine::Widget>("TimeLineBar")->Width();
    // PullTo takes this as the right-hand limit, so it has to be read before the bar is first
    // moved.
    m_barStart = m_bar->LocalPosition().x;

    m_slider = Find<engine::Slider>("SliderTimeline");
    m_slider->onChanged.Set([this] { SliderValueChange(); });
    m_totalTime = Find<engine::TextInput>("InputFieldTime");
    m_totalTime->onChanged.Set([this] { InputFieldTimeOnValueChange(m_totalTime->Value()); });

    Find<DoubleClickItem>("ImageTimeLineBar")->ActionDoubleClick = [this](engine::Vec2 screenPoint)
    { ImageTimeLineBarDoubleClick(screenPoint); };
    engine::EventListener::Get(*Find("ImageTimeLineBar")).onDrag = [this](SceneObject&, engine::Vec2 movement)
    { PullTo(m_bar->LocalPosition().x + movement.x); };

    OnClick("ButtonStartAndPause", [this] { m_isPlaying ? Pause() : Play(); });
    OnClick("ButtonSave", [this] { OnClickButtonSave(); });
    OnClick("ButtonLoad", [this] { OnClickButtonLoad(); });
    m_listeners += UIEventMgr::Register(PlotAnimationEnum::PlotAnimationEnd, [this] { Pause(); });
    ShowTimeLine();
    m_files.Begin("", PlotAnimationManager::Instance().SaveTimeLine());
}

void UIViewPlotAnimation::ShowTimeLine()
{
    // The list is emptied before the buttons are destroyed, so that it holds none of the old ones
    // when AddButton fills it again.
    for (const engine::Ref<BtnEvent>& button : std::exchange(m_listBtnEvent, {}))
    {
        button->Owner()->Destroy();
    }
    for (const PlotAnimationTimeLine::Anchor& anchor : TimeLine().listPlotEventAnchor)
    {
        AddButton(anchor);
    }
    m_totalTime->SetValue(ToText(TimeLine().totalTime));
    m_slider->SetValue(0);
    // Called outright, so that play head, time and stage are brought up to date even if the slider
    // stood at 0 already.
    SliderValueChange();
}

void UIViewPlotAnimation::OnFrame()
{
    if (const float wheel = engine::Input::Wheel(); wheel != 0)
    {
        Zoom(wheel);
    }
    if (m_isPlaying)
    {
        const float totalTime = TimeLine().totalTime;
        // The last step is cut to the end: at 9.99 of 10 seconds, a frame of 0.02 gives 10 and not
        // 10.01. The slider then gets exactly 1, and the comparison below can be exact.
        m_playTimeCal = std::min(m_playTimeCal + engine::Clock::FrameTime(), totalTime);
        m_slider->SetValue(m_playTimeCal / totalTime);
        if (m_playTimeCal == totalTime)
        {
            Pause();
            // Only the counter goes back. The slider stays at the end until the first frame of
            // playing again moves it.
            m_playTimeCal = 0; // the next time from the beginning
        }
    }
    else if (m_ticksToCome > 0)
    {
        // Uses up the frames that ShowMoment has asked for. This happens only while the timeline
        // is paused, as playing moves the slider in each frame anyway.
        --m_ticksToCome;
        TimeLine().Tick(m_slider->Value(), false);
    }
}

// --- playing

void UIViewPlotAnimation::Play()
{
    // Has to be set before ShowPlaying, which reads it to decide whether the mask covers the
    // slider.
    m_isPlaying = true;
    ShowPlaying(TextKey::PauseTimeline);
}

void UIViewPlotAnimation::Pause()
{
    m_isPlaying = false;
    ShowPlaying(TextKey::PlayTimeline);
}

void UIViewPlotAnimation::ShowPlaying(TextKey nextStep)
{
    UIUtility::SetText(*Find("ButtonStartAndPause"), "Text", Text(nextStep));
    Find("ImageMaskSlider")->SetActive(m_isPlaying); // nobody moves the slider meanwhile
}

// With a bar 800 wide and 12 seconds in all, a value of 0.25 puts the play head at 200 and the
// time at 3 seconds. Since m_playTimeCal is set too, Play goes on from wherever the slider was
// left.
void UIViewPlotAnimation::SliderValueChange()
{
    const float progress = m_slider->Value();
    m_playHead->SetLocalPosition({progress * m_totalWidth, m_playHead->LocalPosition().y, 0});
    m_playTimeCal = TimeLine().totalTime * progress;
    Find<Label>("TextTimeProgress")->SetText(TimeText(m_playTimeCal));
    ShowMoment();
}

// Ticks at once and leaves three more ticks at the same place to OnFrame. Another call meanwhile
// starts the count again.
void UIViewPlotAnimation::ShowMoment()
{
    constexpr int32_t FramesUntilClipsAreMeasured = 3;
    m_ticksToCome = FramesUntilClipsAreMeasured;
    TimeLine().Tick(m_slider->Value(), false);
}

// Called for each change of the text, so half-typed input that is no usable number is passed over
// without a message. Anchors keep their share of the whole: one at 0.5 moves from second 5 to
// second 10 when the total goes from 10 to 20.
void UIViewPlotAnimation::InputFieldTimeOnValueChange(const std::string& text)
{
    const std::optional<float> seconds = TryParseFloat(text);
    if (seconds && IsTotalTime(*seconds))
    {
        TimeLine().totalTime = *seconds;
        SliderValueChange();
    }
}

// --- files

void UIViewPlotAnimation::OnClickButtonSave()
{
    m_files.Save(Find<engine::TextInput>("TextFileFrom")->Value(), PlotAnimationManager::Instance().SaveTimeLine());
}

void UIViewPlotAnimation::OnClickButtonLoad()
{
    const std::string name = Find<engine::TextInput>("TextFileFrom")->Value();
    const std::optional<std::string> text = m_files.Load(name);
    if (!text)
    {
        return;
    }
    // The text is first read into a timeline of its own, so that a bad file is refused before the
    // present one is touched.
    if (PlotAnimationTimeLine read; !read.Read(*text) || !IsTotalTime(read.totalTime))
    {
        UIMsgTips::Show("不是时间轴文件：" + Label::Escape(name));
        return;
    }
    PlotAnimationManager& timelines = PlotAnimationManager::Instance();
    // Name and text are captured as copies, so the step doesn't depend on the locals of this call.
    m_files.Leave(timelines.SaveTimeLine(),
                  [=, this, &timelines]
                  {
                      Pause();
                      // Has to come before LoadTimeLine: it ticks the timeline that the manager
                      // holds, and the new one knows nothing of what the old one put on the stage.
                      UndoAll();
                      timelines.LoadTimeLine(*text);
                      ShowTimeLine();
                      m_files.Begin(name, timelines.SaveTimeLine());
                  });
}

// --- anchors

void UIViewPlotAnimation::AddButton(const PlotAnimationTimeLine::Anchor& anchor)
{
    auto* const button = UIBaseEditorUIManager::Create<BtnEvent>("BtnEvent", m_buttons.Get());
    if (!button)
    {
        return;
    }
    button->Owner()->SetLocalPosition({anchor->anchorProgress * m_totalWidth, 0, 0});
    // Makes up for a bar that is stretched already: at a scale of 2 the button gets 0.5. Zoom does
    // this only for buttons that exist when the wheel turns.
    button->Owner()->SetLocalScale({1 / m_bar->LocalScale().x, 1, 1});
    button->totalWidth = m_totalWidth;
    button->plotEventAnchor = anchor;
    button->actionClick = button->actionBeginDrag = RefreshPop;
    button->actionDrag = [this](BtnEvent& dragged) { ActionBtnEventOnDrag(dragged); };
    button->actionDoubleClick = [this](BtnEvent& clicked) { ActionBtnEventDoubleClick(clicked); };
    button->actionDelete = [this](BtnEvent& deleted) { OnClickButtonBtnEventDel(deleted); };
    button->SetColor(anchor->ColorID);
    RefreshPop(*button);
    m_listBtnEvent.emplace_back(button);
}

void UIViewPlotAnimation::RefreshPop(BtnEvent& button)
{
    const PlotEventAnchor& anchor = *button.plotEventAnchor;
    button.ResetPopUI(TimeText(anchor.anchorProgress * TimeLine().totalTime),
                      "事件总数:" + std::to_string(anchor.listPlotEvents.size()));
}

void UIViewPlotAnimation::ImageTimeLineBarDoubleClick(engine::Vec2 screenPoint)
{
    const auto& camera = PlotAnimationCameraManager::Instance().uiCamera;
    if (m_isPlaying || !camera)
    {
        return;
    }
    const Vec3 place = camera->ScreenToWorld(Vec3(screenPoint, 0));
    const auto anchor = std::make_shared<PlotEventAnchor>();
    // The place is measured among the buttons, so zoom and pull are already taken out of it: 200
    // of a width of 800 is 0.25, however far the bar is stretched. Clicks past an end count as
    // that end.
    anchor->anchorProgress = std::clamp(m_buttons->ToLocal(place).x / m_totalWidth, 0.0f, 1.0f);
    TimeLine().InsertPlotEventAnchor(anchor);
    AddButton(anchor);
}

// The button's place decides, and the anchor follows it. Its events get both start and end there,
// so that no end stays behind at the old place.
void UIViewPlotAnimation::ActionBtnEventOnDrag(BtnEvent& button)
{
    PlotEventAnchor& anchor = *button.plotEventAnchor;
    anchor.anchorProgress = button.Owner()->LocalPosition().x / m_totalWidth;
    for (const PlotEventBase::Pointer& event : anchor.listPlotEvents)
    {
        event->startProgress = event->endProgress = anchor.anchorProgress;
    }
    RefreshPop(button);
}

void UIViewPlotAnimation::ActionBtnEventDoubleClick(BtnEvent& button)
{
    if (auto* const events = UIBaseEditorUIManager::Instance().ShowUI<EventsEditorUI>(
            PlotAnimationEditorUIConfig::EventsEditorUI, m_center.Get()))
    {
        // The window calls this later, so it holds a Ref to the button and not the parameter.
        events->actionShown = [edited = engine::Ref<BtnEvent>(&button)] { RefreshPop(*edited); };
        events->actionChanged = [this]
        {
            UndoAll();
            ShowMoment();
        };
        // Comes last, so that both callbacks are in place when the window is filled.
        events->RefreshEventsEditor(button.plotEventAnchor);
    }
}

void UIViewPlotAnimation::OnClickButtonBtnEventDel(BtnEvent& button)
{
    UndoAll(); // or what the anchor has put on the stage stays there for good
    TimeLine().DelAnchor(button.plotEventAnchor);
    // Taken off the list before it is destroyed, or the next ShowTimeLine would destroy it a
    // second time.
    std::erase(m_listBtnEvent, engine::Ref<BtnEvent>(&button));
    button.Owner()->Destroy();
    ShowMoment();
}

// --- the bar

void UIViewPlotAnimation::Zoom(float wheel)
{
    constexpr float Step = 1.1f;
    const SceneObject* const below = engine::UIEvents::ObjectAt(engine::Input::Pointer());
    if (below && below->IsBelow(*m_center))
    {
        return; // it turns a list there
    }
    const float scale = m_bar->LocalScale().x;
    // The bar never gets narrower than it was at first: 1.05 divided by 1.1 would be about 0.95
    // and becomes 1. Nothing limits it upwards.
    const float newScale = wheel < 0 ? std::max(scale / Step, 1.0f) : scale * Step;
    m_bar->SetLocalScale({newScale, 1, 1});
    for (const engine::Ref<SceneObject>& holder : {m_marks, m_buttons})
    {
        for (SceneObject* const mark : holder->Children())
        {
            mark->SetLocalScale({1 / newScale, 1, 1}); // they keep their shape
        }
    }
    // A smaller scale also leaves less room to pull. Asking for the present place again brings the
    // bar back within the new limits.
    PullTo(m_bar->LocalPosition().x);
}

// Keeps the bar over its window. With a width of 800, a scale of 1.5 and a start at 0, 400 are
// hidden and x may go from -400 to 0; at a scale of 1 both limits meet and the bar can't be
// pulled.
void UIViewPlotAnimation::PullTo(float x)
{
    const float hidden = m_totalWidth * (m_bar->LocalScale().x - 1);
    m_bar->SetLocalPosition({std::clamp(x, m_barStart - hidden, m_barStart), m_bar->LocalPosition().y, 0});
}
