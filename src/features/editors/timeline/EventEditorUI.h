#pragma once

#include "editors/timeline/UIBaseEditorUI.h"
#include "story/timeline/PlotEventBase.h"

#include <array>
#include <functional>
#include <initializer_list>
#include <map>
#include <string>

class AnimationControl;

/// Base of the windows that edit one event. From when one opens the stage is without what its event did there; whoever
/// opened it shows the moment anew after it has closed.
class EventEditorUI : public UIBaseEditorUI
{
    COMPONENT(EventEditorUI, UIBaseEditorUI)

public:
    std::function<void()> actionClosed;

    void RefreshUI(const PlotEventBase::Pointer& event);

protected:
    using Data = std::map<std::string, std::string>;

    void AwakeBase() override;
    /// Fills the window with what the event holds. One that was never written holds nothing.
    virtual void ShowEvent() {}
    virtual void Close();

    bool IsWritten() const { return !m_event->data.empty(); }
    /// Empty for what the event lacks.
    std::string Stored(const std::string& key) const;
    /// In place of all that the event held.
    void Write(Data data, const std::string& name);

    /// The asset that the event needs: the button takes the path typed beside it, and the label shows it.
    void TakePathBy(const std::string& button, const std::string& input, const std::string& label);
    void SetPath(const std::string& input, const std::string& label, const std::string& none);
    /// Its part after the last slash.
    std::string FileName() const { return m_path.substr(m_path.rfind('/') + 1); }

    const std::string& Typed(const std::string& input);
    void Put(const std::string& input, const std::string& text);
    void Say(const std::string& label, const std::string& text);
    void SetShown(std::initializer_list<const char*> names, bool areShown);

    PlotEventBase::Pointer m_event;
    std::string m_path;
};

/// Base of those whose event acts on the object of another one, which the writer names by its id. Only when that one
/// was found can he write.
class BindingEditorUI : public EventEditorUI
{
    COMPONENT(BindingEditorUI, EventEditorUI)

protected:
    void AwakeBase() override;
    void ShowEvent() override;
    /// The event takes the name of the other one.
    virtual void Bind();
    /// The data for what was typed.
    virtual Data ReadInputs() = 0;
    /// On the label that tells whom the event acts on.
    void ShowBound(const std::string& name);
    virtual const char* NameLabel() const { return "TextBindReslut"; }

    bool m_isBound = false;
};

/// Base of those that put an actor or a camera on the stage, where six numbers place it. Its clip is tried out by the
/// editor's small slider.
class PreviewEditorUI : public EventEditorUI
{
    COMPONENT(PreviewEditorUI, EventEditorUI)

protected:
    void AwakeBase() override;
    void ShowEvent() override;
    void Close() override;

    /// None when what was typed leads to nothing.
    virtual engine::SceneObject* Load() = 0;
    /// The template at the path, named as its file is.
    engine::SceneObject* LoadPath() const;
    virtual std::string Clip() = 0;
    /// In place of the one before.
    void Create();
    void SliderValueChange(float value);
    const engine::SceneObject* Preview() const { return m_preview.Get(); }
    /// With the preview's place and angles.
    Data Placed(Data data);
    /// The same for the writer to read.
    static std::string PlaceText(const Data& data);

private:
    engine::Vec3 ReadVector(const std::array<const char*, 3>& names);
    void Place();
    void RemovePreview();

    engine::Ref<engine::SceneObject> m_preview;
    engine::Ref<AnimationControl> m_control;
};
