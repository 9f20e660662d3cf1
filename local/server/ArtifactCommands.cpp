/*
 * Unlocks artifacts, trains them and saves what a training brought. Training takes its price,
 * works out the changes and leaves them in player.artifactRoll; saving adds that roll to the
 * artifact's values and closes it. There is one roll per player, so a new training replaces a roll
 * that was not saved. Each handler finishes its checks before it changes the player.
 */
#include "local/replies/Artifacts.h"
#include "local/server/Commands.h"

#include <algorithm>

// Artifacts: unlocking them, training them, and keeping what a training has brought.
namespace
{
const Value& artifactIn(Package& request, int& id)
{
    id = request.getInt();
    const Value& row = Samples::row("Precious", id);
    check(!row.isNone());
    return row;
}

Package unlock(Player& player, Package& request)
{
    int id;
    const Value& row = artifactIn(request, id);
    const Value& evolved = row["evolution_limit"];
    const auto isGood = [&evolved](const auto& pet) { return pet.second.quality >= evolved[1].asInt(); };
    // Artifacts open in the order of their ids: 3 needs 2, and only 1 needs none before it.
    check(!player.artifacts.contains(id) && (id == 1 || player.artifacts.contains(id - 1)));
    check(player.level >= row["lv_limit"].asInt() && int(player.pets.size()) >= row["num_limit"].asInt());
    check(player.levels.contains(row["battle_limit"].asInt()));
    // The limit holds the number of pets first and their quality second: {3, 4} asks for three
    // pets of quality 4 or better.
    check(std::ranges::count_if(player.pets, isGood) >= evolved[0].asInt());
    // Naming the key creates an empty entry, and having an entry is what counts as unlocked.
    player.artifacts[id];
    return acceptedReply(ARTIFACT_OPEN);
}

// In thousandths of the highest value. Better trainings bring more.
int changeBy(int training, int place, int kind)
{
    constexpr int STEPS[] = {12, -6, 20, 4, -10, 16, 8};
    // With training 0, place 1 takes STEPS[2], which is 20, and place 2 takes STEPS[4], which is
    // -10.
    const int step = STEPS[(training + 2 * place) % int(std::size(STEPS))];
    // Only gains grow with the kind: 20 becomes 60 at kind 3, while -10 stays -10.
    return step > 0 ? step * kind : step;
}

Package train(Player& player, Package& request)
{
    constexpr const char* PRICES[] = {"simple_wash", "normal_wash", "hard_wash"};
    int id;
    const Value& row = artifactIn(request, id);
    const int times = request.getInt(), kind = request.getByte();
    check(player.artifacts.contains(id) && (times == 1 || times == 10) && kind >= 1 && kind <= 3);

    ArtifactTraining result;
    const Rewards price = rewardsOf(row[PRICES[kind - 1]]);
    // Every part of the price is checked before the first is paid, so a refusal can't leave it
    // half paid.
    for (const Reward& part : price)
        check(player.money[part.id] >= part.count * times, Refusal::NOT_ENOUGH);
    for (const Reward& part : price)
    {
        player.pay(part.id, part.count * times);
        result.money[part.id] = player.money[part.id];
    }

    ArtifactRoll& roll = player.artifactRoll;
    // The count of trainings outlives the roll, because changeBy picks its step by it.
    roll = {.artifact = id, .trainings = roll.trainings};
    const ValueVector highest = row["attribute_ceiling"].asVector();
    // Each training is divided on its own and loses its fraction: a highest value of 500 with step
    // 12 gives 6, but 50 gives 0.
    for (int i = 0; i < times; ++i, ++roll.trainings)
        for (int place = 1; place <= highest.size(); ++place)
            roll.changes[place] += highest[place - 1].asInt() * changeBy(roll.trainings, place, kind) / 1000;
    for (auto& [place, change] : roll.changes)
    {
        const int value = player.artifacts[id][place];
        // Keeps the saved value between 0 and the highest: at 95 of 100, a change of 12 shrinks to
        // 5.
        change = std::clamp(change, -value, highest[place - 1].asInt() - value);
        (change < 0 ? result.losses : result.gains)[place] = std::abs(change);
    }
    return artifactTrained(result);
}

Package save(Player& player, Package& request)
{
    int id;
    artifactIn(request, id);
    check(player.artifactRoll.artifact == id);
    for (const auto& [place, change] : player.artifactRoll.changes)
        player.artifacts[id][place] += change;
    // A second save of the same artifact now fails the check above, instead of adding the changes
    // twice.
    player.artifactRoll.artifact = 0;
    return acceptedReply(ARTIFACT_SAVE);
}
}

const Commands ARTIFACT_COMMANDS{
    {ARTIFACT_OPEN, unlock},
    {ARTIFACT_TRAIN, train},
    {ARTIFACT_SAVE, save},
};
