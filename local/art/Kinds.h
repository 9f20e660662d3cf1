#pragma once

#include "ArtList.h"
#include "Brush.h"

#include <map>
#include <string>
#include <vector>

// Every kind of picture is one function. The words that it reads stand behind its name in the tables below.
using Draw = void (*)(Brush& brush, const Box& box, const Picture& picture);
using Kinds = std::map<std::string, Draw>;

const Kinds& panelKinds();    // what stretches: frames, wells, rows, bars
const Kinds& buttonKinds();   // what is pressed
const Kinds& markKinds();     // lettering, digits, icons, badges, the frames of items and pets
const Kinds& lightKinds();    // glows and the runs of frames that move
const Kinds& sceneKinds();    // landscapes behind everything
const Kinds& figureKinds();   // trainers and pets
const Kinds& emblemKinds();   // what is drawn for one place only
const Kinds& prizeKinds();    // chests, posters and the panels of events
const Kinds& worldKinds();    // the campaign's map
const Kinds& strikerKinds();  // of combos
const Kinds& summonKinds();   // of draws
const Kinds& offerKinds();    // for diamonds or money
const Kinds& materialKinds(); // potions, stones, ores and gems

// Draws one kind as a part of another.
void drawPart(Brush& brush, const Box& box, const std::string& kind, const std::vector<std::string>& words);

// The picture of one line of the list.
Surface drawPicture(const Picture& picture);
