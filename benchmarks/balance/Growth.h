#pragma once

namespace balance
{
class Game;

/// What he does once a day, before anything else.
void BeginDay(Game& game);
/// Makes his team as strong as all that he has allows.
void Grow(Game& game);
/// The same between two fights, with what the last one has brought.
void UseSpoils(Game& game);

} // namespace balance
