#pragma once

/// How fast game time runs. A pause goes before slow motion, and slow motion before the speed; each waits under what
/// goes before it. Nobody else sets the clock's scale.
namespace TimeScale
{
/// 1 is the usual speed.
void SetSpeed(float scale);
void StartSlowMotion(float scale);
void EndSlowMotion();
void Pause();
void Resume();
/// The usual speed again, without slow motion; a pause stays.
void EndSpeeds();
} // namespace TimeScale
