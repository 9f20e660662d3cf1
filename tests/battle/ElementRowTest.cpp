#include "SampleBattle.h"

#include <gtest/gtest.h>

namespace
{
using Tiles = std::vector<int>;
constexpr ElementCounts ONE_OF_3_TWO_OF_5{0, 0, 0, 1, 0, 2};

class Rows : public testing::Test
{
protected:
    Rows() { row.updateFighters(ONE_OF_3_TWO_OF_5); }

    SkillBook book{BATTLE_CAMPAIGN, sample::Tables()};
    Dice dice{7};
    Guidance guidance;
    ElementRow row{book, dice, guidance, {}};
};
}

TEST_F(Rows, MoreFightersBringMoreTiles)
{
    Dice same(7);
    Tiles expected;
    for (int i = 0; i < ElementRow::MOST; ++i)
        expected.push_back(same.roll(1, 23) <= 11 ? 3 : 5);
    row.fill(20);
    EXPECT_EQ(row.tiles(), expected);
}

TEST_F(Rows, WhatFindsNoPlaceIsLost)
{
    row.fill(8);
    Tiles expected = row.tiles();
    expected.push_back(row.preview()[0]);
    row.topUp();
    EXPECT_EQ(row.tiles(), expected);
    EXPECT_EQ(row.preview().size(), 2u);
}

TEST_F(Rows, TilesThatNobodyCarriesGo)
{
    row.fill(9);
    row.updateFighters({0, 0, 0, 1});
    EXPECT_EQ(row.preview(), (Tiles{3, 3}));
    EXPECT_EQ(row.frontRun(), row.size()) << "all are alike now";
    EXPECT_EQ(row.firstFighters(5), 2);
    row.updateFighters({});
    EXPECT_EQ(row.frontRun(), 0);
    row.topUp();
    EXPECT_EQ(row.size(), 0);
}

TEST_F(Rows, ALessonOrdersNothingThatNobodyCarries)
{
    struct : Guidance
    {
        Tiles firstTiles() override { return {6, 3}; }
        Tiles nextTiles() override { return {3, 6}; }
    } lesson;
    ElementRow guided(book, dice, lesson, {});
    guided.updateFighters({0, 0, 0, 1});
    guided.fill(2);
    guided.topUp();
    EXPECT_EQ(guided.tiles(), (Tiles{3, 3, 3, 3}));
}

TEST_F(Rows, RunsEndAtAnotherElement)
{
    struct : Guidance
    {
        Tiles firstTiles() override { return {3, 3, 5, 3}; }
    } guide;
    ElementRow fixed(book, dice, guide, {});
    fixed.updateFighters(ONE_OF_3_TWO_OF_5);
    fixed.fill(9);
    EXPECT_EQ(fixed.frontRun(), 2);
    fixed.take(2, 1);
    EXPECT_EQ(fixed.frontRun(), 3);
    fixed.take(1, 99);
    EXPECT_EQ(fixed.tiles(), Tiles{3});
}

TEST_F(Rows, TalentsBringOneMore)
{
    for (const auto& [level, expected] : {std::pair{0, 2}, std::pair{4, 3}})
    {
        ElementRow talented(book, dice, guidance, {0, 0, 0, level, 0, level});
        talented.updateFighters(ONE_OF_3_TWO_OF_5);
        talented.fill(0);
        talented.topUp();
        EXPECT_EQ(talented.size(), expected);
    }
}
