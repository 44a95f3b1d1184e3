#pragma once

#include "engine/anim/Figure.h"
#include "engine/scene/SceneObject.h"

#include <vector>

namespace engine
{

class Animator;

/// What moves the model: its own animator or, if that is switched off, the one of what carries it.
const Animator* AnimatorOf(const SceneObject& model);

/// Moves a figure's joints by the clips of its animator, and with them the bones, which are objects beside its own.
class FigurePose : public Component
{
    COMPONENT(FigurePose, Component)

public:
    Figure* GetFigure() const { return m_figure.Get(); }
    void SetFigure(Figure* figure);

    struct State
    {
        std::vector<Mat4> joints; // in the figure's space
        float alpha = 1;
    };
    State Now() const { return Now(Moved::All); }

    void OnWake() override;
    void OnLateFrame() override;

private:
    enum class Moved
    {
        All,
        Carriers, // of bones; the other joints stay at the origin
    };
    State Now(Moved moved) const;
    void PlaceBones();

    Ref<Figure> m_figure;
    std::vector<Ref<SceneObject>> m_bones; // in the figure's order, none where the model has no such object
};

} // namespace engine
