#pragma once

#include "engine/scene/Camera.h"

#include <cstdint>

/// Against the camera's view or towards its eye, or the opposite of either; freely, or with nothing of one axis.
enum class BILLBOARD_TYPE : int32_t
{
    PERPENDICUAL_VIEW_ALL,
    PERPENDICUAL_VIEW_X,
    PERPENDICUAL_VIEW_Y,
    PERPENDICUAL_VIEW_Z,
    INV_PERPENDICUAL_VIEW_ALL,
    INV_PERPENDICUAL_VIEW_X,
    INV_PERPENDICUAL_VIEW_Y,
    INV_PERPENDICUAL_VIEW_Z,
    FACE_EYE_ALL,
    FACE_EYE_X,
    FACE_EYE_Y,
    FACE_EYE_Z,
    INV_FACE_EYE_ALL,
    INV_FACE_EYE_X,
    INV_FACE_EYE_Y,
    INV_FACE_EYE_Z,
};
ENUM_NAMES(BILLBOARD_TYPE, PERPENDICUAL_VIEW_ALL, PERPENDICUAL_VIEW_X, PERPENDICUAL_VIEW_Y, PERPENDICUAL_VIEW_Z,
           INV_PERPENDICUAL_VIEW_ALL, INV_PERPENDICUAL_VIEW_X, INV_PERPENDICUAL_VIEW_Y, INV_PERPENDICUAL_VIEW_Z,
           FACE_EYE_ALL, FACE_EYE_X, FACE_EYE_Y, FACE_EYE_Z, INV_FACE_EYE_ALL, INV_FACE_EYE_X, INV_FACE_EYE_Y,
           INV_FACE_EYE_Z)

/// Turns its object with the camera in every frame.
class IzBillboard : public engine::Component
{
    COMPONENT(IzBillboard, engine::Component)

public:
    BILLBOARD_TYPE _BillboardType = BILLBOARD_TYPE::PERPENDICUAL_VIEW_Y;
    engine::Ref<engine::Camera> mainCamera; // the scene's main one when none is set

    void OnFirstFrame() override;
    void OnFrame() override;
};
