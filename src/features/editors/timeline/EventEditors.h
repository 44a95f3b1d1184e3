#pragma once

#include "editors/timeline/EventEditorUI.h"

// The windows for the kinds of events.

/// An actor: by the id of his model, by a template, or as the player himself looks.
class EventAddActorUI : public PreviewEditorUI
{
    COMPONENT(EventAddActorUI, PreviewEditorUI)

private:
    void AwakeBase() override;
    void ShowEvent() override;
    engine::SceneObject* Load() override;
    std::string Clip() override { return Typed("InputFieldTestAnimation"); }
    void OnClickButtonActorInfoWrite();
    void SetFromOccupation(bool isFromOccupation);

    bool m_isFromOccupation = false; // until he chooses another one
};

class EventAddCameraUI : public PreviewEditorUI
{
    COMPONENT(EventAddCameraUI, PreviewEditorUI)

private:
    void AwakeBase() override;
    void ShowEvent() override;
    engine::SceneObject* Load() override;
    std::string Clip() override { return "Play"; }
    void OnClickButtonCameraWrite();
};

class EventMotionChangeUI : public BindingEditorUI
{
    COMPONENT(EventMotionChangeUI, BindingEditorUI)

private:
    void ShowEvent() override;
    Data ReadInputs() override;
    const char* NameLabel() const override { return "TextBindReslutChangeMotion"; }
};

/// To a camera that another event has added, or back to the scene's own.
class EventChangeCameraUI : public BindingEditorUI
{
    COMPONENT(EventChangeCameraUI, BindingEditorUI)

private:
    void AwakeBase() override;
    void ShowEvent() override;
    void Bind() override;
    Data ReadInputs() override;
    const char* NameLabel() const override { return "TextBindReslutCamera"; }
    void ChooseOrigin();
    void SetOrigin(bool isOrigin);

    bool m_isOrigin = false; // until he names another one
};

class EventShowHideObjUI : public BindingEditorUI
{
    COMPONENT(EventShowHideObjUI, BindingEditorUI)

private:
    void AwakeBase() override;
    void ShowEvent() override;
    Data ReadInputs() override;
    void ShowMark();
};

class EventAddFXUI : public EventEditorUI
{
    COMPONENT(EventAddFXUI, EventEditorUI)

private:
    void AwakeBase() override;
    void ShowEvent() override;
    void OnClickButtonActorInfoWrite();
};

class EventAddSoundUI : public EventEditorUI
{
    COMPONENT(EventAddSoundUI, EventEditorUI)

private:
    void AwakeBase() override;
    void ShowEvent() override;
};

class EventEndPlotAnimationUI : public EventEditorUI
{
    COMPONENT(EventEndPlotAnimationUI, EventEditorUI)

private:
    void AwakeBase() override;
    void ShowEvent() override { SetShown({"TextWriteReslut"}, false); }
};
