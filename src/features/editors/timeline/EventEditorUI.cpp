/*
 * Shared workings of the windows that edit one event: the common base, a variant bound to another
 * event by its id, and one with a preview on the stage. RefreshUI stores the event, clears its
 * effect and lets the subclass fill the inputs through ShowEvent; Write later replaces the event's
 * data and name. m_event is used without a check, so RefreshUI has to come first. m_path carries
 * the asset's path from the input field to the code that loads it.
 */
#include "editors/timeline/EventEditorUI.h"

#include "core/AssetManager.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextInput.h"
#include "story/timeline/AnimationControl.h"
#include "story/timeline/PlotAnimationManager.h"
#include "util/Numbers.h"

#include <array>
#include <filesystem>

using engine::Label;
using engine::SceneObject;
using engine::TextInput;

// --- all of them

COMPONENT_TYPE(EventEditorUI) {}

void EventEditorUI::AwakeBase()
{
    OnClose("BtnMask", [this] { Close(); });
}

void EventEditorUI::RefreshUI(const PlotEventBase::Pointer& event)
{
    m_event = event;
    m_event->OnClear(m_event->startProgress);
    ShowEvent();
}

void EventEditorUI::Close()
{
    Show(false);
    // The window is already hidden when the opener is told, and the callback may be left unset.
    if (actionClosed)
    {
        actionClosed();
    }
}

std::string EventEditorUI::Stored(const std::string& key) const
{
    // A lookup with [] would add an empty entry, and IsWritten would then take a new event for a
    // written one.
    const auto found = m_event->data.find(key);
    return found == m_event->data.end() ? std::string() : found->second;
}

void EventEditorUI::Write(Data data, const std::string& name)
{
    m_event->data = std::move(data);
    m_event->name = name;
}

void EventEditorUI::TakePathBy(const std::string& button, const std::string& input, const std::string& label)
{
    OnClick(button,
            [this, input, label]
            {
                // Typing alone changes nothing; the path counts from the click on.
                m_path = Typed(input);
                Say(label, m_path);
            });
}

void EventEditorUI::SetPath(const std::string& input, const std::string& label, const std::string& none)
{
    Put(input, m_path);
    Say(label, m_path.empty() ? none : m_path);
}

const std::string& EventEditorUI::Typed(const std::string& input)
{
    return Find<TextInput>(input)->Value();
}

void EventEditorUI::Put(const std::string& input, const std::string& text)
{
    Find<TextInput>(input)->SetValue(text);
}

void EventEditorUI::Say(const std::string& label, const std::string& text)
{
    Find<Label>(label)->SetText(Label::Escape(text));
}

void EventEditorUI::SetShown(std::initializer_list<const char*> names, bool areShown)
{
    for (const char* const name : names)
    {
        Find(name)->SetActive(areShown);
    }
}

// --- those that act on another event's object

COMPONENT_TYPE(BindingEditorUI) {}

void BindingEditorUI::AwakeBase()
{
    Super::AwakeBase();
    // Editing the id undoes the binding, so data cannot be written for an id that was not looked
    // up.
    Find<TextInput>("InputFieldEventID")->onChanged.Set([this] { m_isBound = false; });
    OnClick("ButtonBind", [this] { Bind(); });
    OnClick("ButtonWrite",
            [this]
            {
                if (m_isBound)
                {
                    Write(ReadInputs(), m_event->name);
                    SetShown({"TextWriteReslut"}, true);
                }
            });
}

void BindingEditorUI::ShowEvent()
{
    SetShown({"TextWriteReslut", "TextBindReslut", NameLabel()}, false);
    Put("InputFieldEventID", Stored("bindid"));
    // Shows whom a stored id leads to. The flag is dropped again below, so writing still takes a
    // click on ButtonBind.
    Bind();
    m_isBound = false; // it may be another one's id by now
}

void BindingEditorUI::Bind()
{
    // Text that is no number is treated like an id that nobody has: name, labels and flag stay as
    // they are.
    const std::optional<int32_t> id = TryParseInt(Typed("InputFieldEventID"));
    if (const PlotEventBase::Pointer other = id ? PlotAnimationManager::Instance().GetPlotEventByID(*id) : nullptr)
    {
        m_event->name = other->name;
        ShowBound(other->name);
    }
}

void BindingEditorUI::ShowBound(const std::string& name)
{
    SetShown({"TextBindReslut", NameLabel()}, true);
    Say(NameLabel(), name);
    m_isBound = true;
}

// --- those with a preview

namespace
{
constexpr std::array Places = {"posX", "posY", "posZ"};
constexpr std::array Angles = {"rotationX", "rotationY", "rotationZ"};
} // namespace

COMPONENT_TYPE(PreviewEditorUI) {}

void PreviewEditorUI::AwakeBase()
{
    Super::AwakeBase();
    for (const auto& names : {Places, Angles})
    {
        for (const char* const name : names)
        {
            // The preview follows the six numbers while they are typed.
            Find<TextInput>(name)->onChanged.Set([this] { Place(); });
        }
    }
}

void PreviewEditorUI::ShowEvent()
{
    for (const auto& names : {Places, Angles})
    {
        for (const char* const name : names)
        {
            // An event that was never written starts at the origin without rotation.
            Put(name, IsWritten() ? Stored(name) : "0");
        }
    }
    SetShown({"TextCreateSuccess"}, false);
}

engine::Vec3 PreviewEditorUI::ReadVector(const std::array<const char*, 3>& names)
{
    return {ParseFloat(Typed(names[0])), ParseFloat(Typed(names[1])), ParseFloat(Typed(names[2]))};
}

void PreviewEditorUI::Place()
{
    if (m_preview)
    {
        m_preview->SetPosition(ReadVector(Places));
        m_preview->SetAngles(ReadVector(Angles));
    }
}

SceneObject* PreviewEditorUI::LoadPath() const
{
    // An empty path is not even tried. Null goes on to Create, which then leaves the success text
    // hidden.
    auto* const object = m_path.empty() ? nullptr : AssetManager::LoadRes<SceneObject>(m_path);
    if (object)
    {
        // A path ending in "Actors/Guard.prefab" gives the name "Guard".
        object->SetName(std::filesystem::path(m_path).stem().string());
    }
    return object;
}

void PreviewEditorUI::Create()
{
    // The old preview goes first, even if the new one then fails to load, so there is at most one.
    RemovePreview();
    SceneObject* const content = Load();
    SetShown({"TextCreateSuccess"}, content != nullptr);
    if (!content)
    {
        return;
    }
    m_preview = PlotEventBase::PutIntoHolder(*content, ReadVector(Places), ReadVector(Angles));
    m_control = AnimationControl::Of(*content);
    // Content without an AnimationControl stays as a still preview, and the slider remains hidden.
    if (!m_control)
    {
        return;
    }
    m_control->SetAnimationName(Clip());
    // Set before TransferToAnimation, in case the length is reported during that call. Only with
    // the length known does the slider appear, with the seconds as its range argument.
    m_control->animationLengthGotCallback = [this](float seconds)
    {
        const PlotAnimationManager& timelines = PlotAnimationManager::Instance();
        timelines.ShowSliderTest(true);
        timelines.RegisterListenerUISliderForTest([this](float value) { SliderValueChange(value); }, seconds);
    };
    m_control->TransferToAnimation(Clip());
}

void PreviewEditorUI::SliderValueChange(float value)
{
    if (m_control && !Clip().empty())
    {
        m_control->UpdateByProgress(value, Clip());
    }
}

void PreviewEditorUI::RemovePreview()
{
    const PlotAnimationManager& timelines = PlotAnimationManager::Instance();
    timelines.ShowSliderTest(false);
    // The listener holds a pointer to this window, so it must be gone before the window is.
    timelines.RemoveListenerUISliderForTest();
    if (m_preview)
    {
        m_preview->Destroy();
        m_preview = nullptr;
    }
}

void PreviewEditorUI::Close()
{
    // Comes before the base calls actionClosed, so that the opener finds the stage without the
    // preview.
    RemovePreview();
    Super::Close();
}

EventEditorUI::Data PreviewEditorUI::Placed(Data data)
{
    for (const auto& names : {Places, Angles})
    {
        for (const char* const name : names)
        {
            // Stores the number as it was read, not the raw text, so the event gets the same
            // values as the preview.
            data[name] = ToText(ParseFloat(Typed(name)));
        }
    }
    return data;
}

std::string PreviewEditorUI::PlaceText(const Data& data)
{
    // at() throws for a missing key, so the data has to hold all six entries, as it does after
    // Placed.
    return "  pos.x " + data.at("posX") + "  pos.y " + data.at("posY") + "  pos.z " + data.at("posZ") + "  rotationX " +
           data.at("rotationX") + "  rotationY " + data.at("rotationY") + "  rotationZ " + data.at("rotationZ");
}
