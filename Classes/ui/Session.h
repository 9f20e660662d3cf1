#pragma once

#include <functional>

class Scene;

// The time from loading to the end of a login, and the one way out of it. It consists of the player's record, the
// request builders and the tutorial: `user`, `message` and `tutorial`, which are never null once it has begun.
namespace Session
{
void begin(); // unless it has begun
void renew(); // for another login: whatever was asked for before is answered to nobody

// Leaves it: the running scene gets no more timers, touches or replies, the player's data go, and loading starts again
// (or `next`, where another way leads there).
void drop();
void dropTo(const std::function<Scene*()>& next);
}
