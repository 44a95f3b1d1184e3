/*
 * Fills the windows in which the single kinds of timeline events are edited. ShowEvent copies the
 * event's stored strings into the widgets and into m_path; a write button or ReadInputs later
 * gathers them again as pairs of key and text. The actor and camera windows write only while
 * Preview() gives an object, the effect, sound and end windows write at once. The windows that act
 * on another event's object name it by "bindid" and hand their pairs to BindingEditorUI through
 * ReadInputs.
 */
#include "editors/timeline/EventEditors.h"

#include "battle/units/UnitModelLoader.h"
#include "engine/base/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextInput.h"
#include "story/timeline/PlotAnimationManager.h"
#include "util/Numbers.h"

using engine::SceneObject;

namespace
{
// Stands in the result labels of the actor and camera windows from ShowEvent until a successful
// write replaces it.
constexpr const char* NothingWritten = "(坐标记录结果)";
}

// --- an actor

COMPONENT_TYPE(EventAddActorUI) {}

void EventAddActorUI::AwakeBase()
{
    Super::AwakeBase();
    TakePathBy("ButtonActorPath", "InputFieldActorPath", "TextActorPath");
    OnClick("ButtonControllerPath", [this] { Say("TextControllerPath", Typed("InputFieldControllerPath")); });
    OnClick("ButtonActorFromOccupation", [this] { SetFromOccupation(true); });
    // Picking a path or typing an id takes back the choice of the occupation. Without this Load
    // would go on ignoring both, since it asks for the flag first.
    const auto chooseAnother = [this] { SetFromOccupation(false); };
    // Added and not set, so that a handler the button already has stays in force.
    Find<engine::Button>("ButtonActorPath")->onClick.Add(chooseAnother);
    Find<engine::TextInput>("InputFieldActorID")->onChanged.Set(chooseAnother);
    OnClick("ButtonActorCreate", [this] { Create(); });
    OnClick("ButtonActorInfoWrite", [this] { OnClickButtonActorInfoWrite(); });
}

void EventAddActorUI::ShowEvent()
{
    Super::ShowEvent();
    Put("InputFieldActorID", Stored("actorID"));
    Put("InputFieldTestAnimation", Stored("testName"));
    m_path = Stored("pathActor");
    SetPath("InputFieldActorPath", "TextActorPath", ".prefab");
    Put("InputFieldControllerPath", "");
    Say("TextControllerPath", ".controller");
    Say("TextActorInfoWriteResult", NothingWritten);
    // Comes last: it has the final word on TextActorPath after SetPath, and a change of
    // InputFieldActorID reported on the way would have cleared the flag. A stored "1" sets it, the
    // "0" of any other actor doesn't.
    SetFromOccupation(ParseInt(Stored("occupation")) == 1);
}

// Keeps m_path while the flag is set, so that going back shows the path again. With m_path
// "a/b.prefab" the label changes from 来自职业 to "a/b.prefab"; with an empty path it falls back to
// ".prefab".
void EventAddActorUI::SetFromOccupation(bool isFromOccupation)
{
    m_isFromOccupation = isFromOccupation;
    Say("TextActorPath", isFromOccupation ? "来自职业" : m_path.empty() ? ".prefab" : m_path);
}

// Three sources in a fixed order: the flag wins over a typed id, and an id wins over the path.
// With the flag off and "12" typed, the model is made for 12 even if m_path is filled; the path
// counts only when the id is empty.
SceneObject* EventAddActorUI::Load()
{
    constexpr int32_t AnyPlayer = 100001;
    const std::string& id = Typed("InputFieldActorID");
    if (m_isFromOccupation || !id.empty())
    {
        return UnitModelLoader::CreateModelFromPool(m_isFromOccupation ? AnyPlayer : ParseInt(id));
    }
    return LoadPath();
}

// Without a preview nothing is stored and the result label keeps its text. Flag, id and path are
// written together, whichever of them Load used, so showing the event again restores all three and
// with them the same order of choice.
void EventAddActorUI::OnClickButtonActorInfoWrite()
{
    if (!Preview())
    {
        return;
    }
    const std::string& id = Typed("InputFieldActorID");
    const Data data = Placed({{"occupation", m_isFromOccupation ? "1" : "0"},
                              {"actorID", id},
                              {"pathActor", m_path},
                              {"testName", Typed("InputFieldTestAnimation")}});
    Write(data, m_isFromOccupation ? "from occupation" : Preview()->Name());
    Say("TextActorInfoWriteResult", "actorID" + id + " actorPath " + m_path + PlaceText(data));
}

// --- a camera

COMPONENT_TYPE(EventAddCameraUI) {}

void EventAddCameraUI::AwakeBase()
{
    Super::AwakeBase();
    TakePathBy("ButtonCameraPath", "InputFieldCameraPath", "TextPath");
    OnClick("ButtonCameraCreate", [this] { Create(); });
    OnClick("ButtonCameraWrite", [this] { OnClickButtonCameraWrite(); });
    auto* const slider = Find<engine::Slider>("SliderExample");
    slider->onChanged.Set([this, slider] { SliderValueChange(slider->Value()); });
}

void EventAddCameraUI::ShowEvent()
{
    Super::ShowEvent();
    // SetPath is handed no path, only the widgets and a text, so m_path has to hold this event's
    // path before the call.
    m_path = Stored("path");
    SetPath("InputFieldCameraPath", "TextPath", "path");
    Say("TextCameraWriteResult", NothingWritten);
}

SceneObject* EventAddCameraUI::Load()
{
    engine::Log::Info("path  {}", m_path);
    return LoadPath();
}

// Needs a camera in the preview, as its name goes into the write; without one a click changes
// nothing.
void EventAddCameraUI::OnClickButtonCameraWrite()
{
    if (Preview())
    {
        const Data data = Placed({{"path", m_path}});
        Write(data, Preview()->Name());
        Say("TextCameraWriteResult", "path " + m_path + PlaceText(data));
    }
}

// --- what acts on another event's object

COMPONENT_TYPE(EventMotionChangeUI) {}

void EventMotionChangeUI::ShowEvent()
{
    Super::ShowEvent();
    Put("InputFieldMotionPlay", Stored("bindmotion"));
    Put("InputFieldCycle", Stored("cycle"));
}

// The keys "cycle" and "bindmotion" have to match those in ShowEvent. Renamed on one side only, a
// stored value would no longer come back into its field.
EventEditorUI::Data EventMotionChangeUI::ReadInputs()
{
    return {{"bindid", Typed("InputFieldEventID")},
            {"cycle", Typed("InputFieldCycle")},
            {"bindmotion", Typed("InputFieldMotionPlay")}};
}

COMPONENT_TYPE(EventChangeCameraUI) {}

void EventChangeCameraUI::AwakeBase()
{
    Super::AwakeBase();
    OnClick("ButtonOrginCamera", [this] { ChooseOrigin(); });
    // Typing an id means the camera of another event, so it ends the choice of the original one.
    // Added, to leave the field's other handlers in place.
    Find<engine::TextInput>("InputFieldEventID")->onChanged.Add([this] { SetOrigin(false); });
}

// The field is emptied first: if that is reported as a change, the field's handler calls
// SetOrigin(false), and in the other order it would undo the choice just made.
void EventChangeCameraUI::ChooseOrigin()
{
    Put("InputFieldEventID", "");
    SetOrigin(true);
}

// Flag and colour change only here, so the button is green exactly while m_isOrigin is set.
void EventChangeCameraUI::SetOrigin(bool isOrigin)
{
    m_isOrigin = isOrigin;
    Find<engine::Widget>("ButtonOrginCamera")->SetColor(isOrigin ? engine::Color{0, 1, 0, 1} : engine::Color::White());
}

void EventChangeCameraUI::ShowEvent()
{
    // The window is used again for other events, so a flag left from the last one is dropped
    // before the base class shows this one.
    SetOrigin(false);
    Super::ShowEvent();
    if (Stored("isorigin") != "1")
    {
        return;
    }
    ChooseOrigin();
    Bind();
    // Cleared after Bind and not before, so that it is false at the end of ShowEvent whatever Bind
    // does to it.
    m_isBound = false;
    // The name follows the scene's camera as it is now. With no such camera the event keeps the
    // name it has.
    if (const auto& camera = PlotAnimationCameraManager::Instance().orginCamera)
    {
        m_event->name = camera->Name();
    }
}

// The original camera belongs to no event, so there is no id to look up: a fixed text is shown
// instead. In the other case the base class binds by id.
void EventChangeCameraUI::Bind()
{
    if (m_isOrigin)
    {
        ShowBound("切换原相机");
    }
    else
    {
        Super::Bind();
    }
}

// The two values exclude each other in normal use: ChooseOrigin gives an empty "bindid" with
// "isorigin" 1, while typing 7 gives "bindid" 7 with "isorigin" 0.
EventEditorUI::Data EventChangeCameraUI::ReadInputs()
{
    return {{"bindid", Typed("InputFieldEventID")}, {"isorigin", m_isOrigin ? "1" : "0"}};
}

COMPONENT_TYPE(EventShowHideObjUI) {}

void EventShowHideObjUI::AwakeBase()
{
    Super::AwakeBase();
    Find<engine::TextInput>("InputFieldHideShow")->onChanged.Set([this] { ShowMark(); });
}

void EventShowHideObjUI::ShowEvent()
{
    Super::ShowEvent();
    Put("InputFieldHideShow", Stored("show"));
    // Called directly as well, so that the marks fit this event even if filling the field is not
    // reported as a change.
    ShowMark();
}

// Goes by the text in the field and not by the stored value, so the marks follow the typing before
// anything is written. "1" lights the one, "0" the other; an empty field or "2" lights neither.
void EventShowHideObjUI::ShowMark()
{
    const std::string& show = Typed("InputFieldHideShow");
    SetShown({"TextBindReslutShow"}, show == "1");
    SetShown({"TextBindReslutHide"}, show == "0");
}

EventEditorUI::Data EventShowHideObjUI::ReadInputs()
{
    return {{"bindid", Typed("InputFieldEventID")}, {"show", Typed("InputFieldHideShow")}};
}

// --- the others

COMPONENT_TYPE(EventAddFXUI) {}

void EventAddFXUI::AwakeBase()
{
    Super::AwakeBase();
    TakePathBy("ButtonFXPath", "InputFieldFXPath", "TextFXPath");
    OnClick("ButtonActorInfoWrite", [this] { OnClickButtonActorInfoWrite(); });
}

void EventAddFXUI::ShowEvent()
{
    Put("InputFieldBindID", Stored("bindid"));
    Put("InputFieldBindName", Stored("bindName"));
    m_path = Stored("fxPath");
    SetPath("InputFieldFXPath", "TextFXPath", ".prefab");
    Say("TextFXInfoWriteResult", "");
}

// Asks for no preview: what stands in the fields is written as it is, empty texts included.
void EventAddFXUI::OnClickButtonActorInfoWrite()
{
    const std::string& id = Typed("InputFieldBindID");
    const std::string& bone = Typed("InputFieldBindName");
    Write({{"bindid", id}, {"bindName", bone}, {"fxPath", m_path}}, FileName());
    Say("TextFXInfoWriteResult", "bindID" + id + " fxPath " + m_path + " bindName " + bone);
}

COMPONENT_TYPE(EventAddSoundUI) {}

void EventAddSoundUI::AwakeBase()
{
    Super::AwakeBase();
    TakePathBy("ButtonSoundPath", "InputFieldSoundPath", "TextSoundPath");
    OnClick("ButtonSoundInfoWrite",
            [this]
            {
                Write({{"soundPath", m_path}}, FileName());
                SetShown({"TextWriteSuccess"}, true);
            });
}

void EventAddSoundUI::ShowEvent()
{
    // Hidden again for each event shown, or the mark of an earlier write would seem to belong to
    // this one.
    SetShown({"TextWriteSuccess"}, false);
    m_path = Stored("soundPath");
    SetPath("InputFieldSoundPath", "TextSoundPath", ".mp3");
}

COMPONENT_TYPE(EventEndPlotAnimationUI) {}

void EventEndPlotAnimationUI::AwakeBase()
{
    Super::AwakeBase();
    // There is nothing to type for this kind; the click itself stores the one value, and the mark
    // tells that it has happened.
    OnClick("ButtonWrite",
            [this]
            {
                Write({{"end", "1"}}, "已编辑");
                SetShown({"TextWriteReslut"}, true);
            });
}
