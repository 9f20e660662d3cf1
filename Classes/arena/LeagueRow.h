#pragma once

#include "arena/LeagueRecords.h"

// Somebody of the league in a list: from their head on the name and the power of their team, and in a column of their
// own the points. Its tag is free; that of the head is HEAD.
//
//     Node* row = createLeagueRow(player, {.head = 145, .score = 550});
//     row->add(createPlace(1), {.at = {65, LeagueRow::SIZE.height / 2}});
namespace LeagueRow
{
constexpr Size SIZE{635, 80};
constexpr int HEAD = 7;
}
struct LeagueColumns
{
    float head, score; // their middles
};
Node* createLeagueRow(const LeaguePlayer& entry, const LeagueColumns& columns);
