#pragma once

#include "core/PSingleton.h"

#include <cstdint>

/// Making an item of its pieces. UIItemComposeView shows it.
class ItemComposeLogic : public PSingleton<ItemComposeLogic>
{
public:
    /// A piece, a gem or a piece of a magic weapon.
    static void ShowComposeView(int32_t pieceId);

    int32_t Piece() const { return m_piece; }
    /// Makes one, or tells the player what he lacks.
    void ComposeBtnHandler() const;

private:
    int32_t m_piece = 0;
};
