/*
 * Names the timeline editor's windows and the folder of their templates. The window manager uses
 * one name as its key, as the template's file name and as the name of the object it makes.
 */
#pragma once

/// The timeline editor's windows. Each template has the window's name.
namespace PlotAnimationEditorUIConfig
{
// Ends with a slash because name and extension are simply appended: "EventAddFXUI" is loaded from
// "Assets/Prefab/UI/PlotAnimationEditor/EventAddFXUI.prefab".
inline constexpr const char* UIRootPath = "Assets/Prefab/UI/PlotAnimationEditor/";

inline constexpr const char* UIPlotAnimationEditor = "UIPlotAnimationEditor";
// Has the name of a class too, so it is used with its namespace; a using directive would make the
// bare name ambiguous.
inline constexpr const char* EventsEditorUI = "EventsEditorUI";
inline constexpr const char* EventsTypeChooesUI = "EventsTypeChooesUI";
inline constexpr const char* EventAddActorUI = "EventAddActorUI";
inline constexpr const char* EventMotionChangeUI = "EventMotionChangeUI";
inline constexpr const char* EventActorDeleteUI = "EventActorDeleteUI";
inline constexpr const char* EventAddCameraUI = "EventAddCameraUI";
inline constexpr const char* UISliderForTest = "UISliderForTest";
inline constexpr const char* EventChangeCameraUI = "EventChangeCameraUI";
inline constexpr const char* EventShowHideObjUI = "EventShowHideObjUI";
inline constexpr const char* EventAddFXUI = "EventAddFXUI";
inline constexpr const char* EventEndPlotAnimationUI = "EventEndPlotAnimationUI";
inline constexpr const char* EventAddSoundUI = "EventAddSoundUI";
} // namespace PlotAnimationEditorUIConfig
