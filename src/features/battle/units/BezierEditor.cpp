/*
 * Registers the curve list as a field of the component type.
 */
#include "battle/units/BezierEditor.h"

COMPONENT_TYPE(BezierEditor)
{
    type.Field("bezierList", &BezierEditor::bezierList);
}
