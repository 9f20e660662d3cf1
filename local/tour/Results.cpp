#include "battle/BattleResultLayer.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "player/GameUser.h"

// What the end of each kind of battle looks like, without the battle.
namespace
{
using Create = BattleResultLayer* (*)(const ValueMap& result);

void show(Create create, const ValueMap& result)
{
    Layer* field = Layer::create();
    field->add(Sprite::createFromFile("battle_2.png"), {.at = field->size().center()});
    field->add(create(result));
    Director::replaceScene(Scene::create(field));
}

ValueVector things(std::initializer_list<std::pair<int, int>> rewards)
{
    ValueVector items;
    for (const auto& [id, count] : rewards)
        items.push_back(ValueMap{{"battleResultItemID", id}, {"battleResultItemCount", count}});
    return items;
}

struct Ending
{
    const char* picture;
    Create create;
    ValueMap result;
};
}

void Routes::results()
{
    user->arenaRank = 28;
    const ValueVector items = things({{1112001, 5}, {1121002, 2}, {1116002, 1}});
    show(BattleResultLayer::createResult, {});
    shoot("defeat");

    show(BattleResultLayer::createResult, {{"battleResultItem", things({{1112001, 2}, {1115001, 1}, {2, 20}})},
                                           {"battleResultGold", 900},
                                           {"battleResultExp", 12},
                                           {"battlePetExp", 240},
                                           {"1000002", true},
                                           {"battleResultStar", ValueVector{true, true, false}},
                                           {"battleResultStarCondition", 2},
                                           {"battleResultFirst", true}});
    wait(1);
    snap("victory");
    wait(1.3f);
    snap("pets");
    wait(6);
    shoot("campaign");

    const Ending endings[] = {
        {"arena",
         BattleResultLayer::createResultForPvp,
         {{"battleResultRank", 12},
          {"battleResultGold", 1000},
          {"battleResultJJCBi", 20},
          {"battleResultItem", items}}},
        {"challenge",
         BattleResultLayer::createResultForChallenge,
         {{"battleResultHurt", 18234}, {"battleResultHurtPre", "24.68%"}, {"battleResultGold", 5200}}},
        {"trial tower",
         BattleResultLayer::createResultForTrial,
         {{"battleResultStar", 2}, {"battleResultStarRatio", 3}}},
        {"park",
         BattleResultLayer::createResultForPark,
         {{"battleResultPerfect", true}, {"battleResultItem", items}, {"battleResultRaidID", 1000002}}},
        {"world boss",
         BattleResultLayer::createResultForWorldBoss,
         {{"battleResultHurt", 518234}, {"battleResultKill", true}, {"battleResultItem", items}}},
        {"rivals", BattleResultLayer::createResultForRival, {{"battleResultRival", true}}},
        {"guild raid",
         BattleResultLayer::createResultForGHRaid,
         {{"battleResultHurt", 8234}, {"battleResultItem", items}}},
        {"endless",
         BattleResultLayer::createResultForInfinite,
         {{"battleResultInfiniteScore", 24}, {"battleResultItem", items}, {"battleResultDouble", true}}},
        {"league", BattleResultLayer::createResultForLeague, {{"battleResultLeagueScore", 1020}}},
    };
    for (const Ending& ending : endings)
    {
        show(ending.create, ending.result);
        wait(3);
        shoot(ending.picture);
    }
}
