#pragma once

#include "Shows.h"

// The two animations of a combo. Both look as if the right side attacked; the game mirrors them.
Show drawComboIntro(const Picture& line);  // paint, sign: "combo1" to "combo3", also with "_l"
Show drawComboStrike(const Picture& line); // paint, what strikes: "combo_skill1" to "combo_skill3"
