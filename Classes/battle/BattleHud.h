#pragma once

class BattleScene;

// What stands around the fighters: the ground, who meets whom, the wave, the round, and who is quicker.
namespace BattleHud
{
void build(BattleScene& scene); // with the empty layers for fighters, skills and numbers
void showWave(BattleScene& scene);
void showRound(BattleScene& scene);
void showFirstStrike(BattleScene& scene, int own, int enemy);
}
