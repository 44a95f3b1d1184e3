/*
 * Turns the text cells of a pet's placement row into vectors and picks the row that best suits a
 * pet and a view.
 */
#include "tables/fashion/PetTables.h"

#include "tables/CellParsers.h"

namespace CONFIG_fashion
{

void PetByHeroCfg::WhenConstructed()
{
    m_pos = ParserExtesion::TryParseVector3(position);
    m_rot = ParserExtesion::TryParseVector3(rotation);
    m_localScale = ParserExtesion::TryParseVector3(scale, engine::Vec3(1));
}

PetByHeroCfg::Pointer PetByHeroCfg::BestMatch(int32_t petId, ViewID view)
{
    Pointer best;
    int bestRank = -1;
    for (const Pointer& row : Values())
    {
        const bool fits =
            (row->viewId == ViewID::Invaild || row->viewId == view) && (row->petID == 0 || row->petID == petId);
        // A view match counts 2 and a pet match 1, so a row for the view beats one for the pet. A
        // row for all ranks 0, which still beats the starting -1; on a tie the earlier row stays.
        const int rank = 2 * (row->viewId == view) + (row->petID == petId);
        if (fits && rank > bestRank)
        {
            best = row;
            bestRank = rank;
        }
    }
    return best;
}

} // namespace CONFIG_fashion
