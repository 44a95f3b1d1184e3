/*
 * Shows a line between two people of a plot, whose 3D models Popup3DModelView puts on its stage.
 * InitData replaces the last line's people; the words come at once if the speaker was there
 * already, else after his slide. A tap or the end of the reading time leads to CloseLine, which
 * clears the line and calls the plot back but leaves the window open, so that the next line can
 * use it. cacheCfg says which line is on, and the call after a slide compares against it. A line
 * that is hidden unread is kept in m_hidden.
 */
#include "story/views/UIPlotPopupSayView.h"

#include "core/AppConst.h"
#include "core/SoundManager.h"
#include "engine/ui/Label.h"
#include "engine/ui/Tween.h"
#include "functional/AsynUITask.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "story/views/Popup3DModelView.h"
#include "story/views/UIPlotPopupSayLogic.h"
#include "tables/CellParsers.h"
#include "tables/plot/PlotTables.h"

#include <utility>

using engine::Vec3;
using ParserExtesion::TryParseVector3;

COMPONENT_TYPE(UIPlotPopupSayView) {}

/// All of a side but whoever stands there.
static void ShowWords(const engine::SceneObject& side, bool isShown)
{
    for (engine::SceneObject* part : side.Children())
    {
        // ModelInfo holds the model and its tween, so the person can slide in while the words are
        // still off.
        if (part->Name() != "ModelInfo")
        {
            part->SetActive(isShown);
        }
    }
}

void UIPlotPopupSayView::InitViewProperty()
{
    Property().viewType = UIViewType::PopUp;
    Property().showMode = UIViewShowMode::ExtenalStandalone;
    Property().colliderMode = UIViewColliderMode::Normal;
    Property().colliderEvent = [this]
    {
        // While the speaker slides in, a tap does nothing.
        if (m_isTextShown)
        {
            CloseLine();
        }
    };
}

// --- a line

void UIPlotPopupSayView::InitData(const ViewData& data)
{
    const Data next = Read<Data>(data);
    if (!next)
    {
        return;
    }
    Popup3DModelView& stage = Popup3DModelView::Instance();
    stage.InitTween(Find<TweenPosition>("UI_PopupSay_Left/ModelInfo/TweenPos"),
                    Find<TweenPosition>("UI_PopupSay_Right/ModelInfo/TweenPos"),
                    Find("UI_PopupSay_Left/ModelInfo/TweenPos/Model"),
                    Find("UI_PopupSay_Right/ModelInfo/TweenPos/Model"));
    // This must come before AddBust: taking a model off also drops the slide marks of both sides.
    m_busts.Run();
    m_closing.Run();
    m_hidden.Forget();
    m_isTextShown = false;
    // SpeakersPanel reads it, and AddBust needs that panel.
    cacheCfg = next;
    const PlotCfg& line = *cacheCfg;
    ShowWords(*Find("UI_PopupSay_Left"), false);
    ShowWords(*Find("UI_PopupSay_Right"), false);
    const bool isSlidingIn =
        AddBust({line.modelId, line.playType, line.modelName, line.actionName, line.sayDictionary, true});
    AddBust({line.sModelId, line.sModelType, line.sModelName, line.sActionName, line.sSayDictionary, false});
    UIUtility::Find<Label>(*SpeakersPanel(), "sayContent")->SetText(line.sayText);
    if (!isSlidingIn)
    {
        ShowText();
    }
    stage.StartTweenAnimation(
        [view = Ref(this), shown = cacheCfg]
        {
            // The view may be gone or on another line when the slide ends. The words are there
            // already when just the listener slid in.
            if (view && view->cacheCfg == shown && !view->m_isTextShown)
            {
                view->ShowText();
            }
        });
}

void UIPlotPopupSayView::OnShowView()
{
    if (!cacheCfg)
    {
        Close();
    }
}

engine::SceneObject* UIPlotPopupSayView::SpeakersPanel() const
{
    return Find(cacheCfg->sayDictionary == eSayDirection::Left ? "UI_PopupSay_Left" : "UI_PopupSay_Right");
}

void UIPlotPopupSayView::ShowText()
{
    constexpr float ReadingTime = 10;
    m_isTextShown = true;
    ShowWords(*SpeakersPanel(), true);
    m_closing += MultiTasks::AsynUITask::Run(ReadingTime, [this] { CloseLine(); });
    PlayVoice();
}

void UIPlotPopupSayView::PlayVoice() const
{
    const bool isPlayer = cacheCfg->playType == ePlayerType::MAINPLAYER && GameData::MainRole();
    const eSex sex = isPlayer ? GameData::MainRole()->Sex() : eSex::None;
    // Without a sex the man's sound goes first: with both paths set it is played, and the woman's
    // only if the man's is empty. A player's own sex decides alone, even if that leaves no sound.
    const bool isWoman = sex == eSex::women || (sex == eSex::None && cacheCfg->soundManPath.empty());
    const std::string& sound = isWoman ? cacheCfg->soundWomanPath : cacheCfg->soundManPath;
    if (!sound.empty())
    {
        SoundManager::Instance().PlayVoiceSound(std::string(AppConst::SoundRootPath) + sound,
                                                SoundType::MM_OR_PLOT_SOUND);
    }
}

void UIPlotPopupSayView::CloseLine()
{
    m_busts.Run();
    m_closing.Run();
    m_isTextShown = false;
    cacheCfg = nullptr;
    // Taken out first, as the action may show the next line, which sets a new clickAction.
    if (const auto action = std::exchange(clickAction, nullptr))
    {
        action();
    }
}

void UIPlotPopupSayView::OnUpdate()
{
    if (m_isTextShown)
    {
        Popup3DModelView::Instance().OnUpdate();
    }
}

void UIPlotPopupSayView::OnHideView()
{
    m_busts.Run();
    m_closing.Run();
    Popup3DModelView::Instance().OnHideViewDestroyModelChilds();
    m_isTextShown = false;
    // It is still set, so the line hasn't been read. The listener takes its hold of cacheCfg
    // before that is cleared below.
    if (const auto goOn = std::exchange(clickAction, nullptr))
    {
        m_hidden.Keep([line = cacheCfg, goOn] { UIPlotPopupSayLogic::Show(line, goOn); });
    }
    cacheCfg = nullptr;
    // Whoever comes next slides in again, even the same person.
    lastLeftModelId.clear();
    lastRightModelId.clear();
}

// --- who is to be seen

bool UIPlotPopupSayView::AddBust(const Person& person)
{
    constexpr const char* WithoutModel = "-1";
    std::string modelId = person.modelId;
    std::string name = person.name;
    if (person.type == ePlayerType::MAINPLAYER && GameData::MainRole())
    {
        modelId = std::to_string(GameData::MainRole()->ModelID());
        name = Label::Escape(GameData::MainRole()->Name());
    }
    modelId = modelId == WithoutModel ? "101008" : modelId;
    const bool isLeft = person.side == eSayDirection::Left;
    // This comes before the lookup, so a speaker without a bust still gets his name written.
    if (person.isSpeaker)
    {
        UIUtility::Find<Label>(*SpeakersPanel(), "nameBg/nameLabel")->SetText(name);
    }
    const auto bust = modelId.empty() ? nullptr : CONFIG_plot::PlotBust::GetByKey(modelId);
    if (!bust)
    {
        // With the speaker on the left this forgets the right side, so whoever comes there next
        // counts as new.
        LastModel(cacheCfg->sayDictionary != eSayDirection::Left).clear();
        return false;
    }
    constexpr Vec3 LeftPlace(1.5f, -1.25f, -2);
    constexpr Vec3 RightPlace(-1.5f, -1.25f, -2);
    const Vec3 place = TryParseVector3(isLeft ? bust->leftPos : bust->rightPos, isLeft ? LeftPlace : RightPlace);
    // The same id as last time means he stood there already and needn't slide in.
    const bool hasChange = LastModel(isLeft) != modelId;
    const RemovalAction takeOff = Popup3DModelView::Instance().AddSayModel(
        {.modelId = modelId,
         .action = person.action,
         .pos = place,
         .rotation = TryParseVector3(isLeft ? bust->leftRotation : bust->rightRotation),
         .scaleOrMirror = TryParseVector3(isLeft ? bust->leftScaleOrMirror : bust->rightScaleOrMirror, Vec3(1)),
         .outOfScreen = TryParseVector3(isLeft ? bust->leftOutScreenPos : bust->rightOutScreenPos, place),
         .isLeft = isLeft,
         .isMainRole = person.type == ePlayerType::MAINPLAYER,
         .isMainRoleSay = person.isSpeaker,
         .hasChange = hasChange});
    m_busts += takeOff;
    LastModel(isLeft) = modelId;
    // No model means no slide, so InitData shows a speaker's words at once.
    return hasChange && takeOff;
}
