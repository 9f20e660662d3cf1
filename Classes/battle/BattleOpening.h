#pragma once

class BattleScene;

// How a wave begins: the warning of a boss, the player's ball, the fighters, the tiles and the banner. Each ends with
// the next; the last one starts the first round.
namespace BattleOpening
{
void play(BattleScene& scene);
}
