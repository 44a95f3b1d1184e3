/*
 * Does not keep the scene object given at construction. Alpha, shader changes and resets leave its
 * rendering as it was, so the calls may come in any order.
 */
#include "battle/units/ShaderControl.h"

ShaderControl::ShaderControl(engine::SceneObject*) {}

void ShaderControl::OnUpdate(float) {}

void ShaderControl::OnAttackRender(bool) {}

void ShaderControl::SetOriginInfo(float, float, float, float) {}

void ShaderControl::SetAlpha(float) {}

void ShaderControl::ChangeToTransparentShader() {}

void ShaderControl::ChangeToOriginShader() {}

void ShaderControl::ResetRender() {}

void ShaderControl::Destroy() {}
