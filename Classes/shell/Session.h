#pragma once

class Scene;

// The time from loading to the end of a login, and the one way out of it.
namespace Session
{
void begin(); // makes the player record, the request builders and the tutorial where they are missing

// Leaves it: the running scene gets no more timers, touches or replies, the player's data go, and loading starts again
// (or `next`, where another way leads there).
void drop();
void dropTo(Scene* (*next)());
}
