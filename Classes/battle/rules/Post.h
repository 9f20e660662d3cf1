#pragma once

// Where a fighter stands, as one number: the log, animations and guided steps know fighters by it. Its last digit is
// the place on its side, 1 to 6.
namespace Post
{
constexpr int PLAYERS[] = {21, 22, 23, 24, 25, 26};
constexpr int ENEMIES[] = {31, 32, 33, 34, 35, 36};

constexpr int of(bool playerSide, int place)
{
    return (playerSide ? PLAYERS : ENEMIES)[0] + place - 1;
}
constexpr bool isPlayers(int post)
{
    return post < ENEMIES[0];
}
constexpr int place(int post)
{
    return post % 10;
}
}
